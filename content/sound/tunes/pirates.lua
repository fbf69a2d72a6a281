-- The pirates' tunes: a rolling shanty for the pier, a reel for the open sea, and what a storm makes of it.
local music = require("lib.music")
local join, times = music.join, music.times

-- The shanty is in six-eight. The squeezebox calls, and the crew stamps its answer.
local call = "e5! - b4 e5 f#5 g5 | a5! - g5 f#5 - d5 | g5! - d5 g5 a5 b5 | a5! - . a5! - ."
local verse = join(call, "b5! - g5 c6 b5 a5 | b5! - g5 e5 f#5 g5 | a5 - f#5 g5 - e5 | f#5! - . b4! - .")
local verse_end = join(call, "c6! - b5 a5 - g5 | b5! - g5 e5 - g5 | f#5! - a5 f#5 - d#5 | e5! - . e5! - .")
local chorus = [[
    d5! - - g5! - - | b5! - a5 g5 - b5 | c6! - - e5 - g5 | d6! - - b5 - . |
    c6! - b5 a5 - c6 | b5! - a5 g5 - e5 | a5 - e5 c#5 e5 g5 | f#5! - . d5! - .
]]
local chorus_end = [[
    d5! - - g5! - - | b5! - a5 g5 - b5 | e6! - - c6 - e6 | d6! - - b5 - . |
    c6! b5 a5 e5 - a5 | b5! a5 g5 e5 - g5 | f#5 - b5 a5 - f#5 | e5! - - . . b4?
]]
-- No wind: the sails hang, and somebody remembers home.
local calm = [[
    e5! - - g5 - e5 | d5! - - b4 - - | c5! - e5 a5 - g5 | e5! - - b4 - - |
    e5! - g5 c6 - b5 | b5! - a5 g5 - d5 | e5! - a5 c6 - a5 | b5! - - f#5 - d#5
]]
local calm_end = [[
    c6! - b5 g5 - e5 | a5! - f#5 d5 - - | b5! - a5 g5 - d5 | e5! - - g5 - b5 |
    c6! - g5 e5 - g5 | a5! - e5 c5 - e5 | f#5! - a5 b5 - d#5 | e5! - - - . .
]]
local drifting = [[
    g4? - - e4 - - | b4? - - g4 - - | a4? - - c5 - - | g4? - - b4 - - | g4? - - e5 - - | d5? - - b4 - - | c5? - - e4 - - | d#4? - - f#4 - -
]]
-- The time traveller's own tune, which the hub plays as well.
local traveller = [[
    b4! - d5 g5 - d5 | f#5! - d5 b4 - d5 | e5! - e5 g5 - e5 | d5! - - a4 - a4 |
    b4! - d5 g5 - a5 | b5! - g5 e5 - f#5 | g5! - e5 f#5 - a5 | g5! - - - . .
]]
local companion = [[
    g4? - - b4 - - | d5? - - b4 - - | c5? - - g4 - - | f#4? - - d4 - - | g4? - - d5 - - | e5? - - b4 - - | c5? - - d5 - - | b4? - d5 g5 . .
]]
local hornpipe = [[
    e5! f#5 g5 e5 b4 e5 | g5! a5 b5 g5 e5 g5 | d5! e5 f#5 d5 a4 d5 | f#5! g5 a5 f#5 d5 f#5 |
    c5! d5 e5 c5 g4 c5 | e5! f#5 g5 e5 c5 e5 | b4! c#5 d#5 f#5 b5 a5 | f#5! - d#5 b4 - .
]]
local hornpipe_end = [[
    b5! a5 g5 b5 g5 e5 | g5! f#5 e5 g5 e5 b4 | a5! g5 f#5 a5 f#5 d5 | f#5! e5 d5 f#5 d5 a4 |
    g5! f#5 e5 g5 e5 c5 | e5! d5 c5 e5 a5 g5 | f#5! g5 a5 b5 a5 f#5 | e5! - . e5! - .
]]
local capstan = [[
    e3! - g3 b3 - g3 | e3 - . . b2 d3 | g3! - b3 d4 - b3 | a3 - f#3 d3 - . | e3! - g3 b3 - d4 | e4! - d4 b3 - g3 | c4! - b3 a3 - g3 | f#3! - - b2 - .
]]

