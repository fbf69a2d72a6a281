-- Raccoons and what they throw, things from the sea, and whatever sends the runner flying.
local sound = require("lib.sound")
local effect, pop, whoosh, burst, voice = sound.effect, sound.pop, sound.whoosh, sound.burst, sound.voice

local open_air = { Time = 0.7, Mix = 0.2 }

local function bubbles(every) return sound.run({ 300, 420, 260, 480, 340, 520 }, every, pop(0, 0.07)) end

local function entry(volume, layers)
    return { Volume = volume, PitchSpread = 1, MaxVoices = 2, effect(layers) }
end

return sound.bank {
    Sounds = {
        Raccoon_Snicker = entry(0.4, { voice("eie", { 620, 760, 540 }, 0.45, { Tremolo = { Rate = 11, Depth = 0.9 } }) }),
        Raccoon_Heave = entry(0.45, { voice("uua", { 330, 360, 520 }, 0.4), whoosh({ 500, 1500 }, 0.35, { At = 0.25 }) }),
        Grape_Splat = entry(0.65, { pop({ 420, 110 }, 0.16), burst({ 2200, 500 }, 0.25), bubbles(0.04) }),
        Powder_Blast = entry(0.8, { pop({ 170, 55, 34 }, 0.6), burst({ 2600, 200 }, 0.6), Reverb = open_air }),
        Kraken_Bubbles = entry(0.45, { bubbles(0.11) }),
        Kraken_Rise = entry(0.7, { burst({ 1500, 500 }, 0.15), whoosh({ 700, 2600, 900 }, 0.6), voice("uou", { 75, 115, 65 }, 0.7), Reverb = open_air }),
        Shark_Wake = entry(0.3, { sound.run({ "e2", "f2" }, 0.28, sound.mallet(0, 0.3)), whoosh({ 900, 1800, 700 }, 0.8, { Volume = 0.5 }) }),
        Anchor_Swing = entry(0.4, { whoosh({ 250, 700, 220 }, 0.9, { At = 0.25 }), sound.run({ 1900, 2300, 1750 }, 0.06, sound.glass(0, 0.06)) }),
        Rope_Creak = entry(0.4, { voice("oe", { 150, 230 }, 0.35, { Tremolo = { Rate = 38, Depth = 1 } }) }),
        Geyser_Burst = entry(0.6, { pop({ 120, 420 }, 0.25), whoosh({ 900, 4200, 2400 }, 0.9), bubbles(0.05) }),
        Torch_Flare = {
            Bus = "RunLoops", Volume = 0.35, Range = 30,
            effect { LoopLength = 1.5, { Wave = "Rumble", Pitch = 450, Length = 2, Attack = 0.5, Release = 0.5 } },
        },
    },
    Events = { Stop_Torch_Flare = { sound.stop("Torch_Flare", 0.2) } },
}
