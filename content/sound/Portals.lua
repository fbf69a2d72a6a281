-- The cut scenes that open an era or a special path.
local sound = require("lib.sound")
local effect, pop, whoosh, burst, glass = sound.effect, sound.pop, sound.whoosh, sound.burst, sound.glass

local hall = { Time = 1.1, Mix = 0.3 }

return sound.bank {
    Sounds = {
        Portal_Gem = { Volume = 0.4, effect { whoosh({ 600, 3200 }, 0.6), sound.run({ "e6", "g6", "b6", "e7" }, 0.12, glass(nil, 0.25, { Volume = 0.5 })), Reverb = hall } },
        Portal_Open = { Volume = 0.7,
            effect {
                pop({ 150, 40 }, 0.6, { Drive = 2 }), whoosh({ 300, 2600, 900 }, 1.3, { Tremolo = { Rate = 9, Depth = 0.5 } }),
                sound.run({ "c5", "e5", "g5", "b5", "d6", "g6" }, 0.07, glass(nil, 0.6, { At = 0.1, Volume = 0.4 })), Reverb = hall,
            } },
        Portal_Swallow = { Volume = 0.5, PitchSpread = 1, effect { whoosh({ 500, 3800 }, 0.45), pop({ 300, 1100 }, 0.14, { At = 0.38 }), Reverb = hall } },
        Padlock_Rattle = { Volume = 0.4,
            effect { each(7, function(knock) return sound.mallet(knock % 2 == 0 and "a5" or "d6", 0.06, { At = 0.09 * (knock - 1) }) end) } },
        Padlock_Burst = { Volume = 0.65,
            effect {
                burst(3000, 0.15), pop({ 220, 60 }, 0.3, { Drive = 2 }),
                { At = 0.2, Wave = "Rumble", Pitch = 300, Length = 0.8, Release = 0.3, Volume = 0.6 },
                sound.run({ "g5", "c6", "e6", "g6" }, 0.09, glass(nil, 0.5, { At = 0.1, Volume = 0.5 })), Reverb = hall,
            } },
        Music_Unlock = { Bus = "Music", Volume = 0.8, require("sound.tunes.unlock") },
    },
    Music = { ["Music/Unlock"] = { Sound = "Music_Unlock", Fade = 0.2 } },
}
