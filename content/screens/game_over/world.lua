-- Between two runs: an island in the evening sky, and a portal that is open on the next run's era.
local animation = require "lib.animation"
local draw = require "lib.drawing"
local effects = require "lib.effects"
local island = require "./_island"
local layout = require "./_layout"
local s = require "lib.shapes"
local signs = require "screens.hub._signs"
local stagecraft = require "lib.stagecraft"
local timeline = require "lib.timeline"

local Eras = 3
local Leap, Through, End = 0.45, 0.9, 1.25
local portal, camera = layout.portal, layout.camera

local function model(name, position, triangles, shapes)
    local mesh = s.mesh { triangles = { triangles // 3, triangles }, shading = { reach = 0.5 }, shapes }
    return object(name) { position = position, MeshRenderer { mesh = mesh, materials = { "materials/world/solid" }, detailRange = 20 } }
end

--- Leaning forwards, it shows its turf.
local function islet(name, position, triangles, shapes)
    return model(name, position, triangles, s.group { shapes, turn = { -16, 0, 0 } })
end

local function cloud(name, position, scale)
    return model(name, position, 700, s.group { stagecraft.cloud "#ffe4f4", scale = scale })
end

local function sunburst()
    local Rays = 12
    return each(Rays, function(ray)
        local wedge = ('<path d="M256 256L226 0H286Z" transform="rotate(%s 256 256)"/>'):format(360 * ray / Rays)
        return ('<g fill="#ffffff" opacity="0.09">%s</g>'):format(wedge)
    end)
end

local Lap = 24

local function drifting(height, times)
    return { ["+position"] = each(2 * times + 1, function(key) return { Lap * (key - 1) / (2 * times), { 0, key % 2 * height, 0 }, "InOutSine" } end) }
end

local drift = animation.clip {
    loop = true, duration = Lap,
    tracks = {
        rays = { ["+rotation"] = { { 0, { 0, 0, 0 } }, { Lap, { 0, 0, -90 }, "Linear" } } },
        islet1 = drifting(0.35, 4), islet2 = drifting(-0.4, 3), cloud1 = drifting(0.3, 2), cloud2 = drifting(-0.3, 3),
    },
}

local goSequence = timeline.director "goSequence" {
    duration = End,
    timeline.sound "Hub_Go",
    timeline.shader { false, "_Emission", name = "HeadFresnelTrack", clipName = "ColorLerp", to = "#ffffff", at = Through, duration = 0.3 },
    timeline.control { "flying", duration = End },
    timeline.control { "splash", at = Through, duration = End - Through },
    timeline.change { "spawn", "+rotation", from = { 0, 0, 0 }, to = { 0, 180, 0 }, duration = 0.35 },
    timeline.animate { "spawn", "position", {
        { Leap, layout.hero }, { Leap + 0.25, { 0, portal[2] - 0.6, 0.2 }, "OutQuad" }, { Through + 0.1, { 0, portal[2], portal[3] - 0.2 }, "Linear" },
    } },
    timeline.animate { "spawn", "+scale", { { Leap + 0.15, 1 }, { Through + 0.1, 0, "InQuad" } } },
    timeline.change { "shot", "position", from = camera.position, to = { 0, portal[2], portal[3] - 3.2 }, at = 0.15, duration = End - 0.15, ease = "InCubic" },
    timeline.change { "shot", "rotation", from = camera.rotation, to = { 0, 0, 0 }, at = 0.15, duration = End - 0.15, ease = "InCubic" },
    timeline.show { "whiteOut", at = End - 0.25 },
    timeline.change { "whiteOut", "MeshRenderer.tint", from = "#ffffff00", to = "#ffffffff", at = End - 0.25, duration = 0.22, ease = "InQuad" },
}

return object {
    GameOverStateWorldView {
        directionalLight = "sun",
        spawnPoint = "spawn",
        goSequenceDirector = "goSequence",
        portalPreviewParent = "opening",
        eraFlyingObjectMeshes = each(Eras, function(level) return "screens/hub/eras/flying" .. level end),
        flyingObjectRenderer = "flying",
        portalConfig = "screens/hub/eras/portals",
    },
    StateTransitionComponent { transitionsOut = { { stateName = "RunnerStateController", timelineEntry = { transition = "goSequence" } } } },

    object "sun" { Light {} },
    object "shot" {
        position = camera.position, rotation = camera.rotation,
        stagecraft.shot(camera.fieldOfView),
        copy(signs.disc "whiteOut" { position = { 0, 0, 0.5 }, radius = 1, drawing = draw.fill(draw.rect(0, 0, 512, 512), "#ffffff"), seeThrough = true, soft = true }, {
            active = false,
            [":MeshRenderer"] = { sortingOrder = 10 },
        }),
    },

    object "sky" {
        Animator { controller = animation.playing(drift) },
        signs.disc "dusk" {
            position = { 0, -2, 20 }, radius = 30, soft = true,
            drawing = draw.fill(draw.rect(0, 0, 512, 512), { "#231868", "#231868", "#2f2388", "#6a3fd0", "#ff8fb8", "#ffc890", "#ff9cb8", "#8f5fe0", "#8f5fe0" }),
        },
        signs.disc "rays" { position = { 0, 0.2, 19 }, radius = 30, drawing = sunburst(), seeThrough = true },
        effects.particles "stars" {
            position = { 0, 5, 15 }, loops = true, headStart = 3, perSecond = 14, seconds = { 1.5, 3 }, shape = "Box", box = { 14, 12, 1 }, speed = 0,
            sprites = { "twinkle" }, colors = { "#ffffff", "#fff3a0" }, size = { 0.25, 0.7 }, sizeOverLife = { { 0, 0 }, { 0.4, 1 }, { 1, 0 } },
        },
        islet("islet1", { -3.7, 3.9, 9 }, 1200, island.small[1]),
        islet("islet2", { 4.1, 3.2, 11 }, 1800, island.small[2]),
        cloud("cloud1", { -4.2, -0.9, 8 }, 1.3),
        cloud("cloud2", { 4.9, -2.9, 9 }, 1.5),
        cloud("cloud3", { -2.2, -4.2, 2 }, 1.5),
        cloud("cloud4", { 2.6, -4.6, 3 }, 1.7),
        cloud("cloud5", { 0.1, -2.75, -1.2 }, 0.85),
    },
    model("island", { 0, 0, 0 }, 26000, island.main),
    object "opening" {
        position = portal, scale = layout.portalScale,
        signs.disc "glow" { position = { 0, 0, 0.05 }, radius = require("screens.hub._layout").portalOpening, drawing = draw.fill(draw.rect(0, 0, 512, 512), "#b8fbff"), soft = true },
    },
    object "spawn" { position = layout.hero, rotation = { 0, 180, 0 }, scale = layout.heroScale },

    effects.particles "flying" {
        position = { portal[1], portal[2], portal[3] - 1.2 }, autoplay = false, duration = 0.9, perSecond = 26, seconds = 0.6,
        shape = "Disc", aim = { 90, 0, 0 }, radius = { 2.8, 3.4 }, speed = -5, facing = "Tumbling", spin = { 200, 500 }, size = { 0.8, 1.2 },
        mesh = "screens/hub/eras/flying1", material = "materials/world/solid", sizeOverLife = { { 0, 0 }, { 0.2, 1 }, { 0.7, 0.8 }, { 1, 0 } },
    },
    effects.sparkle "splash" { position = { portal[1], portal[2] - 0.2, portal[3] - 0.5 }, scale = 1.8, autoplay = false },
    goSequence,
}
