-- The two stone-age motorbikes. They share their joints and the rider's place, so that every move fits both.
local anatomy = require "lib.anatomy"
local effects = require "lib.effects"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local models = {}

local RearAxle, FrontAxle = { 0, 0.33, -0.52 }, { 0, 0.29, 0.72 }
local Nozzle = { 0.36, 0.72, -0.95 }

local function part(triangles, shapes)
    return MeshRenderer {
        mesh = s.mesh { triangles = triangles, s.group { gloss = 0.25, shade = 0.6, glow = 0.1, shapes } },
        materials = { "materials/world/character" },
    }
end

--- A millstone, whose studs show that it turns.
local function wheel(name, axle, width, look)
    local radius, half = axle[2] - 0.02, width / 2
    local stone = s.lathe {
        { 0, -half }, { radius, -half, 0.07 }, { radius, half, 0.07 }, { 0, half }, color = look.stone,
        paint = s.cylinder { radius = 0.62 * radius, height = 2, at = { 0, -1, 0 }, color = look.rim },
    }
    local studs = s.box { at = { 0, 0, radius - 0.01 }, size = { 0.11, 0.7 * width, 0.07 }, color = look.studs, copies = s.around(7) }
    local hub = s.capsule { from = { 0, -half, 0 }, to = { 0, half, 0 }, radius = 0.075, color = palette.bone }
    return object(name) { layer = anatomy.layer, position = axle, part({ 200, 480 }, s.group { stone, studs, hub, turn = { 0, 0, 90 } }) }
end

local function frame(look)
    return {
        s.sweep { { 0, 0.42, -0.3, 0.16 }, { 0, 0.38, 0.05, 0.2 }, { 0, 0.58, 0.36, 0.17 }, color = look.frame },
        s.sphere {
            at = { 0, 0.66, 0.22 }, radius = { 0.2, 0.16, 0.24 }, color = look.paint, gloss = 0.6,
            paint = s.box { size = { 0.09, 1, 1 }, color = look.stripe },
        },
        s.box { at = { 0, 0.53, -0.17 }, size = { 0.36, 0.13, 0.46 }, round = 0.06, color = look.seat },
        s.sweep {
            { 0, 0.6, -0.3, 0.2 }, { 0, 0.72, -0.56, 0.23 }, { 0, 0.64, -0.86, 0.17 }, thickness = 0.3, up = { 0, 1, 0 },
            color = look.paint, gloss = 0.6, paint = s.box { size = { 0.1, 3, 3 }, color = look.stripe },
        },
        s.sphere { at = { 0, 0.66, -0.95 }, radius = { 0.08, 0.05, 0.05 }, color = palette.red, glow = 1 },
        s.group {
            mirror = true, color = palette.bone,
            s.sweep { { 0.17, 0.29, 0.72, 0.04 }, { 0.13, 0.62, 0.48, 0.04 }, { 0.1, 0.86, 0.33, 0.035 }, { 0.3, 0.88, 0.13, 0.035 } },
            s.sphere { at = { 0.36, 0.88, 0.08 }, radius = { 0.05, 0.07, 0.05 } },
            s.capsule { from = { 0.1, 0.33, 0.05 }, to = { 0.33, 0.33, 0.05 }, radius = 0.04 },
            s.sweep {
                { 0.2, 0.3, -0.05, 0.04 }, { 0.31, 0.36, -0.5, 0.065 }, { 0.35, 0.54, -0.8, 0.085 }, { Nozzle[1], Nozzle[2], Nozzle[3], 0.11 },
                color = look.pipes, gloss = 0.5,
                paint = s.sphere { at = { Nozzle[1], Nozzle[2] + 0.08, Nozzle[3] - 0.08 }, radius = 0.1, color = palette.lava, glow = 1 },
            },
        },
    }
end

--- The skull of a three-horned beast, whose frill is the windscreen and whose eyes are the lamps.
local function hornedSkull(look)
    return s.group {
        at = { 0, 0.72, 0.6 }, color = palette.bone,
        s.sphere {
            at = { 0, 0.1, -0.13 }, radius = { 0.33, 0.25, 0.05 }, turn = { -32, 0, 0 }, color = look.paint, gloss = 0.5,
            paint = s.sphere { radius = { 0.24, 0.17, 0.2 }, color = look.stripe },
        },
        s.sweep { { 0, 0.02, 0, 0.19 }, { 0, -0.02, 0.22, 0.13 }, { 0, -0.07, 0.38, 0.06 } },
        s.sphere { at = { 0.12, 0.06, 0.14 }, radius = 0.06, mirror = true, color = palette.yellow, glow = 1 },
        s.sweep { { 0.11, 0.14, 0.04, 0.055 }, { 0.17, 0.25, 0.2, 0.04 }, { 0.17, 0.37, 0.3, 0.008 }, mirror = true },
        s.sweep { { 0, 0.05, 0.28, 0.045 }, { 0, 0.2, 0.36, 0.008 } },
    }
