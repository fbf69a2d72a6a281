-- The prehistoric chase: two engines, and bones.
local sound = require("lib.sound")
local effect, pop, whoosh, burst, mallet = sound.effect, sound.pop, sound.whoosh, sound.burst, sound.mallet

local room = { Time = 0.4, Mix = 0.15 }
local Earshot = 45

--- A putter at that pitch, with a stroke for every fourth cycle.
local function motor(pitches, length, changes)
    local strokes = each(pitches, function(pitch) return pitch / 4 end)
    local shape = with({ Length = length, Attack = 0.02, Release = 0.12, Tremolo = { Rate = strokes, Depth = 0.75 } }, changes)
    return {
        with(shape, { Wave = "Saw", Pitch = pitches, LowPass = 950, Drive = 1.5 }),
        with(shape, { Wave = "Rumble", Pitch = 700, Volume = 0.5 }),
    }
end

--- It is played again every 0.4 s, and fades into its own next start.
local function engine(pitch, volume)
    return { Volume = volume, Range = Earshot, effect { motor({ pitch }, 0.5, { Attack = 0.1, Release = 0.1 }) } }
end

return sound.bank {
    Sounds = {
        Bike_Engine = engine(100, 0.22),
        Bike_Engine_Gorvo = engine(70, 0.22),
        Bike_Engine_Boost = engine(170, 0.32),
        Bike_Rev = { Volume = 0.36, PitchSpread = 1, Range = Earshot, effect { motor({ 95, 210, 190, 120 }, 0.6) } },
        Bike_Launch = { Volume = 0.6,
            effect { motor({ 80, 170, 230, 250 }, 1.2, { Release = 0.4 }), pop({ 140, 60 }, 0.2, { Drive = 2 }), whoosh({ 400, 3000 }, 1) } },
        Bike_Stall = { Volume = 0.3, effect { motor({ 110, 70, 36 }, 0.7, { Decay = 2 }), burst(500, 0.1, { At = 0.6 }) } },
        Bike_Skid = { Volume = 0.36, PitchSpread = 1, Range = Earshot,
            effect {
                whoosh({ 2400, 1500, 900 }, 0.7, { Volume = { 0.9, 1, 0.7, 0 } }),
                { Wave = "Triangle", Pitch = { 1250, 1000 }, Length = 0.55, Release = 0.2, Vibrato = { Rate = 31, Depth = 0.8 }, Volume = 0.3 },
            } },
        Gorvo_Taunt = { Volume = 0.5,
            effect { each(4, function(ha) return sound.voice("a", sound.hertz("c4", -ha), 0.13, { At = 0.17 * (ha - 1) }) end), Reverb = room } },
        Gorvo_Blast_Off = { Volume = 0.5,
            effect { pop({ 160, 50 }, 0.3, { Drive = 2 }), { Pitch = { 400, 1900 }, Length = 0.6, Release = 0.2, Volume = 0.4 }, sound.glass("e7", 0.4, { At = 0.62 }) } },

        Bone_Pick_Up = { Volume = 0.45, effect { sound.run({ "g5", "c6" }, 0.05, mallet(nil, 0.1)), Reverb = room } },
        Bone_Throw = { Volume = 0.4, PitchSpread = 1, effect { whoosh({ 700, 2200, 1200 }, 0.45, { Tremolo = { Rate = 14, Depth = 0.8 } }) } },
        Bone_Hit = { Volume = 0.75, PitchSpread = 1,
            effect {
                mallet("d5", 0.16), pop({ 300, 110 }, 0.12, { Drive = 1.5 }),
                { At = 0.05, Wave = "Triangle", Pitch = { 420, 260 }, Length = 0.35, Decay = 4, Vibrato = { Rate = 19, Depth = 3 }, Volume = 0.5 },
                Reverb = room,
            } },
    },
}
