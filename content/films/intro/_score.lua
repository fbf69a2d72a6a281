-- Seven bars of 1.6 s: two on tiptoe, the alarm, the run-up, two of chase and the title.
local music = require "lib.music"
local join, rest, follow = music.join, music.rest, music.follow

local chase = "e5! . g5 c6! - g5 c6 d6 | f6! - e6 c6 d6! - b5 g5"
local chords = "C Am | F G"
local gallop = "kick hat snare hat kick kick snare hat"

return music.jingle {
    Tempo = 150,
    Parts = {
        music.part("pizzicato", join("c3 . eb3 . g3 . ab3 g3 | c3 . eb3 . f#3 . g3 .", rest(5)), { Volume = 1 }),
        music.part("bassoon", join(". c4' . eb4' . g4' . . | ab4' g4' . . . . . .", rest(5)), { Volume = 0.3, Pan = 0.3 }),
        music.part("music_box", join("g5 - c6 - | eb6 - d6 -", rest(5)), { Volume = 0.4, Pan = -0.4, Reverb = 0.6 }),
        music.part("trombone", join(rest(2), "c3+g3! - c3+f#3 - . . . . | ab3+c4 - - - bb3+d4 - - -", rest(3)), { Volume = 0.4 }),
        music.part("orchestra_hit", join(rest(2), "c4 . f#4! .", rest(4)), { Volume = 0.45 }),
        music.part("harp", join(rest(3), "ab3 c4 eb4 ab4 c5 eb5 ab5 c6 bb4 d5 f5 bb5 d6 f6 bb6 d7", rest(3)), { Volume = 0.8 }),
        music.part("trumpet", join(rest(4), chase, "c6! - - -"), { Volume = 0.4, Transpose = -12, Reverb = 0.4 }),
        music.part("marimba", join(rest(4), chase, "c6+e6! . . ."), { Volume = 0.9, Pan = -0.2 }),
        music.part("strings", join(rest(4), follow(chords, "x' x' . x' x' x' . x'", "g3"), "c4+e4+g4+c5"), { Volume = 0.5, Pan = 0.3 }),
        music.part("acoustic_bass", join(rest(3), "ab1 ab1 bb1 bb1", follow(chords, "1! 1 5 1 1! 1 5 1", "f1"), "c2!"), { Volume = 0.8 }),
        music.part("glockenspiel", join(rest(6), "c6 e6 g6 c7 - - - -"), { Volume = 0.5, Pan = 0.4, Reverb = 0.6 }),
        music.drums(join("block? . lowblock? .", "block? . . .", "floortom! . crash .",
            "snare? snare? snare? snare? snare snare [snare snare] [tom lowtom]", gallop, gallop, "kick+crash!"), { Volume = 0.8 }),
    },
}
