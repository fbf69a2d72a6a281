-- The shop's tune: steel drums stroll over a bossa, and a flute looks into the window.
local music = require("lib.music")
local join = music.join

local question = "a5! - c6 a5 . g5 f5 - | a5! - - d5 - . f5 a5 | bb5! - d6 bb5 . a5 g5 - | e5! - g5 c6 - . . ."
local answer = "c6! - e6 c6 . a5 g5 - | f#5! - a5 d6 - . c6 a5 | bb5! - g5 d5 e5 - g5 - | f5! - - . . c5? f5 g5"
local window = [[
    d6! - - bb5 - f5 a5 - | g5! - - e5 - g5 bb5 - | c6! - a5 e5 - g5 a5 - | f5! - - a5 - . d5 f5 |
    g5! - bb5 d6 - c6 bb5 - | a5 - g5 e5 - g5 bb5 - | a5! - f5 c5 - f5 a5 - | g5! - - - . . e5 g5
]]
local bargain = [[
    c6! - a5 f5 - . a5 c6 | d6! - - c6 a5 - f5 - | d6! - bb5 g5 - . bb5 d6 | e6! - d6 c6 bb5 - g5 - |
    e6! - c6 a5 - . c6 e6 | d6! - c6 a5 f#5 - a5 - | bb5 - a5 g5 e5 - g5 bb5 | a5! - f5 - c5 - . .
]]
local stroll = "F | Dm7 | Gm7 | C7 | Am7 | D7 | Gm7 C7 | F"
local form = music.form { A = stroll, B = "Bb | C7 | Am7 | Dm7 | Gm7 | C7 | F | C7", C = stroll }

return music.loop {
    Tempo = 116,
    Order = "A B A C B C",
    Parts = {
        music.part("steel_drums", form.notes { A = join(question, answer) }, { Volume = 0.85, Transpose = -12, Pan = -0.1 }),
        music.part("flute", form.notes { B = window }, { Volume = 0.28, Pan = -0.15, Reverb = 0.45 }),
        music.part("vibraphone", form.notes { C = bargain }, { Volume = 0.3, Pan = -0.15, Reverb = 0.4 }),
        music.part("glockenspiel", form.notes { A = join(music.rest(4), answer) }, { Volume = 0.5, Pan = 0.4, Reverb = 0.5 }),
        music.part("nylon_guitar", form.follow("x' . . x' . . x?' .", "g3"), { Volume = 0.45, Pan = 0.35 }),
        music.part("acoustic_bass", form.follow("1! - - 5? 5 - - 1?", "f1"), { Volume = 0.55, Reverb = 0.05 }),
        music.drums("kick . . rim kick? . rim .", { Volume = 0.7, Reverb = 0.15 }),
        music.drums("shaker shaker? shaker shaker? shaker shaker? shaker shaker?", { Volume = 0.5 }),
    },
}
