-- The time machine in full: a rack of working vials, a ring of lamps round its screen, and its moods.
local animation = require "lib.animation"
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"
local effects = require "lib.effects"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local signs = require "screens.hub._signs"
local timeMachine = require "lib.props.time_machine"
local vial = require "screens.rewards._vial"

local screen = timeMachine.screen
local Facing = { -90, 0, 0 }
local VialScale, VialGap, RackTop, RackZ = 0.33, 0.345, 0.24, -1.06
local Lamps = 12

local function vialX(resource)
    return (resource - 3.5) * VialGap
end

local function gauge(x, needle)
    return s.group {
        at = { x, 1.1, -0.5 }, turn = Facing,
        s.cylinder { radius = 0.115, height = 0.05, round = 0.02, color = palette.brass, gloss = 0.7 },
        s.cylinder { radius = 0.088, height = 0.056, color = palette.cream, glow = 0.5 },
        s.capsule { from = { 0, 0.06, 0 }, to = { needle, 0.06, 0.055 }, radius = 0.012, color = palette.red },
    }
end

local fittings = {
    s.box { size = { 2.28, RackTop, 0.56 }, at = { 0, RackTop / 2, RackZ + 0.11 }, round = 0.07, color = "#b02f52", gloss = 0.3 },
    s.sphere { at = { vialX(1), RackTop / 2, RackZ - 0.17 }, radius = 0.03, color = palette.brass, gloss = 0.7, copies = s.row(6, { VialGap, 0, 0 }) },
    s.box {
        size = { 2.2, 0.82, 0.2 }, at = { 0, 0.55, RackZ + 0.28 }, round = 0.08, color = palette.brass, gloss = 0.5,
        paint = s.box { size = { 2.08, 0.72, 0.3 }, at = { 0, -0.02, -0.2 }, round = 0.06, color = "#33267e", gloss = 0 },
    },
    gauge(-0.55, -0.04),
    gauge(0.55, 0.04),
}

--- Every other lamp of the ring, so that the two halves can flash in turn.
local function lamps(name, first)
    local mesh = s.mesh {
        triangles = { 400, 700 }, shading = { strength = 0 },
        each(Lamps // 2, function(index)
            local angle, radius = 2 * math.pi * (2 * index + first) / Lamps, screen.radius + 0.05
            return s.sphere { at = { radius * math.sin(angle), radius * math.cos(angle), 0 }, radius = 0.032, color = "#ffffff", glow = 1 }
        end),
    }
    return object(name) { position = { 0, 0, -0.04 }, MeshRenderer { mesh = mesh, materials = { "materials/world/solid" }, detailRange = 10 } }
end

local Lit, Unlit = "#ffffe8", "#ff5a2a"

local function flashing(seconds, tracks)
    local function between(first, second)
        return { ["MeshRenderer.tint"] = { { 0, first }, { seconds / 2, second } } }
    end
    return animation.clip {
        loop = true, duration = seconds,
        tracks = with({ evenLamps = between(Lit, Unlit), oddLamps = between(Unlit, Lit) }, tracks),
    }
end

local moods = animation.controller {
    triggers = { "Idle", "UpgradeIdle", "Upgrade" },
    any = { animation.on("Upgrade", "Upgrade"), animation.on("UpgradeIdle", "UpgradeIdle"), animation.on("Idle", "Idle") },
    { "Idle", clip = flashing(3, { cabinet = { scale = { { 0, 1 }, { 1.5, { 0.997, 1.006, 1 } } } } }) },
    { "UpgradeIdle", clip = flashing(0.6, { cabinet = { scale = { { 0, { 1.008, 0.99, 1 } }, { 0.3, { 0.992, 1.016, 1 } } } } }) },
    { "Upgrade", clip = flashing(0.14, { cabinet = { ["+rotation"] = { { 0, { 0, 0, -0.8 } }, { 0.07, { 0, 0, 0.8 } } } } }) },
}

local function square(paint)
    return draw.fill(draw.rect(0, 0, 512, 512), paint)
end

local function layer(name, depth, spec, changes)
    return copy(signs.disc(name)(with({ position = { 0, 0, -depth }, radius = screen.radius }, spec)), changes or {})
