-- The tutorial's sounds. Its hand shows on every screen, so they are part of the bank "Common".
local music = require("lib.music")
local sound = require("lib.sound")

local Room = { Time = 0.5, Mix = 0.22 }

return {
    Tutorial_Hint = { Bus = "Ui", Volume = 0.3, MaxVoices = 1, sound.effect {
        sound.pop({ 420, 900 }, 0.07),
        sound.run({ "g5", "c6" }, 0.07, sound.mallet(nil, 0.2, { At = 0.04, Volume = 0.6 })),
        Reverb = Room,
    } },
    Tutorial_Wait = { Bus = "Ui", Volume = 0.45, MaxVoices = 1, sound.effect {
        sound.whoosh({ 2600, 900, 250 }, 0.35),
        sound.run({ "e5", "a5" }, 0.1, sound.glass(nil, 0.4, { At = 0.1, Volume = 0.5 })),
        Reverb = Room,
    } },
    Tutorial_Go = { Bus = "Ui", Volume = 1, MaxVoices = 1, music.jingle { Tempo = 220, Parts = {
        music.part("trumpet", "[g4 c5] [e5 g5] c6! -", { Volume = 1 }),
        music.part("glockenspiel", ". . c6+g6 -", { Volume = 0.45, Reverb = 0.6 }),
        music.drums("[snare? snare?] [snare snare] kick+crash .", { Volume = 0.55 }),
    } } },
}
