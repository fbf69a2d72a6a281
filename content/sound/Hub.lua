-- What is heard between runs.
local sound = require("lib.sound")

local effect, run = sound.effect, sound.run

--- A clockwork bird's whistle.
local function tweet(pitches, length, at)
    return { Pitch = pitches, Length = length, At = at, Attack = 0.008, Release = 0.03, Fm = { Ratio = 2, Depth = { 0.5, 0.1 } } }
end

return sound.bank {
    Sounds = with(require("./_time_machine"), {
        Music_Hub = { Bus = "Music", require("sound.tunes.hub") },
        Music_Shop = { Bus = "Music", require("sound.tunes.shop") },
        Hub_WheelTurn = { Bus = "Sfx", Volume = 0.55, effect {
            each(6, function(tooth) return sound.burst(1500 + 180 * tooth, 0.04, { At = 0.055 * (tooth - 1) }) end),
            sound.whoosh({ 300, 900, 500 }, 0.36, { Volume = { 0, 0.5, 0 } }),
            sound.pop({ 260, 130 }, 0.1, { At = 0.35 }), sound.glass("e6", 0.5, { At = 0.36, Volume = 0.5 }),
        } },
        Roulette_Click = { Bus = "Ui", Volume = 0.45, PitchSpread = 1, effect { sound.burst(2200, 0.03), sound.pop({ 900, 500 }, 0.04) } },
        Hub_Go = { Bus = "Ui", Volume = 0.55, effect {
            run({ "c5", "e5", "g5", "c6", "e6", "g6" }, 0.07, sound.glass(nil, 0.4, { Volume = 0.5 })),
            sound.pop({ "c4", "c6" }, 0.22, { At = 0.6 }),
            sound.whoosh({ 250, 900, 5200 }, 1.3, { At = 0.15, Volume = { 0, 0.3, 0.6, 1, 0 } }),
            run({ "c6", "g6", "c7" }, 0.04, sound.bell(nil, 0.7, { At = 1.05, Volume = 0.5 })),
            Echo = { Delay = 0.14, Feedback = 0.25 },
        } },
        GameOver_Arrive = { Bus = "Ui", Volume = 0.6, effect {
            sound.whoosh({ 3600, 1200, 300 }, 0.5, { Volume = { 0.6, 0.4, 0 } }),
            run({ "g4", "c5", "e5", "g5" }, 0.09, sound.mallet(nil, 0.3, { At = 0.1 })),
            run({ "c6", "e6", "g6" }, 0.02, sound.bell(nil, 0.8, { At = 0.5, Volume = 0.45 })),
            Reverb = { Time = 0.9, Mix = 0.25 },
        } },
        Kestrin_Chirp = { Bus = "Characters", Volume = 0.25, PitchSpread = 1.5, effect {
            sound.burst(3200, 0.03), sound.burst(3200, 0.03, { At = 0.22 }), tweet({ "e6", "b6" }, 0.09, 0.5), tweet({ "g6", "d7", "b6" }, 0.16, 0.63),
        } },
        Kestrin_Cheer = { Bus = "Characters", Volume = 0.35, MaxVoices = 1, effect {
            each({ "c6", "e6", "g6", "e6", "c7" }, function(note, index) return tweet({ note, sound.hertz(note, 3) }, 0.1, 0.12 * (index - 1)) end),
            each(5, function(beat) return sound.whoosh(900, 0.12, { At = 0.24 * (beat - 1), Volume = { 0, 0.4, 0 } }) end),
        } },
    }),
    Events = { Stop_Kestrin_MainScreen = { sound.stop("Kestrin_Chirp", 0.05), sound.stop("Kestrin_Cheer", 0.05) } },
    Music = { ["Music/Hub"] = { Sound = "Music_Hub" }, ["Music/Shop"] = { Sound = "Music_Shop" } },
}
