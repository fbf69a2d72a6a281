-- The pirates' tunes: a rolling shanty for the pier, a reel for the open sea, and the same reel in a storm.
local music = require("lib.music")
local join, rest, times, follow = music.join, music.rest, music.times, music.follow

-- The shanty is in six-eight. The squeezebox calls, and the crew stamps its answer.
local call = "e5! - b4 e5 f#5 g5 | a5! - g5 f#5 - d5 | g5! - d5 g5 a5 b5 | a5! - . a5! - ."
local verse = join(
    call, "b5! - g5 c6 b5 a5 | b5! - g5 e5 f#5 g5 | a5 - f#5 g5 - e5 | f#5! - . b4! - .",
    call, "c6! - b5 a5 - g5 | b5! - g5 e5 - g5 | f#5 g5 a5 f#5 - d#5 | e5! - . e5! - ."
)
local chorus = [[
    d5! - - g5! - - | b5! - a5 g5 - b5 | c6! - - e5 - g5 | d6! - - b5 - . |
    c6! - b5 a5 - c6 | b5! - a5 g5 - e5 | a5 - e5 c#5 e5 g5 | f#5! - . d5! - . |
    d5! - - g5! - - | b5! - a5 g5 - b5 | e6! - - c6 - e6 | d6! - - b5 - . |
    c6! b5 a5 e5 - a5 | b5! a5 g5 e5 - g5 | f#5 - b5 a5 g5 f#5 | e5! - - . . b4?
]]
local verse_chords = "Em | D | G | D | G Am | Em | D Em | B7 | Em | D | G | D | Am | Em | B7 | Em"
local chorus_chords = "G | G | C | G | Am | Em | A7 | D | G | G | C | G | Am | Em | B7 | Em"
local chords = times(2, join(verse_chords, chorus_chords))
local crew = times(4, join(rest(3), "x! - . x! - ."))

local stamp = "kick . . snare? . kick?"
local stamps = join(times(3, stamp), "kick+clap . . kick+clap . .")
local roll = join(times(7, "kick . kick? snare . snare?"), "snare snare? snare? hightom tom lowtom")

local main = music.loop {
    Tempo = 132,
    BeatsPerBar = 2,
    Parts = {
        music.part("accordion", join(verse, chorus, rest(16), chorus), { Volume = 0.5, Transpose = -12, Pan = -0.15 }),
        music.part("fiddle", join(rest(16), chorus, verse, chorus), { Volume = 0.36, Pan = 0.25 }),
        music.part("piccolo", join(rest(48), chorus), { Volume = 0.17, Pan = -0.3, Reverb = 0.5 }),
        music.part("steel_drums", join(rest(32), verse, rest(16)), { Volume = 0.55, Transpose = -12, Pan = -0.25 }),
        music.part("choir", times(2, join(follow(verse_chords, crew, "e3"), follow(chorus_chords, "x?", "e3"))), { Volume = 0.45, Reverb = 0.5 }),
        music.part("banjo", follow(chords, ". x?' x' . x?' x'", "g3"), { Volume = 0.45, Pan = 0.5 }),
        music.part("tuba", follow(chords, "1!' - . 5' - .", "f1"), { Volume = 0.4, Reverb = 0.1 }),
        music.part("acoustic_bass", follow(chords, "1! - . 5 - 5?", "f1"), { Volume = 0.55, Reverb = 0.05 }),
        music.drums(join(times(4, stamps), times(2, roll)), { Volume = 0.8, Reverb = 0.2 }),
        music.drums("tambourine . tambourine? tambourine . tambourine?", { Volume = 0.45 }),
        music.drums(join("crash?", rest(15)), { Volume = 0.55 }),
    },
}

local reel = [[
    a4! c5 e5 a5! - e5 c5 e5 | g5! - d5 b4 g4 b4 d5 g5 | f5! a5 c6 a5 f5! - a5 f5 | e5! g#5 b5 g#5 e5! - . e5 |
    a5! - c6 b5 a5 e5 c5 e5 | g5! - b5 a5 g5 d5 b4 d5 | f5! e5 d5 f5 e5! d5 b4 g#4 | a4! - e5 - a5! - . .
]]
local swell = [[
    e5! - - g5 c6! - - - | b5 - g5 - d5 - - - | f5! - - a5 d6! - c6 - | c6 - a5 - e5 - - - |
    a5! - - c6 f6! - e6 - | e6 - c6 - g5 - c6 - | b5! - a5 - f#5 - d#5 - | e5! - g#5 - b5! - . .
]]
local sea_chords = "Am | G | F | E | Am | G | Dm E7 | Am | C | G | Dm | Am | F | C | B7 | E7"
local gallop = join(times(7, "kick . snare kick? kick . snare ."), "kick . snare snare? hightom hightom? tom lowtom")

local function atSea(tempo, parts)
    return music.loop {
        Tempo = tempo,
        Parts = {
            music.part("fiddle", join(reel, swell), { Volume = 0.38, Pan = 0.2 }),
            music.part("acoustic_bass", follow(sea_chords, "1! . 5 . 1! . 5 3", "f1"), { Volume = 0.72, Reverb = 0.05 }),
            music.drums(gallop, { Volume = 0.8 }),
            music.drums(join("crash?", rest(7)), { Volume = 0.6 }),
            table.unpack(parts),
        },
    }
end

local special = atSea(152, {
    music.part("accordion", follow(sea_chords, ". x' . x' . x' . x'", "g3"), { Volume = 0.36, Pan = -0.35 }),
    music.part("banjo", join(reel, follow("C | G | Dm | Am | F | C | B7 | E7", "1 5 8 5 3 5 8 5", "g3")), { Volume = 0.55, Pan = 0.45 }),
    music.part("piccolo", join(rest(8), swell), { Volume = 0.17, Pan = -0.2, Reverb = 0.5 }),
})

local storm = atSea(168, {
    music.part("brass", join(reel, swell), { Volume = 0.42, Transpose = -12, Pan = -0.2 }),
    music.part("tremolo_strings", follow(sea_chords, "x", "a3"), { Volume = 0.45, Pan = -0.4 }),
    music.part("choir", follow(sea_chords, "x! - . x!", "e3"), { Volume = 0.42, Reverb = 0.6 }),
    music.part("timpani", follow(sea_chords, "1! . . 1 . . 5 5?", "f2"), { Volume = 0.55 }),
})

local crash = music.jingle {
    Tempo = 132,
    BeatsPerBar = 2,
    Parts = {
        music.part("accordion", ". b4 a#4 a4 g4 f#4 | e4+b3+g3 - - - . .", { Volume = 0.5 }),
        music.part("tuba", ". . . b1 - . | e2 - . e1! - .", { Volume = 0.45 }),
        music.drums(". | splash?"),
    },
}

return { main = main, special = special, special2 = storm, crash = crash }
