-- The ancient era's music: a lyre and a reed dance in the Dorian mode, and horns answer from the arena.
local music = require("lib.music")
local join, times = music.join, music.times

local opening = [[
    d5! - a4 d5 e5 f5 e5 d5 | g5! - - d5 b4 - d5 g5 | a5! - f5 a5 g5 f5 e5 d5 | e5! - - c5 g4 - c5 e5 |
    f5! - c5 f5 g5 a5 g5 f5 | b5! - - g5 d5 - g5 b5
]]
local question = join(opening, "c6! - a5 - g5 e5 c5 e5 | a5! - - - - . [a4 b4] c#5")
local answer = join(opening, "a5! g5 f5 e5 g5! f5 e5 c5 | d5! - - - - . . .")
local fanfare = [[
    f4! - - [f4 f4] c5! - - - | e5! - d5 c5 g4 - - - | bb4! - - [bb4 bb4] d5! - f5 - | c5! - - - a4 - - - |
    g4! - - [g4 g4] d5! - - - | f5! - e5 d5 a4 - - - | bb4 - d5 - f5! - g5 - | a5! - - - e5 - c#5 -
]]
local triumph = [[
    f5! - a5 d6 - c6 a5 f5 | g5! - b5 d6 - b5 g5 - | a5! - d6 f6 - e6 d6 a5 | g5! - - e5 c5 - e5 g5 |
    a5! - c6 f6 - e6 c6 a5 | b5! - - d6 g5 - b5 d6 | f6! e6 d6 a5 e6! - c6 g5 | d6! - - - d5' . . .
]]
local descant = [[
    a4 - - - f4 - a4 - | b4 - - - g4 - b4 - | d5 - - - a4 - - - | c5 - - - e4 - g4 - |
    a4 - - - c5 - - - | d5 - - - b4 - - - | f5 - d5 - e5 - g4 - | a4 - - - d5' . . .
]]
-- The evening procession, slow over the same steps.
local procession = [[
    d5! - - f5 bb5 - a5 g5 | a5! - - - f5 - c5 - | d5! - - g5 bb5 - a5 g5 | f5! - - - d5 - a4 - |
    f5! - - bb5 d6 - c6 bb5 | c6! - - g5 e5 - g5 - | a5! - g5 f5 c6 - a5 f5 | e5! - - - c#5 - e5 -
]]
local torches = [[
    f4? - - - d4 - - - | c4? - - - f4 - a4 - | bb3? - - - d4 - - - | a3? - d4 - f4 - - - |
    d4? - - - f4 - - - | e4? - - - g4 - - - | f4? - a4 - c5 - a4 - | c#4? - e4 - a4 - - -
]]
-- Chariots race down the scale.
local chariots = [[
    d5! [d5 e5] f5 d5 a5! - f5 d5 | g5! [g5 f5] e5 f5 d5 - a4 - | c5! [c5 d5] e5 c5 g5! - e5 c5 | f5! [f5 e5] d5 e5 c5 - g4 - |
    bb4! [bb4 c5] d5 bb4 f5! - d5 f5 | bb5! [bb5 a5] g5 a5 f5 - d5 - | c6! [c6 b5] a5 b5 g5 - e5 g5 | a5! - e5 - c#5 e5 a5 -
]]
-- The time traveller's own tune, which the hub plays as well.
local traveller = [[
    a4! . c5 f5! - c5 a4 c5 | e5! - c5 a4 - . a4 c5 | d5! . d5 f5! - d5 bb4 d5 | c5! - - g4 - . g4 a4 |
    a4! . c5 f5! - c5 f5 g5 | a5! - f5 d5 - . d5 e5 | f5! - d5 bb4 e5! - c#5 - | d5! - - - - . . .
]]
local companion = [[
    c4? - - - f4 - a4 - | e4? - - - c5 - - - | d4? - - - f4 - bb4 - | e4? - - - g4 - - - |
    f4? - - - a4 - c5 - | d5? - - - a4 - f4 - | d4? - f4 - c#5 - e4 - | f4? - a4 - d5' . . .
]]
local hornCalls = [[
    d4! - - - a4 - - - | g4 - f4 - d4 - - . | f4! - - - a4 - - - | b4 - a4 - g4 - - . |
    d5! - - - a4 - f4 - | a4 - g4 - f4 - d4 - | bb4! - - d5 f5 - d5 - | e5! - - - - - c#5 -
]]

