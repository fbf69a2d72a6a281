-- The character balances on top of the wheel, which is part of the UI, at a fair among the clouds.
-- The shot follows the display's shape as the UI does, so that feet and rim always meet. The fair has a camera of its
-- own, whose picture stays the same height on any display and drifts a little.
local fair = require "./_fair"
local furniture = require "screens.hub.room._furniture"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local skeleton = require "lib.skeleton"
local stagecraft = require "lib.stagecraft"
local timeline = require "lib.timeline"
local wheel = require "./_wheel"

--- The UI's units to one of the world, at the character's distance.
local UiUnits, Distance = 370, 14
local FieldOfView = 2 * math.deg(math.atan(960 / UiUnits / Distance))
--- The soles are just behind the rim.
local Soles = (wheel.Y + wheel.Rim * wheel.Zoom - 8) / UiUnits

local function model(name, position, scale, triangles, shapes)
    local mesh = s.mesh { triangles = { triangles // 2, triangles }, shading = { reach = 0.4, strength = 0.5 }, shapes }
    return object(name) {
        position = position, scale = scale, layer = GameLayers.Backdrop,
        MeshRenderer { mesh = mesh, materials = { "materials/world/solid" }, detailRange = 200 },
    }
end

local function cloud(position, scale)
    return model("cloud", position, scale, 600, stagecraft.cloud(palette.white))
end

--- Leaning forwards, an island shows its turf.
local function landed(name, position, scale, shapes)
    return copy(model(name, position, scale, 3000, shapes), { rotation = { -14, 0, 0 } })
end

local Lap = 36

--- Goes `by` that much and back, so many times in a lap.
local function swaying(name, field, by, times)
    return timeline.animate { name, field, each(2 * times + 1, function(key)
        return { Lap * (key - 1) / (2 * times), key % 2 == 0 and by or { 0, 0, 0 }, "InOutSine" }
    end) }
end

local BigWheel = { 13, 11.5, 82 }

return object {
    RouletteStateWorldView { directionalLight = "sun", characterSpawnPoint = "spawnPoint", backgroundCamera = "backgroundCamera" },
    object "sun" { Light {} },
    object "shot" { position = { 0, 0, -Distance }, stagecraft.shot(FieldOfView) },
    object "spawnPoint" { position = { 0, Soles + skeleton.at.Body[2], 0 }, rotation = { 0, 180, 0 } },

    -- It draws after the world camera and keeps that one's depth, so all it sees must be farther off than the character.
    object "backgroundCamera" {
        position = { -0.8, 0, 0 },
        Camera { isOverlay = true, clear = "Nothing", fieldOfView = 45, cullingMask = 1 << GameLayers.Backdrop },
    },
    object "sky" {
        position = { 0, 0, 150 }, layer = GameLayers.Backdrop,
        stagecraft.sunburst(14, "#ffffff", {
            { 0, "#fffbd8", 0 }, { 14, "#d8faff", 0.3 }, { 32, "#6fd8ff", 0.22 }, { 60, "#2f9cf8", 0.1 }, { 90, "#1e74e8", 0.04 }, { 220, "#1e74e8", 0 },
        }),
    },
    landed("redTent", { -9.4, 0.9, 50 }, 2.05, fair.tent(palette.red, 1)),
    landed("purpleTent", { 11.4, -2.6, 46 }, 1.7, fair.tent("#8f5af0", 2)),
    model("bigWheel", BigWheel, 2.8, 2400, fair.bigWheel()),
    model("stand", BigWheel, 2.8, 600, fair.bigWheelStand()),
    model("nearBalloon", { -10.5, 15.6, 62 }, 2.1, 900, fair.balloon { palette.petal, palette.yellow }),
    model("farBalloon", { 18.5, 28, 105 }, 2.4, 900, fair.balloon { palette.teal, palette.cream }),
    model("bunting", { 0, 13.9, 36 }, 2.6, 1200, furniture.bunting({ -6, 1.4, 0 }, { 6, 1.4, 0 }, 2.35, 25)),
    cloud({ -20, 13, 100 }, 4.5),
    cloud({ 27, 20, 115 }, 4.5),
    cloud({ -12, -4.6, 43 }, 2.8),
    cloud({ 11, -1, 76 }, 3.6),
    cloud({ 12, -9, 44 }, 3.4),
    cloud({ -27, -2, 80 }, 5),
    cloud({ 28, -4, 84 }, 5),
    timeline.director "drifting" {
        autoplay = true, loop = true,
        timeline.spin { "sky", duration = Lap, to = { 0, 0, -360 * 3 / 14 } },
        timeline.spin { "bigWheel", duration = Lap },
        swaying("backgroundCamera", "+position", { 1.6, 0, 0 }, 2),
        swaying("nearBalloon", "+position", { 0, 1.2, 0 }, 5),
        swaying("farBalloon", "+position", { 0, -1.6, 0 }, 4),
    },
}
