-- What falls, rolls, charges and breaks, in any era.
local sound = require("lib.sound")
local effect, pop, whoosh, burst, voice = sound.effect, sound.pop, sound.whoosh, sound.burst, sound.voice

local open_air = { Time = 0.6, Mix = 0.18 }

local function rumble(pitch, length, beats)
    return { Wave = "Rumble", Pitch = pitch, Length = length, Volume = { 0, 0.7, 1, 0.5, 0 }, Tremolo = { Rate = beats, Depth = 0.6 } }
end

local function knocks(pitches, every) return sound.run(pitches, every, sound.mallet(0, 0.08)) end
local function coins() return sound.run({ "d6", "g6", "d7", "g7" }, 0.05, sound.bell(0, 0.25, { At = 0.05, Volume = 0.4 })) end

local function entry(volume, layers)
    return { Volume = volume, PitchSpread = 1, MaxVoices = 2, effect(layers) }
end

return sound.bank {
    Sounds = {
        Hazard_Alert = entry(0.4, { sound.run({ "a5", "a5" }, 0.13, sound.mallet(0, 0.14)) }),
        Hazard_Drop = entry(0.35, { pop({ 1700, 1250, 600 }, 0.45, { Decay = 0.5, Attack = 0.08 }), whoosh({ 2200, 600 }, 0.45) }),
        Hazard_Thud = entry(0.62, { pop({ 150, 60, 38 }, 0.55), burst({ 700, 160 }, 0.4, { Volume = 0.7 }), Reverb = open_air }),
        Hazard_Rumble = entry(0.55, { rumble(320, 1.1, 11) }),
        Egg_Hatch = entry(0.55, {
            pop({ 220, 80 }, 0.2), burst({ 3800, 2200 }, 0.09), burst(3000, 0.06, { At = 0.08 }),
            voice("ia", { "c6", "g6", "e6" }, 0.22, { At = 0.2, Volume = 0.15 }),
        }),
        Plant_Roar = entry(0.55, { burst({ 2500, 900 }, 0.07), voice("oaa", { 110, 170, 120 }, 0.5, { Tremolo = { Rate = 30, Depth = 0.6 } }) }),
        Triceratops_Charge = entry(0.55, {
            voice("uoa", { 140, 230, 190 }, 0.5), sound.run({ 90, 75, 90, 75, 90, 75 }, 0.14, pop(0, 0.12)), Reverb = open_air,
        }),
        Creature_Patter = entry(0.35, { knocks({ 900, 1100, 900, 1100, 900, 1100, 900 }, 0.08) }),
        Wood_Rattle = entry(0.45, { rumble(500, 0.9, 14), knocks({ 260, 310, 240, 300, 250, 290 }, 0.13) }),
        Doll_Hop = entry(0.45, { pop({ 180, 520, 340 }, 0.3, { Decay = 3, Vibrato = { Rate = 22, Depth = 1.5 } }), burst(900, 0.06, { At = 0.33 }) }),
        Break_Pottery = entry(0.6, { burst({ 4200, 1800 }, 0.2), sound.run({ 2300, 3100, 1900 }, 0.03, sound.glass(0, 0.1)), coins() }),
        Break_Wood = entry(0.6, { burst({ 1400, 500 }, 0.2), knocks({ 210, 330, 260 }, 0.035), coins() }),
    },
}
