-- The prehistoric era's music: five notes on wood and bone over a stamping beat, with a giant's bassoon in the middle.
local music = require("lib.music")
local join, times = music.join, music.times

local opening = [[
    g5! . g5 e5 . d5 e5 g5 | a5! . g5 e5 - . d5 e5 | g5! . g5 e5 . g5 a5 b5 | a5! - - . d5 e5 d5 . |
    g5! . g5 e5 . d5 e5 g5 | b5! . d6 b5 - . a5 g5
]]
local question = join(opening, "e5! . g5 a5 . g5 e5 g5 | a5! - - . [d5 d5] d5 e5 .")
local answer = join(opening, "e5! . g5 e5 a5! . b5 a5 | g5! - - . g4' . . .")
local giant = [[
    e3! - . e3 g3 - b3 - | c4! - . a3 g3 - e3 - | d3! - . d3 g3 - b3 - | a3! - - - . d3' e3' f#3' |
    e3! - . e3 g3 - b3 - | e4! - . d4 c4 - g3 - | a3! . c4 . e4 . c4 . | d4! - - - d3' . . .
]]
local birds = ". | . . . . . [e6 g6] e6 . | . | . . [a6 b6] a6 . . . . | . | . . . . . [g6 a6] g6 . | . | . . . . d6 e6 [a6 b6] d7"
local hunters = [[
    b5! . d6 b5 . g5 b5 d6 | e6! . d6 e6 . g5 e5 g5 | d6! . b5 g5 . b5 d6 e6 | a5! - - f#5 d5 . f#5 a5 |
    b5! . d6 b5 . d6 e6 g6 | e6! . b5 g5 - . e6 d6 | e6! . g5 e5 d6! . a5 f#5 | g5! - - . g4' . . .
]]
-- By the pond, when nobody chases anybody.
local pond = [[
    e5! - - g5 a5 - g5 e5 | d5! - - - b4 - d5 - | e5! - - a5 c6 - a5 e5 | b5! - - - g5 - e5 - |
    c6! - - b5 g5 - e5 g5 | b5! - - a5 g5 - d5 - | e5! - a5 - c6 - b5 a5 | a5! - - - f#5 - d5 -
]]
local reeds = [[
    g4? - - - e4 - - - | b4? - - - g4 - - - | c5? - - - a4 - - - | g4? - - - b4 - - - |
    e4? - g4 - c5 - - - | d5? - - - b4 - g4 - | a4? - - - e4 - - - | f#4? - a4 - d5 - - -
]]
local stampede = [[
    e5! [e5 g5] a5 g5 e5 . [b4 d5] e5 | e5! [e5 g5] b5 a5 g5 . e5 . | d5! [d5 g5] b5 g5 d6 . b5 g5 | a5! [a5 f#5] d5 f#5 a5 - . . |
    e5! [e5 g5] a5 g5 e5 . [b4 d5] e5 | b5! [b5 a5] g5 a5 b5 . e6 . | e6! - c6 g5 e5 - g5 c6 | a5! - f#5 d5 a5' a5' a5' .
]]
-- The time traveller's own tune, which the hub plays as well.
local traveller = [[
    b4! . d5 g5! - d5 b4 d5 | f#5! - d5 b4 - . b4 d5 | e5! . e5 g5! - e5 c5 e5 | d5! - - a4 - . a4 b4 |
    b4! . d5 g5! - d5 g5 a5 | b5! - g5 e5 - . e5 f#5 | g5! . e5 c5 f#5! - a5 - | g5! - - - - . . .
]]
local companion = [[
    g4? - - - b4 - - - | d5? - - - b4 - f#4 - | g4? - - - c5 - - - | f#4? - - - d4 - - - |
    g4? - - - d5 - - - | e5? - - - b4 - g4 - | c5? - - - a4 - d5 - | b4? - d5 - g5' . . .
]]
local bones = [[
    e3! . g3 e3 . b2 d3 . | e3! . g3 a3 . b3 . . | c4! . a3 e3 . c3 e3 . | b3! . g3 e3 . . . . |
    e3! . g3 c4 . g3 e3 . | d3! . g3 b3 . d4 . . | c4! . a3 e3 . c3 e3 . | d3! - - - f#3' a3' d4' .
]]

local answer_chords = "G | C | G | D | G | Em | C D | G"
local form = music.form {
    A = "G | C | G | D | G | Em | C | D",
    B = answer_chords,
    C = "Em | C | G | D | Em | C | Am | D",
    D = answer_chords,
    E = "C | G | Am | Em | C | G | Am | D",
    F = "Em | Em | G | D | Em | Em | C | D",
    G = "G | Bm | C | D | G | Em | C D | G",
    H = "Em | Em | Am | Em | C | G | Am | D",
}

local fill = "kick . clap? hightom [hightom tom] tom lowtom floortom"
local stamp = join(times(7, "kick . clap? kick kick . clap? ."), fill)
local stroll = join(times(7, "kick . . block? . . lowblock? ."), "kick . . block? . tom? lowtom? .")
local logs = join(times(7, "floortom . lowtom? tom? floortom . [lowtom? lowtom?] ."), fill)

local main = music.loop {
    Tempo = 140,
    Swing = 0.53,
    Order = "A B C D E F G H E H D G C F",
    Parts = {
        music.part("marimba", form.notes { A = question, B = answer, D = hunters, F = stampede }, { Volume = 1, Pan = -0.1 }),
        music.part("marimba", form.follow(". x?' . x?' . x?' x?' .", "e4", "CG"), { Volume = 0.9, Pan = -0.1 }),
        music.part("pan_flute", form.notes { B = answer, D = hunters, G = traveller }, { Volume = 0.3, Pan = 0.25, Reverb = 0.45 }),
        music.part("xylophone", form.notes { D = hunters, F = stampede }, { Volume = 0.5, Pan = -0.4 }),
        music.part("bassoon", form.notes { C = giant, H = bones }, { Volume = 0.55, Pan = 0.1 }),
        music.part("ocarina", form.notes { C = birds, E = pond, H = birds }, { Volume = 0.24, Pan = 0.4, Reverb = 0.6 }),
        music.part("clarinet", form.notes { E = reeds, G = companion }, { Volume = 0.42, Pan = -0.3, Reverb = 0.4 }),
        music.part("kalimba", form.follow("1 . 5 8 . 5 3 5", "g3"), { Volume = 0.45, Pan = 0.45 }),
        music.part("voice", form.follow("x!' . . x' . . . .", "g3", "D"), { Volume = 0.3, Pan = -0.3 }),
        music.part("voice", form.follow(". . . . x!' . x' .", "g3", "H"), { Volume = 0.3, Pan = -0.3 }),
        music.part("acoustic_bass", form.follow("1! . . 1 5 . 1 . | 1! . . 1 5 . 8 5", "f1"), { Volume = 0.6, Reverb = 0.05 }),
        music.drums(form.notes { ABCDFG = stamp, E = stroll, H = logs }, { Volume = 0.65, Reverb = 0.15 }),
        music.drums("shaker shaker? shaker shaker? shaker shaker? shaker shaker?", { Volume = 0.45 }),
        music.drums(". bongo? conga . bongo? lowbongo? lowconga conga?", { Volume = 0.55, From = 0.3 }),
        music.drums("block? . . block? . . lowblock? . | . . block? . lowblock? . . .", { Volume = 0.35, From = 0.3 }),
        music.drums("floortom . . lowtom? . . lowtom tom? | floortom . . lowtom? . tom? lowtom .", { Volume = 0.5, From = 0.65 }),
        music.drums("clap? . [cabasa? cabasa?] cabasa clap cabasa? [cabasa? cabasa?] cabasa", { Volume = 0.45, From = 0.65 }),
    },
}

-- In a chase the same five notes start from their darkest. The bass leaves room for the engines.
local flight = [[
    e5! . e5 g5 . e5 d5 e5 | b5! . a5 g5 - . e5 d5 | e5! . e5 g5 . a5 g5 e5 | d5! - - . a4 b4 d5 . |
    e5! . e5 g5 . e5 d5 e5 | c6! . b5 g5 - . e5 g5 | a5! . a5 c6 . a5 g5 a5 | b5! - - . b4' b4' b4' .
]]
local canyon = [[
    b5! . b5 g5 . e5 g5 b5 | a5! - f#5 d5 - . d5 f#5 | g5! . g5 e5 . c5 e5 g5 | f#5! - - d5 - . d5 e5 |
    b5! . b5 g5 . b5 d6 e6 | d6! - b5 g5 - . g5 b5 | c6! . a5 e5 . a5 c6 e6 | d#6! - b5 f#5 b5' b5' b5' .
]]
local escape = [[
    g5! . b5 e6! - b5 g5 b5 | d6! - b5 g5 - . g5 b5 | c6! . c6 e6! - c6 a5 c6 | b5! - - f#5 - . f#5 g5 |
    g5! . b5 e6! - b5 e6 f#6 | g6! - e6 c6 - . c6 d6 | e6! - c6 a5 d6! - a5 f#5 | b5! - - d#5 f#5' b5' b5' .
]]
local chase = music.form {
    A = "Em | Em | C | D | Em | C | Am | B",
    B = "Em | Em | C | D | Em | C | Am | B",
    C = "Em | D | C | D | Em | G | Am | B",
    D = "Em | G | Am | B | Em | C | Am D | B",
}

local special = music.loop {
    Tempo = 162,
    Order = "A B C D B A D C",
    Parts = {
        music.part("marimba", chase.notes { AB = flight, C = canyon }, { Volume = 1, Pan = -0.1 }),
        music.part("xylophone", chase.notes { C = canyon, D = escape }, { Volume = 0.5, Pan = -0.3 }),
        music.part("trombone", chase.notes { B = flight }, { Volume = 0.5, Transpose = -12, Pan = 0.25 }),
        music.part("trumpet", chase.notes { D = escape }, { Volume = 0.36, Transpose = -12, Pan = 0.2 }),
        music.part("pan_flute", chase.notes { B = flight, D = escape }, { Volume = 0.26, Pan = -0.35 }),
        music.part("pizzicato", chase.follow("1! 1 5 1 8! 1 5 1", "a3"), { Volume = 0.36, Pan = 0.4 }),
        music.part("acoustic_bass", chase.follow("1!' . . 1' . . 5' .", "e2"), { Volume = 0.5, Reverb = 0.05 }),
        music.drums(join(times(3, "kick . clap? kick kick . clap? ."), fill), { Volume = 0.7 }),
        music.drums("hightom . . hightom? tom . . tom?", { Volume = 0.45 }),
        music.drums("shaker shaker? shaker shaker? shaker shaker? shaker shaker?", { Volume = 0.55 }),
    },
}

local crash = music.jingle {
    Tempo = 150,
    Parts = {
        music.part("marimba", ". [b5 a5] [g5 e5] [d5 b4] | g3+e4 . . . | . | .", { Volume = 1 }),
        music.part("bassoon", ". g3 f#3 f3 | e3 - . . | . | .", { Volume = 0.5 }),
        music.drums(". . . lowtom? | floortom . . . | . | .", { Volume = 0.6 }),
        music.part("tremolo_strings", ". | . e3+b3 - - | - | -", { Volume = 0.26, Reverb = 0.3 }),
    },
}

return { main = main, special = special, crash = crash }
