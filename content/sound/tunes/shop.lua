-- The shop's tune: eight bars of strolling steel drums over a bossa.
local music = require("lib.music")
local join, rest, follow = music.join, music.rest, music.follow

local question = "a5! - c6 a5 . g5 f5 - | a5! - - d5 - . f5 a5 | bb5! - d6 bb5 . a5 g5 - | e5! - g5 c6 - . . ."
local answer = "c6! - e6 c6 . a5 g5 - | f#5! - a5 d6 - . c6 a5 | bb5! - g5 d5 e5 - g5 - | f5! - - . . c5? f5 g5"
local chords = "F | Dm7 | Gm7 | C7 | Am7 | D7 | Gm7 C7 | F"

return music.loop {
    Tempo = 116,
    Parts = {
        music.part("steel_drums", join(question, answer), { Volume = 0.85, Transpose = -12, Pan = -0.1 }),
        music.part("glockenspiel", join(rest(4), answer), { Volume = 0.4, Pan = 0.4, Reverb = 0.5 }),
        music.part("nylon_guitar", follow(chords, "x' . . x' . . x?' .", "g3"), { Volume = 0.6, Pan = 0.35 }),
        music.part("acoustic_bass", follow(chords, "1! - - 5? 5 - - 1?", "f1"), { Volume = 0.72, Reverb = 0.05 }),
        music.drums("kick . . rim kick? . rim .", { Volume = 0.7, Reverb = 0.15 }),
        music.drums("shaker shaker? shaker shaker? shaker shaker? shaker shaker?", { Volume = 0.5 }),
    },
}
