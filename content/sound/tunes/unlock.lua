-- The unlocking of an era, a beat each half second: Gorvo sneers, his gem flies, the portal opens on the time traveller's
-- own tune, and the runner's leap ends it on the fifth second. The last bar only fills a wait for the new era.
local music = require("lib.music")

local chords = "Cm Cm Cm G7 | C | Ab Bb C C | C"
local theme = ". | e5! . g5 c6! - g5 e5 g5 | c6! eb6 d6 f6 e6! - - - | e6? - - - - - . ."

return music.loop {
    Tempo = 120,
    Parts = {
        music.part("bassoon", "c3' eb3' g3' eb3' f#3! - - . | . | . | .", { Volume = 0.55, Pan = -0.2 }),
        music.part("pizzicato", "c4' eb4' g4' eb4' f#4! . . . | . | . | .", { Volume = 0.7, Pan = 0.3 }),
        music.part("harp", ". . . . . [g4 b4] [d5 f5] [g5 b5] | c6! . . . . . . . | . | .", { Volume = 0.55, Pan = 0.3, Reverb = 0.5 }),
        music.part("trumpet", theme, { Volume = 0.6, Transpose = -12, Pan = 0.15, Reverb = 0.5 }),
        music.part("piccolo", theme, { Volume = 0.14, Pan = -0.15, Reverb = 0.5 }),
        music.part("glockenspiel", theme, { Volume = 0.5, Pan = 0.45, Reverb = 0.5 }),
        music.part("french_horn", ". | e4! - - - g4 - c5 - | eb4 - f4 - g4! - - - | g4? - - - - - . .", { Volume = 0.36, Pan = -0.35, Reverb = 0.5 }),
        music.part("strings", ". | " .. music.follow("C | Ab Bb C C | C", "x x? x? x? x x? x? x?", "g3"), { Volume = 0.6, Pan = -0.3, Reverb = 0.5 }),
        music.part("choir", ". | " .. music.follow("C | Ab Bb C C | C", "x - - - x - - - | x x x! x? | x? - - -", "c4"), { Volume = 0.24, Reverb = 0.6 }),
        music.part("acoustic_bass", music.follow(chords, "1 . . 1 | 1! . 1 5 1! . 5 . | 1! 1! 1! . | 1 . 5 .", "f1"), { Volume = 0.7, Reverb = 0.05 }),
        music.part("timpani", ". . . . . [g2? g2?] [g2 g2] [g2! g2!] | c3! . . . c3 . g2 g2 | . . . . c3! . . . | .", { Volume = 0.55 }),
        music.drums(". | kick! . snare? snare? kick . snare [snare? snare?] | kick snare kick snare kick! . . . | .", { Volume = 0.75, Reverb = 0.2 }),
        music.drums(". | crash! . . . . . . . | . . . . crash! . . . | .", { Volume = 0.6 }),
    },
}
