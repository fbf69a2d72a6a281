-- The hub's tune: a skipping marimba melody, then the flute joins it, a broad middle, everyone together, and a quiet
-- look back. Each era plays its opening in its own way.
local music = require("lib.music")
local join, times = music.join, music.times

local opening = [[
    e5! . g5 c6! - g5 e5 g5 | b5! - g5 e5 - . e5 g5 | a5! . a5 c6! - a5 f5 a5 | g5! - - d5 - . d5 d#5? |
    e5! . g5 c6! - g5 c6 d6 | e6! - c6 a5 - . a5 b5
]]
local question = join(opening, "c6! . a5 f#5 - d5 f#5 a5 | g5! - - - . . d5 d#5?")
local answer = join(opening, "c6! a5 f5 a5 b5! - d6 - | c6! - - - . . . .")
local middle = [[
    a5 - - c6 - - f6! - | d6 - - b5 - - g5 - | g5 - - b5 - - e6! - | c6 - - a5 - . a5 g5 |
    f5 - a5 - d6! - c6 - | c6 - - ab5 - - f5 - | f#5 - a5 - c6 - e6! - | d6! - - - - . . .
]]
local countermelody = [[
    g4 - - - e4 - g4 - | g4 - - - b4 - - - | c5 - - - a4 - c5 - | b4 - - - g4 a4 b4 - |
    c5 - - - g4 - - - | a4 - c5 - e5 - - - | d5 - c5 - b4 - f4 - | e4 - g4 - c5' . . .
]]
local memory = [[
    e5! - a5 c6 - b5 a5 e5 | g5! - b5 e6 - d6 b5 g5 | a5! - c6 f6 - e6 c6 a5 | g5! - - e5 - . e5 g5 |
    e5! . a5 c6 - a5 c6 e6 | d6! - b5 g5 - . g5 b5 | f5! - a5 d6 - c6 a5 f5 | g5! - b5 - d6' . . .
]]
local twinkles = ". | . . . . . b5? e6? g6? | . | . . . . b5? d6? g6? . | . | . | . | . . g6? e6? c6? . . ."

local answer_chords = "C | Em | F | G | C | Am | Dm7 G7 | C"
local form = music.form {
    A = "C | Em | F | G | C | Am | D7 | G7",
    B = answer_chords,
    C = "F | G | Em | Am | Dm7 | Fm | D7 | G7",
    D = answer_chords,
    E = "Am | Em | F | C | Am | Em | Dm7 | G7",
}

local fill = "kick . snare? . hightom hightom? tom lowtom"
local tiptoe = join(times(7, "kick . rim . kick kick? rim ."), fill)
local groove = join(times(7, "kick . snare? . kick kick? snare? ."), fill)

return music.loop {
    Tempo = 126,
    Swing = 0.55,
    Order = "A B C D E A C B E D",
    Parts = {
        music.part("marimba", form.notes { A = question, BD = answer }, { Volume = 1, Pan = -0.1 }),
        music.part("marimba", form.follow("1? 5? 8? 5? 3? 5? 8? 5?", "c4", "CE"), { Volume = 1, Pan = -0.1 }),
        music.part("flute", form.notes { BD = answer }, { Volume = 0.27, Pan = 0.2, Reverb = 0.45 }),
        music.part("steel_drums", form.notes { C = middle }, { Volume = 0.7, Transpose = -12, Pan = 0.15 }),
        music.part("ocarina", form.notes { C = middle }, { Volume = 0.24, Pan = -0.15, Reverb = 0.5 }),
        music.part("clarinet", form.notes { D = countermelody, E = memory }, { Volume = 0.27, Pan = -0.3 }),
        music.part("glockenspiel", form.notes { AB = twinkles, D = answer }, { Volume = 0.45, Pan = 0.5, Reverb = 0.5 }),
        music.part("nylon_guitar", form.follow(". . x' x?' . x?' x' .", "g3"), { Volume = 0.55, Pan = 0.45 }),
        music.part("pizzicato", form.follow("1 5 8 5", "g3", "BE"), { Volume = 0.55, Pan = -0.5 }),
        music.part("strings", form.follow("x? x?", "a3", "CD"), { Volume = 0.42, Pan = -0.25, Reverb = 0.6 }),
        music.part("acoustic_bass", form.follow("1! - . 1? 5 - . . | 1! - . 1? 5 - 3 -", "f1"), { Volume = 0.72, Reverb = 0.05 }),
        music.drums(form.notes { AE = tiptoe, BCD = groove }, { Volume = 0.8, Reverb = 0.15 }),
        music.drums("shaker shaker? shaker shaker? shaker shaker? shaker shaker?", { Volume = 0.55 }),
        music.drums(form.notes { CD = times(8, ". bongo? conga . . lowbongo? lowconga conga?") }, { Volume = 0.6 }),
        music.drums(form.notes { A = join("triangle?", music.rest(7)), B = join("splash?", music.rest(7)), CD = join("crash?", music.rest(7)) },
            { Volume = 0.6 }),
    },
}
