-- The hub's tune: a skipping marimba melody, then the flute joins it, a broad middle, and everyone together.
local music = require("lib.music")
local join, rest, times, follow = music.join, music.rest, music.times, music.follow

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
local twinkles = ". | . . . . . b5? e6? g6? | . | . . . . b5? d6? g6? . | . | . | . | . . g6? e6? c6? . . ."

local question_chords = "C | Em | F | G | C | Am | D7 | G7"
local answer_chords = "C | Em | F | G | C | Am | Dm7 G7 | C"
local middle_chords = "F | G | Em | Am | Dm7 | Fm | D7 | G7"
local chords = join(question_chords, answer_chords, middle_chords, answer_chords)

local tiptoe = "kick . rim . kick kick? rim ."
local groove = "kick . snare? . kick kick? snare? ."
local fill = "kick . snare? . hightom hightom? tom lowtom"

return music.loop {
    Tempo = 126,
    Swing = 0.55,
    Parts = {
        music.part("marimba", join(question, answer, follow(middle_chords, "1? 5? 8? 5? 3? 5? 8? 5?", "c4"), answer),
            { Volume = 1, Pan = -0.1 }),
        music.part("flute", join(rest(8), answer, rest(8), answer), { Volume = 0.27, Pan = 0.2, Reverb = 0.45 }),
        music.part("steel_drums", join(rest(16), middle, rest(8)), { Volume = 0.7, Transpose = -12, Pan = 0.15 }),
        music.part("ocarina", join(rest(16), middle, rest(8)), { Volume = 0.24, Pan = -0.15, Reverb = 0.5 }),
        music.part("clarinet", join(rest(24), countermelody), { Volume = 0.27, Pan = -0.45 }),
        music.part("glockenspiel", join(twinkles, twinkles, rest(8), answer), { Volume = 0.45, Pan = 0.5, Reverb = 0.5 }),
        music.part("nylon_guitar", follow(chords, ". . x' x?' . x?' x' .", "g3"), { Volume = 0.55, Pan = 0.45 }),
        music.part("pizzicato", join(rest(8), follow(answer_chords, "1 5 8 5", "g3"), rest(16)),
            { Volume = 0.55, Pan = -0.5 }),
        music.part("strings", join(rest(16), follow(join(middle_chords, answer_chords), "x? x?", "a3")),
            { Volume = 0.42, Pan = -0.25, Reverb = 0.6 }),
        music.part("acoustic_bass", follow(chords, "1! - . 1? 5 - . . | 1! - . 1? 5 - 3 -", "f1"),
            { Volume = 0.72, Reverb = 0.05 }),
        music.drums(join(times(7, tiptoe), fill, times(3, join(times(7, groove), fill))), { Volume = 0.8, Reverb = 0.15 }),
        music.drums("shaker shaker? shaker shaker? shaker shaker? shaker shaker?", { Volume = 0.55 }),
        music.drums(join(rest(16), times(16, ". bongo? conga . . lowbongo? lowconga conga?")), { Volume = 0.6 }),
        music.drums(join("triangle?", rest(7), "splash?", rest(7), "crash?", rest(7), "crash?", rest(7)),
            { Volume = 0.6 }),
    },
}
