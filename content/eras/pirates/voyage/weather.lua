-- The weather of each phase of the sea route, and the storm that hangs over the camera. The colours tint the sea's own.
local effects = require "lib.effects"
local s = require "lib.shapes"
local timeline = require "lib.timeline"

local function setting(near, far, intensity, rainActive)
    return StormSetting {
        rainActive = rainActive, nearColor = near, nearColorDeltaTime = 2.5, farColor = far, farColorDeltaTime = 2,
        wavesFadeDistance = rainActive and 22 or 16, wavesFadeDistanceDeltaSpeed = 4, wavesFadeWidth = 55, wavesFadeWidthDeltaSpeed = 10,
        intensity = intensity, intensityDeltaSpeed = 0.4,
    }
end

local function own(name) return "@" .. cookedPath .. "/" .. name end

local bolt = s.mesh {
    triangles = { 60, 60 },
    s.extrusion {
        { 0.6, 34 }, { 3.4, 34 }, { 0.8, 19 }, { 2.8, 19.6 }, { -0.4, 7 }, { 1, 7.4 }, { -1.6, -6 }, { -0.6, 5.4 }, { -2.2, 5 }, { 0.2, 17 }, { -1.8, 16.4 },
        depth = 0.1, color = "#fffbd0", glow = 1, shadeless = true,
    },
}

local Strikes = { { 0.3, -15, 58 }, { 3.4, -33, 52 }, { 5.3, -24, 60 } }

local function strikeName(index) return "bolt" .. index end

local function lightning(strike, index)
    return object(strikeName(index)) {
        active = false, position = { strike[2], 0, strike[3] }, rotation = { 0, 0, 22 * index % 30 - 15 },
        MeshRenderer { mesh = bolt, materials = { Material { shader = "shaders/unlit", floats = { _Fog = 0 } } } },
        -- It lies behind the bolt, or it would bleach half of that.
        effects.particles "flash" {
            burst = 1, position = { 0, 10, 9 }, sprites = { "glow" }, colors = { "#b9c8ffc0" }, light = true, size = 46, speed = 0, seconds = 0.3,
        },
    }
end

local function strikeCues(strike, index)
    return {
        timeline.active { strikeName(index), at = strike[1], duration = 0.08 },
        timeline.active { strikeName(index), at = strike[1] + 0.14, duration = 0.2 },
        timeline.sound { "Storm_Thunder", at = strike[1] + 0.1 },
    }
end

return assets {
    fair = setting("#ffffff", "#9ccfff", 0.8, false),
    swell = setting("#ffffff", "#9ccfff", 1.05, false),
    gale = setting("#7f92d6", "#4a4f9e", 1.5, true),
    clearing = setting("#ffffff", "#9ccfff", 0.8, false),

    sky_Pirates_Storm = object {
        SpecialPathPiratesStormView {
            stormSettingDefault = own "fair", stormSettingSpecial1 = own "swell",
            stormSettingSpecial2 = own "gale", stormSettingSpecialOutro = own "clearing",
        },
        effects.particles "rain" {
            loops = true, perSecond = 260, position = { -3.5, 12, 13 }, box = { 14, 0, 16 }, aim = { 200, 0, 12 },
            sprites = { "streak" }, colors = { "#dbe8ff90" }, facing = "Motion", stretch = 0.05, speed = { 24, 30 }, seconds = 0.5, size = { 0.12, 0.2 },
        },
        each(Strikes, lightning),
        timeline.director "thunderstorm" { loop = true, autoplay = true, duration = 8, each(Strikes, strikeCues) },
        timeline.director "downpour" { loop = true, autoplay = true, duration = 8, timeline.sound { "Storm_Rain", duration = 8 } },
    },
}