local verse_chords = "Em | D | G | D | G Am | Em | D Em | B7"
local verse_end_chords = "Em | D | G | D | Am | Em | B7 | Em"
local chorus_chords = "G | G | C | G | Am | Em | A7 | D"
local chorus_end_chords = "G | G | C | G | Am | Em | B7 | Em"
local form = music.form {
    A = verse_chords, B = verse_end_chords, C = chorus_chords, D = chorus_end_chords,
    E = verse_chords, F = verse_end_chords, G = chorus_chords, H = chorus_end_chords,
    I = "C | G | Am | Em | C | G | Am | B7", J = "C | D | G | Em | C | Am | B7 | Em",
    K = "G | Bm | C | D | G | Em | C D | G",
    L = "Em | Em | D | D | C | C | B7 | B7", M = "Em | Em | D | D | C | Am | B7 | Em",
    N = "Em | Em | G | D | Em | Em | C | B7",
}

local stamps = times(2, join(times(3, "kick . . snare? . kick?"), "kick+clap . . kick+clap . ."))
local roll = join(times(7, "kick . kick? snare . snare?"), "snare snare? snare? hightom tom lowtom")
local lapping = join(times(7, "kick . . rim? . ."), "kick . . tom? . lowtom?")
local deck = join(times(3, "floortom . lowtom? floortom . . | floortom . lowtom? kick+clap . kick+clap"), "floortom . lowtom? floortom . .", "snare snare? snare? hightom tom lowtom")

local main = music.loop {
    Tempo = 132,
    BeatsPerBar = 2,
    Order = "A B C D K L M N E H I J G F L N M K J L I N K M",
    Parts = {
        music.part("accordion", form.notes { A = verse, B = verse_end, C = chorus, D = chorus_end, G = chorus, H = chorus_end, K = traveller },
            { Volume = 0.5, Transpose = -12, Pan = -0.15 }),
        music.part("fiddle", form.notes { C = chorus, D = chorus_end, E = verse, F = verse_end, G = chorus, H = chorus_end, J = calm_end, L = hornpipe, M = hornpipe_end },
            { Volume = 0.36, Pan = 0.25 }),
        music.part("piccolo", form.notes { G = chorus, H = chorus_end, M = hornpipe_end }, { Volume = 0.17, Pan = -0.3, Reverb = 0.5 }),
        music.part("steel_drums", form.notes { E = verse, F = verse_end }, { Volume = 0.55, Transpose = -12, Pan = -0.25 }),
        music.part("harmonica", form.notes { I = calm, K = traveller }, { Volume = 0.38, Pan = 0.15, Reverb = 0.5 }),
        music.part("clarinet", form.notes { I = drifting, K = companion }, { Volume = 0.42, Pan = -0.3, Reverb = 0.4 }),
        music.part("bassoon", form.notes { N = capstan }, { Volume = 0.5, Pan = -0.1 }),
        music.part("choir", form.follow(join(music.rest(3), "x! - . x! - ."), "e3", "ABEF"), { Volume = 0.34, Reverb = 0.5 }),
        music.part("choir", form.follow(". | x! - . x! - .", "e3", "N"), { Volume = 0.28, Reverb = 0.4 }),
        music.part("choir", form.follow("x?", "e3", "CDGHIJ"), { Volume = 0.42, Reverb = 0.5 }),
        music.part("banjo", form.follow(". x?' x' . x?' x' | . x?' . . x?' x'", "g3", "ABCDEFGHK"), { Volume = 0.26, Pan = 0.5 }),
        music.part("banjo", form.follow(". . x' . . x'", "g3", "LM"), { Volume = 0.3, Pan = 0.5 }),
        music.part("nylon_guitar", form.follow("1 5 8 3 8 5", "g3", "IJ"), { Volume = 0.34, Pan = 0.4 }),
        music.part("tuba", form.follow("1!' - . 5' - .", "f1", "ABCDEFGHN"), { Volume = 0.36, Reverb = 0.1 }),
        music.part("acoustic_bass", form.follow("1! - . 5 - 5?", "f1"), { Volume = 0.55, Reverb = 0.05 }),
        music.drums(form.notes { ABCDEF = stamps, GHKLM = roll, IJ = lapping, N = deck }, { Volume = 0.8, Reverb = 0.2 }),
        music.drums(form.notes { ACEGK = join("crash?", music.rest(7)) }, { Volume = 0.55 }),
        music.drums("cabasa . cabasa? cabasa . cabasa?", { Volume = 0.45, From = 0.3 }),
        music.drums("lowconga . conga? conga . lowconga? | lowconga . conga? conga bongo? bongo?", { Volume = 0.5, From = 0.3 }),
        music.drums("floortom . tom? snare . snare? | floortom . tom? snare snare? snare?", { Volume = 0.45, From = 0.65 }),
    },
}