end

local function tuskedRam(look)
    return s.group {
        at = { 0, 0.72, 0.56 },
        s.sphere { radius = { 0.2, 0.18, 0.2 }, color = look.pipes, gloss = 0.6 },
        s.sphere { at = { 0, 0, 0.12 }, radius = 0.13, color = palette.red, glow = 1 },
        s.sweep { { 0.14, -0.08, 0, 0.07 }, { 0.36, -0.08, 0.26, 0.06 }, { 0.4, 0.26, 0.44, 0.01 }, mirror = true, color = palette.bone },
    }
end

--- It shows where he is from far behind.
local function pennant(look)
    return s.group {
        at = { -0.2, 0.6, -0.75 }, turn = { -8, 0, 10 },
        s.cylinder { radius = 0.02, height = 1.5, sides = 5, color = look.pipes },
        s.sphere { at = { 0, 1.53, 0 }, radius = 0.06, color = look.pipes },
        s.extrusion { { 0, 1.48 }, { -0.66, 1.27 }, { 0, 1.04 }, depth = 0.03, turn = { 0, -25, 0 }, color = palette.red, glow = 0.4 },
        s.sphere { at = { -0.18, 1.26, -0.085 }, radius = { 0.09, 0.09, 0.05 }, color = palette.bone, glow = 0.4 },
    }
end

local function exhaust(side, look)
    return object(side < 0 and "leftPipe" or "rightPipe") {
        position = { side * Nozzle[1], Nozzle[2] + 0.06, Nozzle[3] - 0.06 }, rotation = { -62, 0, 0 },
        effects.particles "smoke" {
            loops = true, perSecond = 11, sprites = { "puff_small" }, colors = look.smoke, spread = 14, radius = 0.02,
            speed = { 1.6, 2.4 }, seconds = { 0.22, 0.34 }, size = { 0.22, 0.32 }, angle = { 0, 360 },
            sizeOverLife = { { 0, 0.4 }, { 0.5, 1 }, { 1, 0 } },
        },
        effects.particles(side < 0 and "leftFlame" or "rightFlame") {
            active = false, loops = true, perSecond = 60, sprites = { "puff_small" }, spread = 6, radius = 0.02,
            speed = { 4, 6 }, seconds = { 0.12, 0.2 }, size = { 0.3, 0.42 }, angle = { 0, 360 }, order = 1,
            colorOverLife = { { 0, "#fff7b0" }, { 0.35, palette.yellow }, { 1, palette.lava } },
            sizeOverLife = { { 0, 0.6 }, { 0.3, 1 }, { 1, 0.1 } },
        },
    }
end

local function rig(look, ornaments)
    return object {
        Animator {},
        AnimatorStateDrivenTimelinesProxy {},
        AnimatorStateDrivenSimpleTimelinesProxy {},
        VehicleArmatureComponent {},
        VehicleRig {
            animator = ".", vehicleArmatureComponent = ".",
            animatorStateDrivenTimelinesProxy = ".", animatorStateDrivenSimpleTimelinesProxy = ".",
        },
        object "c_root_00_uJnt" {
            layer = anatomy.layer,
            part({ 900, 2600 }, { frame(look), ornaments }),
            wheel("rearWheel", RearAxle, 0.38, look),
            wheel("frontWheel", FrontAxle, 0.22, look),
            exhaust(-1, look),
            exhaust(1, look),
        },
    }
end

function models.player()
    local look = {
        paint = palette.teal, stripe = palette.yellow, frame = palette.barkDark, seat = palette.leatherDark, pipes = palette.bone,
        stone = "#77709a", rim = palette.stone, studs = "#4f4870", smoke = { "#ffffffd0", "#fff1d6d0" },
    }
    return rig(look, hornedSkull(look))
end

function models.gorvo()
    local look = {
        paint = palette.crimson, stripe = palette.brass, frame = palette.tar, seat = palette.tar, pipes = palette.brass,
        stone = "#3d2c57", rim = palette.lava, studs = palette.steel, smoke = { "#6b4fb0e0", "#4a3a70e0" },
    }
    return rig(look, { tuskedRam(look), pennant(look) })
end

return models
