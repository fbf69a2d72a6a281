-- The triggers that any era may use. Taking gold or a power-up is heard from the character.
local sound = require("lib.sound")
local effect, pop, whoosh, burst = sound.effect, sound.pop, sound.whoosh, sound.burst

local open_air = { Time = 0.5, Mix = 0.16 }
local hall = { Time = 1.1, Mix = 0.35 }

local function splash(seed)
    return effect { burst({ 900, 3200, 1800 }, 0.22), pop({ 300, 750 }, 0.07, { At = 0.02, Volume = 0.35 }), Seed = seed }
end

return sound.bank {
    Sounds = {
        SlowMotion_Start = { Volume = 0.6, MaxVoices = 1,
            effect { whoosh({ 2600, 700, 180 }, 0.7), pop({ 320, 110, 55 }, 0.8, { Decay = 3 }), Reverb = hall } },
        SlowMotion_End = { Volume = 0.5, MaxVoices = 1,
            effect { whoosh({ 250, 900, 3200 }, 0.35), pop({ 90, 220, 520 }, 0.3, { Decay = 2, Volume = 0.5 }), Reverb = open_air } },
        Splash_Step = { Volume = 0.4, PitchSpread = 2, MaxVoices = 3, splash(1), splash(2) },
    },
}