end

local function seeThrough(name, depth, order, drawing, changes)
    return layer(name, depth, { drawing = drawing, seeThrough = true }, with({ [":MeshRenderer"] = { sortingOrder = order } }, changes))
end

local function plain(fields)
    return Material(with({ shader = "shaders/unlit", keywords = { "TEXTURED" } }, fields))
end

local backdrop = signs.material(square { "#b58cff", "#6a3fe0", "#2c1f8e", radial = true }, false, true)

local function scanlines()
    return each(32, function(row) return draw.fill(draw.rect(0, row * 16 - 8, 512, 5), "#1c1f5e10") end)
end

local display = object "display" {
    position = screen.position,
    TimeMachineScreenComponent {
        textureMeshRenderer = "prize",
        videoPlayerComponent = ".",
        videoPlayer = ".",
        videoRewardMaterial = plain {},
        textureRewardMaterial = backdrop,
        screenRenderer = "surface",
        hiddenOnVideoRewardObjects = "showcase",
    },
    VideoPlayer { Loop = true },
    VideoPlayerComponent { videoPlayer = "." },
    layer("surface", 0, { material = backdrop }),
    object "showcase" {
        Animator {
            controller = animation.playing(animation.clip {
                loop = true, duration = 3,
                tracks = {
                    rays = { ["+rotation"] = { { 0, { 0, 0, 0 } }, { 3, { 0, 0, -60 }, "Linear" } } },
                    prize = { ["+rotation"] = { { 0, { 0, 0, -4 } }, { 1.5, { 0, 0, 4 } } } },
                },
            }),
        },
        seeThrough("rays", 0.004, -4, { brush.at(256, 256, 1, brush.rays(12, 300, "#ffffff38")), brush.glow(256, 256, 210, "#fff3a0") }),
        object "prize" {
            position = { 0, 0.01, -0.008 }, scale = 0.31,
            MeshRenderer {
                sortingOrder = -3,
                materials = { plain { blend = "Alpha", queue = 2900 } },
                mesh = s.mesh { s.raw { points = { { -1, -1, 0 }, { -1, 1, 0 }, { 1, 1, 0 }, { 1, -1, 0 } }, faces = { { 1, 2, 3, 4 } }, textureSize = 2, color = "#ffffff", shade = 0 } },
            },
        },
    },
    seeThrough("veil", 0.012, -2, { scanlines(), square { "#1c1f5e48", "#1c1f5e58", "#1c1f5e78", "#1c1f5eb0", radial = true } }),
    seeThrough("blink", 0.016, -1, { square "#e8f8ff" }, { [":MeshRenderer"] = { sortingOrder = -1, tint = "#ffffff00" } }),
    seeThrough("gleam", 0.02, 0, { draw.line("M84 200A184 184 0 0 1 180 88M222 74l8 -1", "#ffffff70", 20) }),
    lamps("evenLamps", 0),
    lamps("oddLamps", 1),
    effects.sparkle "sparks" { position = { 0, 0, -0.3 }, autoplay = false, scale = 0.6, order = 4 },
}

return object "machine" {
    Animator { controller = moods },
    object "squeeze" {
        object "cabinet" {
            from = timeMachine.object { fittings = fittings, triangles = { 5000, 12000 } },
            object "kestrin" { from = require "characters.kestrin.model", position = timeMachine.perch, rotation = { 0, 180, 0 }, scale = 0.58 },
            display,
        },
    },
    each(6, function(resource)
        return object("vial" .. resource) { from = vial(resource), position = { vialX(resource), RackTop, RackZ }, scale = VialScale }
    end),
    object "aura" { position = { 0, 1.6, 0.8 }, scale = 0, effects.glow "light" { scale = 0.95 }, effects.twinkle "glints" { position = { 0, 0.3, -2.2 }, shape = "Disc", aim = { 90, 0, 0 }, size = { 0.1, 0.22 } } },
    effects.confetti "confetti" { position = { 0, 2.1, -0.8 }, autoplay = false, scale = 0.5, order = 4 },
}