local dance_chords = "Dm | G | Dm | C | F | G | Dm C | Dm"
local form = music.form {
    A = "Dm | G | Dm | C | F | G | Am C | A",
    B = dance_chords,
    C = "F | C | Bb | F | Gm | Dm | Bb | A",
    D = dance_chords,
    E = "Bb | F | Gm | Dm | Bb | C | F | A",
    F = "Dm | Dm | C | C | Bb | Bb | C | A",
    G = "F | Am | Bb | C | F | Dm | Bb A | Dm",
    H = "Dm | Dm | Dm | G | Dm | Dm | Bb | A",
}

local fill = "kick . snare? kick [snare? snare?] snare lowtom floortom"
local dance = join(times(7, "kick . rim kick . . rim ."), fill)
local march = join(times(7, "kick . snare? kick kick? . snare? [snare? snare?]"), fill)
local walk = join(times(7, "kick . . rim? . . rim? ."), "kick . . rim? . lowtom? floortom? .")
local drums = join(times(7, "floortom . lowtom? floortom? . [tom? tom?] lowtom ."), fill)

local main = music.loop {
    Tempo = 146,
    Order = "A B C D E F G H E H D G C F",
    Parts = {
        music.part("dulcimer", form.notes { A = question, B = answer, D = triumph, F = chariots }, { Volume = 0.85, Pan = -0.15 }),
        music.part("oboe", form.notes { B = answer, E = procession }, { Volume = 0.3, Pan = 0.2, Reverb = 0.4 }),
        music.part("pan_flute", form.notes { A = question, D = triumph, G = traveller }, { Volume = 0.27, Pan = 0.2, Reverb = 0.5 }),
        music.part("trumpet", form.notes { C = fanfare, G = traveller }, { Volume = 0.4, Pan = 0.15, Reverb = 0.5 }),
        music.part("french_horn", form.notes { C = fanfare, D = descant, H = hornCalls }, { Volume = 0.32, Transpose = -12, Pan = -0.35, Reverb = 0.5 }),
        music.part("clarinet", form.notes { E = torches, G = companion }, { Volume = 0.42, Pan = -0.3, Reverb = 0.4 }),
        music.part("harp", form.follow("1 5 8 3 5 8 5 3", "g3"), { Volume = 0.2, Pan = 0.45, Reverb = 0.4 }),
        music.part("strings", form.follow("x' . . x' . . x' .", "a3", "BCDF"), { Volume = 0.6, Pan = -0.4 }),
        music.part("slow_strings", form.follow("x? x?", "a3", "EG"), { Volume = 0.55, Pan = -0.2, Reverb = 0.6 }),
        music.part("strings", form.follow("1!' 1' 5' 1' 1!' 1' 8' 5'", "d3", "H"), { Volume = 0.65, Pan = -0.3 }),
        music.part("acoustic_bass", form.follow("1! - . 1 . . 5 . | 1! - . 1 5 . 8 5", "f1"), { Volume = 0.7, Reverb = 0.05 }),
        music.part("timpani", form.follow("1! . . [1? 1?] 1 . . .", "f2", "CH"), { Volume = 0.5 }),
        music.drums(form.notes { ABF = dance, CDG = march, E = walk, H = drums }, { Volume = 0.8, Reverb = 0.15 }),
        music.drums(form.notes { A = "triangle? | . | . | . | . | . | . | .", BE = "splash? | . | . | . | . | . | . | .",
            CDFG = "crash? | . | . | . | . | . | . | ." }, { Volume = 0.6 }),
        music.drums("cabasa . cabasa? cabasa . cabasa? cabasa cabasa?", { Volume = 0.45, From = 0.3 }),
        music.drums("lowconga . . conga? . bongo? conga [bongo? bongo?]", { Volume = 0.55, From = 0.3 }),
        music.drums(join(times(3, "clap? . [hat? hat?] hat clap hat? [hat? hat?] hat"), "clap? . [hat? hat?] hat clap hat? clap? openhat?"),
            { Volume = 0.42, From = 0.65 }),
        music.drums("floortom . . floortom? . . lowtom [lowtom? tom?]", { Volume = 0.45, From = 0.65 }),
    },
}

