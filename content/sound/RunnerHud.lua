-- What the screen of a run plays by itself.
local sound = require("lib.sound")

return sound.bank {
    Sounds = {
        Run_Arrive = { Volume = 0.55, MaxVoices = 1, sound.effect {
            sound.whoosh({ 4200, 1500, 300 }, 0.7),
            sound.pop({ 200, 70 }, 0.3, { At = 0.1, Volume = 0.6 }),
            sound.run({ "c5", "g5", "c6", "e6", "g6" }, 0.06, sound.glass(nil, 0.35, { At = 0.12, Volume = 0.4 })),
            Reverb = { Time = 0.9, Mix = 0.3 },
        } },
        SaveMe_Heartbeat = { Bus = "Ui", Volume = 0.6, sound.effect {
            sound.pop({ 190, 70 }, 0.14), sound.pop({ 160, 60 }, 0.16, { At = 0.17, Volume = 0.7 }), sound.burst(2400, 0.02, { Volume = 0.3 }),
        } },
    },
}
