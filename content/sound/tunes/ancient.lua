-- The ancient era's music: a lyre and a reed dance in the Dorian mode, and horns answer from the arena.
local music = require("lib.music")
local join, rest, times, follow = music.join, music.rest, music.times, music.follow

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
local descant = [[
    a4 - - - f4 - a4 - | b4 - - - g4 - b4 - | d5 - - - a4 - - - | c5 - - - e4 - g4 - |
    a4 - - - c5 - - - | d5 - - - b4 - - - | f5 - d5 - e5 - g4 - | a4 - - - d5' . . .
]]

local question_chords = "Dm | G | Dm | C | F | G | Am C | A"
local answer_chords = "Dm | G | Dm | C | F | G | Dm C | Dm"
local fanfare_chords = "F | C | Bb | F | Gm | Dm | Bb | A"
local chords = join(question_chords, answer_chords, fanfare_chords, answer_chords)

local dance = "kick . rim kick . . rim ."
local march = "kick . snare? kick kick? . snare? [snare? snare?]"
local fill = "kick . snare? kick [snare? snare?] snare lowtom floortom"

local main = music.loop {
    Tempo = 146,
    Parts = {
        music.part("dulcimer", join(question, answer, rest(8), answer), { Volume = 0.85, Pan = -0.15 }),
        music.part("oboe", join(rest(8), answer, rest(16)), { Volume = 0.3, Pan = 0.2, Reverb = 0.4 }),
        music.part("pan_flute", join(question, rest(16), answer), { Volume = 0.27, Pan = 0.2, Reverb = 0.5 }),
        music.part("trumpet", join(rest(16), fanfare, rest(8)), { Volume = 0.42, Pan = 0.15, Reverb = 0.5 }),
        music.part("french_horn", join(rest(16), fanfare, descant), { Volume = 0.36, Transpose = -12, Pan = -0.35, Reverb = 0.5 }),
        music.part("harp", follow(chords, "1 5 8 3 5 8 5 3", "g3"), { Volume = 0.6, Pan = 0.45, Reverb = 0.4 }),
        music.part("strings", join(rest(8), follow(join(answer_chords, fanfare_chords, answer_chords), "x' . . x' . . x' .", "a3")),
            { Volume = 0.42, Pan = -0.4 }),
        music.part("acoustic_bass", follow(chords, "1! - . 1 . . 5 . | 1! - . 1 5 . 8 5", "f1"), { Volume = 0.75, Reverb = 0.05 }),
        music.part("timpani", join(rest(16), follow(fanfare_chords, "1! . . [1? 1?] 1 . . .", "f2"), rest(8)), { Volume = 0.55 }),
        music.drums(join(times(7, dance), fill, times(7, dance), fill, times(2, join(times(7, march), fill))), { Volume = 0.8, Reverb = 0.15 }),
        music.drums("tambourine . tambourine? tambourine . tambourine? tambourine tambourine?", { Volume = 0.45 }),
        music.drums("lowconga . . conga? . bongo? conga [bongo? bongo?]", { Volume = 0.55 }),
        music.drums(join("triangle?", rest(7), "splash?", rest(7), "crash?", rest(7), "crash?", rest(7)), { Volume = 0.6 }),
    },
}

-- Under the volcano the dance turns Phrygian and hurries.
local alarm = [[
    d5! - a4 d5 eb5 f5 eb5 d5 | eb5! - - bb4 g4 - bb4 eb5 | a5! - f5 a5 g5 f5 eb5 d5 | c5! - - eb5 g5 - - - |
    bb5! - g5 bb5 a5 g5 f5 g5 | g5! - - eb5 bb4 - eb5 g5 | a5! - e5 - c#5 - e5 g5 | a5! - - - a4' a4' a4' .
]]
local alarm_chords = "Dm | Eb | Dm | Cm | Gm | Eb | A | A"

local special = music.loop {
    Tempo = 164,
    Parts = {
        music.part("dulcimer", alarm, { Volume = 0.8, Pan = -0.2 }),
        music.part("shanai", join(alarm, rest(8)), { Volume = 0.26, Pan = 0.2 }),
        music.part("brass", join(rest(8), alarm), { Volume = 0.45, Transpose = -12, Pan = 0.2 }),
        music.part("choir", join(rest(8), follow(alarm_chords, "x", "a3")), { Volume = 0.4, Reverb = 0.6 }),
        music.part("strings", follow(alarm_chords, "1!' 1' 5' 1!' 1' 5' 8!' 5'", "a2"), { Volume = 0.6, Pan = -0.4 }),
        music.part("acoustic_bass", follow(alarm_chords, "1! . 1 1! . 1 1! 5", "f1"), { Volume = 0.75, Reverb = 0.05 }),
        music.part("taiko", "d3! . . d3 . . a2 a2?", { Volume = 0.55 }),
        music.drums(join(times(7, march), fill), { Volume = 0.8 }),
        music.drums(join("crash?", rest(7)), { Volume = 0.6 }),
    },
}

local crash = music.jingle {
    Tempo = 150,
    Parts = {
        music.part("harp", ". [a5 f5] [e5 d5] [bb4 a4] | d3+a3+d4+f4 - - .", { Volume = 1, Reverb = 0.5 }),
        music.part("oboe", ". f5 e5 c#5 | d5 - . .", { Volume = 0.3 }),
        music.part("timpani", ". . . a2? | d2 . . .", { Volume = 0.6 }),
    },
}

return { main = main, special = special, crash = crash }