-- Under the volcano the dance turns Phrygian and hurries.
local alarm = [[
    d5! - a4 d5 eb5 f5 eb5 d5 | eb5! - - bb4 g4 - bb4 eb5 | a5! - f5 a5 g5 f5 eb5 d5 | c5! - - eb5 g5 - - - |
    bb5! - g5 bb5 a5 g5 f5 g5 | g5! - - eb5 bb4 - eb5 g5 | a5! - e5 - c#5 - e5 g5 | a5! - - - a4' a4' a4' .
]]
local landslide = [[
    d6! - c6 bb5 a5 g5 a5 bb5 | c6! bb5 a5 g5 d5 - g5 - | a5! - g5 f5 e5 d5 e5 f5 | g5! f5 e5 d5 a4 - d5 - |
    bb5! - g5 f5 eb5 f5 g5 bb5 | eb6! d6 c6 bb5 g5 - eb5 - | e5! - g5 a5 c#6 - d6 e6 | e6! - c#6 a5 e5' e5' a5' .
]]
local flight = [[
    f5! . a5 d6! - a5 f5 a5 | bb5! - f5 d5 - . d5 f5 | g5! . g5 bb5! - g5 d5 g5 | e5! - - c#5 - . e5 g5 |
    f5! . a5 d6! - a5 d6 e6 | f6! - d6 bb5 - . bb5 d6 | eb6! - bb5 g5 eb5 - g5 bb5 | a5! - - - c#6' e6' a5' .
]]
local danger = music.form {
    A = "Dm | Eb | Dm | Cm | Gm | Eb | A | A",
    B = "Dm | Eb | Dm | Cm | Gm | Eb | A | A",
    C = "Gm | Gm | Dm | Dm | Eb | Cm | A | A",
    D = "Dm | Bb | Gm | A | Dm | Bb | Eb | A",
}

local special = music.loop {
    Tempo = 164,
    Order = "A B C D B A D C",
    Parts = {
        music.part("dulcimer", danger.notes { AB = alarm, C = landslide }, { Volume = 0.8, Pan = -0.2 }),
        music.part("shanai", danger.notes { A = alarm, D = flight }, { Volume = 0.34, Pan = 0.2 }),
        music.part("brass", danger.notes { B = alarm, C = landslide }, { Volume = 0.65, Transpose = -12, Pan = 0.2 }),
        music.part("trumpet", danger.notes { D = flight }, { Volume = 0.42, Transpose = -12, Pan = 0.1, Reverb = 0.4 }),
        music.part("choir", danger.follow("x", "a3", "BD"), { Volume = 0.22, Reverb = 0.6 }),
        music.part("strings", danger.follow("1!' 1' 5' 1!' 1' 5' 8!' 5'", "a2"), { Volume = 0.6, Pan = -0.4 }),
        music.part("acoustic_bass", danger.follow("1! . 1 1! . 1 1! 5", "f1"), { Volume = 0.5, Reverb = 0.05 }),
        music.part("taiko", danger.follow("1! . . 1 . . 5 5?", "a2"), { Volume = 0.35 }),
        music.drums(march, { Volume = 0.8 }),
        music.drums(join("crash?", music.rest(7)), { Volume = 0.6 }),
    },
}

local crash = music.jingle {
    Tempo = 150,
    Parts = {
        music.part("harp", ". [a5 f5] [e5 d5] [bb4 a4] | d3+a3+d4+f4 - - . | . | .", { Volume = 1, Reverb = 0.5 }),
        music.part("oboe", ". f5 e5 c#5 | d5 - . . | . | .", { Volume = 0.3 }),
        music.part("timpani", ". . . a2? | d2 . . . | . | .", { Volume = 0.6 }),
        music.part("tremolo_strings", ". | . d3+a3 - - | - | -", { Volume = 0.58, Reverb = 0.3 }),
    },
}

return { main = main, special = special, crash = crash }