-- A long note, a turn around the next, and the same a step lower, as the ship goes down into a trough.
local reel = [[
    a5! - e5 a5 b5 c6 b5 a5 | g5! - d5 g5 a5 b5 a5 g5 | a5! g5 f5 g5 a5 c6 a5 f5 | e5! - g#5 b5 e5! - . e5 |
    a5! - e5 a5 b5 c6 b5 c6 | d6! - b5 g5 a5 b5 d6 b5 | a5! f5 e5 f5 g#5! - b5 e5 | a5! - e5 - a5! - . .
]]
local swell = [[
    e5! - - g5 c6! - - - | b5 - g5 - d5 - - - | f5! - - a5 d6! - c6 - | c6 - a5 - e5 - - - |
    a5! - - c6 f6! - e6 - | e6 - c6 - g5 - c6 - | b5! - a5 - f#5 - d#5 - | e5! - g#5 - b5! - . .
]]
-- The bow rocks between the tune and one open string.
local spray = [[
    a5! e5 c6 e5 b5 e5 a5 e5 | c6! e5 b5 e5 a5 c6 e6 c6 | b5! d5 a5 d5 g5 d5 b5 d5 | d6! d5 c6 d5 b5 - g5 d5 |
    a5! c5 g5 c5 f5 g5 a5 c6 | f6! c6 e6 c6 d6 c6 a5 c6 | b5! e5 g#5 e5 b5 e5 d6 e5 | e6! d6 b5 g#5 e5' . e5' .
]]
local homeward = [[
    e5! . g5 c6! - g5 e5 g5 | b5! - g5 e5 - . e5 g5 | a5! . a5 c6! - a5 f5 a5 | g5! - - d5 - . d5 d5 |
    e5! . g5 c6! - g5 c6 d6 | e6! - c6 a5 - . a5 b5 | d6! a5 f5 a5 b5! - g#5 - | a5! - e5 - a5! - . .
]]
local sea = music.form {
    A = "Am | G | F | E | Am | G | Dm E7 | Am",
    B = "C | G | Dm | Am | F | C | B7 | E7",
    C = "Am | Am | G | G | F | F | E7 | E7",
    D = "C | Em | F | G | C | Am | Dm E7 | Am",
}

