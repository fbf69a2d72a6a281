-- The ancient special path: Gorvo's powder, and the mountain that it wakes.
local sound = require("lib.sound")
local effect, pop, whoosh, burst = sound.effect, sound.pop, sound.whoosh, sound.burst

local valley = { Time = 0.9, Mix = 0.25 }

local function rumble(pitches, length, changes)
    return with({ Wave = "Rumble", Pitch = pitches, Length = length, Tremolo = { Rate = 7, Depth = 0.45 } }, changes)
end

return sound.bank {
    Sounds = {
        Powder_Blast = { Volume = 0.85,
            effect { burst(3000, 0.04), pop({ 190, 60, 40 }, 0.6, { At = 0.1, Drive = 2 }), burst({ 2400, 200 }, 0.6, { At = 0.1 }), Reverb = valley } },
        Volcano_Eruption = { Volume = 1,
            effect {
                whoosh({ 200, 1400 }, 0.32), pop({ 130, 48, 30 }, 1.1, { At = 0.3, Drive = 2.5 }), burst({ 1500, 120 }, 1.2, { At = 0.3 }),
                rumble({ 500, 160 }, 1.6, { At = 0.3, Release = 1 }),
            } },
        Volcano_Roar = { Volume = 0.3, effect { LoopLength = 6, rumble(240, 6.5, { Attack = 0.5, Release = 0.5 }) } },
    },
}
