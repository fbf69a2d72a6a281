-- The prehistoric era's music: five notes on wood and bone over a stamping beat, with a giant's bassoon in the middle.
local music = require("lib.music")
local join, rest, times, follow = music.join, music.rest, music.times, music.follow

local opening = [[
    g5! . g5 e5 . d5 e5 g5 | a5! . g5 e5 - . d5 e5 | g5! . g5 e5 . g5 a5 b5 | a5! - - . d5 e5 d5 . |
    g5! . g5 e5 . d5 e5 g5 | b5! . d6 b5 - . a5 g5
]]
local question = join(opening, "e5! . g5 a5 . g5 e5 g5 | a5! - - . [d5 d5] d5 e5 .")
local answer = join(opening, "e5! . g5 e5 a5! . b5 a5 | g5! - - . g4' . . .")
local giant = [[
    e3! - . e3 g3 - b3 - | c4! - . b3 g3 - e3 - | d3! - . d3 g3 - b3 - | a3! - - - . d3' e3' f#3' |
    e3! - . e3 g3 - b3 - | e4! - . d4 c4 - g3 - | a3! . c4 . e4 . c4 . | d4! - - - d3' . . .
]]
local birds = ". | . . . . . [e6 g6] e6 . | . | . . [a6 b6] a6 . . . . | . | . . . . . [g6 a6] g6 . | . | . . . . d6 e6 [a6 b6] d7"

local question_chords = "G | C | G | D | G | Em | C | D"
local answer_chords = "G | C | G | D | G | Em | C D | G"
local giant_chords = "Em | C | G | D | Em | C | Am | D"
local chords = join(question_chords, answer_chords, giant_chords, answer_chords)

local stamp = "kick . clap? kick kick . clap? ."
local fill = "kick . clap? hightom [hightom tom] tom lowtom floortom"

local main = music.loop {
    Tempo = 140,
    Swing = 0.53,
    Parts = {
        music.part("marimba", join(question, answer, follow(giant_chords, ". x?' . x?' . x?' x?' .", "e4"), answer), { Volume = 1, Pan = -0.1 }),
        music.part("pan_flute", join(rest(8), answer, rest(8), answer), { Volume = 0.3, Pan = 0.25, Reverb = 0.45 }),
        music.part("xylophone", join(rest(24), answer), { Volume = 0.45, Pan = -0.4 }),
        music.part("bassoon", join(rest(16), giant, rest(8)), { Volume = 0.55, Pan = 0.1 }),
        music.part("ocarina", join(rest(16), birds, rest(8)), { Volume = 0.2, Pan = 0.5, Reverb = 0.6 }),
        music.part("kalimba", follow(chords, "1 . 5 8 . 5 3 5", "g3"), { Volume = 0.6, Pan = 0.45 }),
        music.part("voice", join(rest(24), follow(answer_chords, "x!' . . x' . . . .", "g3")), { Volume = 0.4, Pan = -0.3 }),
        music.part("acoustic_bass", follow(chords, "1! . . 1 5 . 1 . | 1! . . 1 5 . 8 5", "f1"), { Volume = 0.8, Reverb = 0.05 }),
        music.drums(join(times(7, stamp), fill), { Volume = 0.8, Reverb = 0.15 }),
        music.drums("floortom . . lowtom? . . lowtom tom? | floortom . . lowtom? . tom? lowtom .", { Volume = 0.5 }),
        music.drums("shaker shaker? shaker shaker? shaker shaker? shaker shaker?", { Volume = 0.5 }),
        music.drums(join(rest(8), times(24, ". bongo? conga . bongo? lowbongo? lowconga conga?")), { Volume = 0.55 }),
        music.drums("block? . . block? . . lowblock? . | . . block? . lowblock? . . .", { Volume = 0.35 }),
    },
}

-- In a chase the same five notes start from their darkest.
local flight = [[
    e5! . e5 g5 . e5 d5 e5 | b5! . a5 g5 - . e5 d5 | e5! . e5 g5 . a5 g5 e5 | d5! - - . a4 b4 d5 . |
    e5! . e5 g5 . e5 d5 e5 | c6! . b5 g5 - . e5 g5 | a5! . a5 c6 . a5 g5 a5 | b5! - - . b4' b4' b4' .
]]
local flight_chords = "Em | Em | C | D | Em | C | Am | B"

local special = music.loop {
    Tempo = 162,
    Parts = {
        music.part("marimba", flight, { Volume = 1, Pan = -0.1 }),
        music.part("trombone", join(rest(8), flight), { Volume = 0.4, Transpose = -24, Pan = 0.25 }),
        music.part("pan_flute", join(rest(8), flight), { Volume = 0.26, Pan = -0.35 }),
        music.part("pizzicato", follow(flight_chords, "1! 1 5 1 8! 1 5 1", "a2"), { Volume = 0.65, Pan = 0.4 }),
        music.part("acoustic_bass", follow(flight_chords, "1! . 1 1 . 1 5 1", "e1"), { Volume = 0.8, Reverb = 0.05 }),
        music.part("taiko", "e3! . . e3 e3 . b2 b2?", { Volume = 0.55 }),
        music.drums(join(times(3, stamp), fill), { Volume = 0.8 }),
        music.drums("shaker shaker? shaker shaker? shaker shaker? shaker shaker?", { Volume = 0.55 }),
    },
}

local crash = music.jingle {
    Tempo = 150,
    Parts = {
        music.part("marimba", ". [b5 a5] [g5 e5] [d5 b4] | g3+e4 . . .", { Volume = 1 }),
        music.part("bassoon", ". g3 f#3 f3 | e3 - . .", { Volume = 0.5 }),
        music.drums(". . . lowtom? | floortom . . .", { Volume = 0.6 }),
    },
}

return { main = main, special = special, crash = crash }