-- In the storm the reel goes on against horns that call from the dark, and even the traveller's tune turns minor.
local horns = [[
    a5! - - - e5 - a5 - | c6! - - - a5 - e5 - | d6! - - - bb5 - f5 - | c6! - - - a5 - - - |
    a5! - - - f5 - a5 - | d6! - - - f6 - d6 - | d6! - bb5 - f5 - bb5 - | g#5! - b5 - e6 - - .
]]
local foam = [[
    a5 e5 a5 e5 c6 e5 a5 e5 | c6 e5 c6 e5 e6 e5 c6 e5 | d6 f5 d6 f5 bb5 f5 d6 f5 | c6 e5 c6 e5 a5 e5 c6 e5 |
    a5 f5 a5 f5 c6 f5 a5 f5 | d6 a5 d6 a5 f6 a5 d6 a5 | bb5 f5 d6 f5 bb5 f5 d6 f5 | g#5 e5 b5 e5 d6 e5 b5 g#5
]]
local thunder = [[
    a5! . a5 b5 c6! . a5 . | . | c6! . c6 d6 f6! . c6 . | . | b5! . b5 c6 d6! . b5 . | . | e5! . e5 f#5 g#5! . b5 . | d6! b5 g#5 e5 b5' e5' g#5' .
]]
local lightning = [[
    . | e6! d6 c6 b5 a5 - e5 - | . | f6! e6 d6 c6 a5 - f5 - | . | g6! f6 d6 c6 b5 - d6 - | e5! . e5 f#5 g#5! . b5 . | d6! b5 g#5 e5 b5' e5' g#5' .
]]
local astray = [[
    c5! . e5 a5! - e5 c5 e5 | g5! - e5 b4 - . b4 e5 | f5! . f5 a5! - f5 c5 f5 | f5! - - d5 - . d5 d5 |
    c5! . e5 a5! - e5 a5 b5 | c6! - a5 f5 - . f5 g5 | a5! f5 d5 f5 g#5! - b5 - | a5! - e5 - a5! - . .
]]
local gale = music.form {
    A = "Am | G | F | E | Am | G | Dm E7 | Am",
    B = "Am | Am | Bb | Am | F | Dm | Bb | E7",
    C = "Am | Am | F | F | G | G | E7 | E7",
    D = "Am | Em | F | Dm | Am | F | Dm E7 | Am",
}
local gallop = join(times(7, "kick . snare kick? kick . snare ."), "kick . snare snare? hightom hightom? tom lowtom")

local function atSea(tempo, form, parts)
    return music.loop {
        Tempo = tempo,
        Order = "A B C D B A D C",
        Parts = {
            music.part("acoustic_bass", form.follow("1! . 5 . 1! . 5 3", "f1"), { Volume = 0.65, Reverb = 0.05 }),
            music.drums(gallop, { Volume = 0.8 }),
            music.drums(join("crash?", music.rest(7)), { Volume = 0.6 }),
            table.unpack(parts),
        },
    }
end

local special = atSea(152, sea, {
    music.part("fiddle", sea.notes { A = reel, B = swell, C = spray, D = homeward }, { Volume = 0.38, Pan = 0.2 }),
    music.part("accordion", sea.follow(". x' . x' . x' . x'", "g3"), { Volume = 0.36, Pan = -0.35 }),
    music.part("banjo", sea.notes { A = reel, C = spray }, { Volume = 0.55, Pan = 0.45 }),
    music.part("banjo", sea.follow("1 5 8 5 3 5 8 5", "g3", "BD"), { Volume = 0.3, Pan = 0.45 }),
    music.part("piccolo", sea.notes { B = swell, D = homeward }, { Volume = 0.17, Pan = -0.2, Reverb = 0.5 }),
})

local storm = atSea(168, gale, {
    music.part("fiddle", gale.notes { A = reel, C = lightning, D = astray }, { Volume = 0.38, Pan = 0.2 }),
    music.part("fiddle", gale.notes { B = foam }, { Volume = 0.24, Pan = 0.3 }),
    music.part("brass", gale.notes { A = reel, B = horns, C = thunder, D = astray }, { Volume = 0.65, Transpose = -12, Pan = -0.2 }),
    music.part("strings", gale.notes { C = thunder }, { Volume = 0.6, Transpose = -12, Pan = -0.4 }),
    music.part("tremolo_strings", gale.follow("x x", "a3", "ABD"), { Volume = 0.26, Pan = -0.4 }),
    music.part("choir", gale.follow("x! - x! -", "e3", "ABD"), { Volume = 0.13, Reverb = 0.6 }),
    music.part("timpani", gale.follow("1! . . 1 . . 5 5?", "f2"), { Volume = 0.5 }),
})

local crash = music.jingle {
    Tempo = 132,
    BeatsPerBar = 2,
    Parts = {
        music.part("accordion", join(". b4 a#4 a4 g4 f#4 | e4+b3+g3 - - - . .", music.rest(5)), { Volume = 0.5 }),
        music.part("tuba", join(". . . b1 - . | e2 - . e1! - .", music.rest(5)), { Volume = 0.45 }),
        music.drums(join(". | splash?", music.rest(5))),
        music.part("tremolo_strings", ". | . - e3+b3 - - - | - | - | - | - | -", { Volume = 0.17, Reverb = 0.3 }),
    },
}

return { main = main, special = special, special2 = storm, crash = crash }
