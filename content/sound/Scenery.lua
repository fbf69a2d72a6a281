-- What is heard beside the road, in any era.
local sound = require("lib.sound")
local effect, voice, whoosh = sound.effect, sound.voice, sound.whoosh

local Earshot = 50

local function water(pitch, volume)
    return {
        Bus = "RunLoops", Volume = volume, Range = Earshot,
        effect { LoopLength = 0.8, { Wave = "Rumble", Pitch = pitch, Length = 1.1, Attack = 0.3, Release = 0.3 } },
    }
end

local function call(volume, layers) return { Volume = volume, PitchSpread = 1, Range = Earshot, effect(layers) } end

return sound.bank {
    Sounds = {
        Water_Trickle = water(3600, 0.16), Water_Rush = water(2000, 0.24), Water_Roar = water(900, 0.34),
        Longneck_Call = call(0.45, { voice("uoau", { 95, 150, 135, 90 }, 0.9) }),
        Sheep_Bleat = call(0.3, { voice("ea", { "e4", "d4" }, 0.45, { Tremolo = { Rate = 11, Depth = 0.7 } }) }),
        Gull_Cry = call(0.26, { each(3, function(cry) return voice("ia", { "e6", "a6", "c6" }, 0.17, { At = 0.21 * (cry - 1) }) end) }),
        Crowd_Cheer = call(0.4, {
            whoosh({ 800, 1300, 1000 }, 1.1), each(4, function(fan) return voice("ea", { 170 + 53 * fan, 200 + 61 * fan }, 0.8, { At = 0.06 * fan, Volume = 0.3 }) end),
        }),
        Steam_Hiss = call(0.4, { whoosh({ 5000, 7000, 4500 }, 0.7) }),
    },
    Events = {
        Waterfall = {
            sound.play("Water_Trickle", { When = "Size/Normal" }), sound.play("Water_Rush", { When = "Size/Medium" }),
            sound.play("Water_Roar", { When = "Size/Big" }),
        },
        Stop_Waterfall = each({ "Water_Trickle", "Water_Rush", "Water_Roar" }, function(name) return sound.stop(name, 0.6) end),
    },
}
