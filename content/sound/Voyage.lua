-- The pirates' sea route: water, weather and gunpowder.
local sound = require("lib.sound")
local effect, pop, whoosh, burst, mallet = sound.effect, sound.pop, sound.whoosh, sound.burst, sound.mallet

local overWater = { Time = 0.7, Mix = 0.2 }
local Earshot = 70

local function boom(pitch, length)
    return { pop({ pitch, 0.3 * pitch }, length, { Drive = 2.5 }), burst(4 * pitch, length, { Volume = 0.8 }), burst(2600, 0.08, { Volume = 0.5 }) }
end

--- Noise without a seam. One that came round sooner would be noticed.
local function wash(pitch, volume)
    return { Volume = volume, effect { LoopLength = 5, { Wave = "Noise", BandPass = pitch, Length = 5.3, Attack = 0.3, Release = 0.3 } } }
end

return sound.bank {
    Sounds = {
        Boat_Wake = wash(900, 0.2),
        Boat_Splash = { Volume = 0.45, PitchSpread = 2, effect { burst(1300, 0.4), pop({ 220, 520 }, 0.1, { Volume = 0.5 }) } },
        Boat_Cast_Off = { Volume = 0.55, effect { whoosh({ 300, 1400, 2400 }, 1.1), sound.run({ "a5", "a5" }, 0.16, sound.bell(nil, 0.5)) } },
        Boat_Cannon = { Volume = 0.55, PitchSpread = 1, effect { boom(210, 0.3) } },
        Cannon_Ball_Load = { Volume = 0.4, effect { sound.run({ "d4", "a4" }, 0.06, mallet(nil, 0.12)) } },
        Cannon_Ball_Whistle = { Volume = 0.25, Range = Earshot, effect { { Pitch = { 1900, 800 }, Length = 0.95, Attack = 0.3, Release = 0.1 } } },
        Cannon_Ball_Splash = { Volume = 0.48, PitchSpread = 2, Range = Earshot, effect { burst(900, 0.55), pop({ 170, 60 }, 0.2) } },
        Cannon_Ball_Roll = { Volume = 0.3, Range = Earshot, effect { burst(700, 0.2), pop({ 260, 140 }, 0.08) } },
        Cannon_Ball_Burst = { Volume = 0.5, PitchSpread = 1, Range = Earshot, effect { burst({ 1700, 450 }, 0.22), pop({ 260, 90 }, 0.16, { Drive = 1.5 }) } },
        -- It comes while the danger is still far off.
        Cannon_Warning = { Volume = 0.4, Range = 4 * Earshot, MaxVoices = 1, effect { sound.run({ "e6", "e6" }, 0.12, sound.bell(nil, 0.2)) } },
        Cannon_Fish_Spit = { Volume = 0.6, Range = Earshot, effect { { Pitch = { 180, 520 }, Length = 0.45, Attack = 0.2, Volume = 0.35 }, pop({ 420, 80 }, 0.25, { At = 0.5, Drive = 2 }) } },
        Ship_Cannon = { Volume = 0.7, PitchSpread = 1, Range = Earshot, effect { boom(130, 0.5), Reverb = overWater } },
        Ship_Hit = { Volume = 0.68, PitchSpread = 1, Range = Earshot,
            effect { boom(160, 0.45), sound.run({ "g4", "d4", "a3" }, 0.07, mallet(nil, 0.12)), Reverb = overWater } },
        Boat_Aground = { Volume = 0.5, effect { pop({ 200, 70 }, 0.18, { Drive = 2 }), burst(1100, 0.4), sound.run({ "d4", "a3" }, 0.06, mallet(nil, 0.12)) } },
        Storm_Rain = wash(4200, 0.18),
        Storm_Thunder = { Volume = 0.55, PitchSpread = 2,
            effect { burst(1500, 0.25), { Wave = "Rumble", Pitch = { 420, 110 }, Length = 1.8, Decay = 3, Tremolo = { Rate = 7, Depth = 0.5 } } } },
    },
}
