local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local wardrobe = require "lib.wardrobe"

local Hide, HideDark, Belly, Spike = "#5fd13f", "#2ba345", "#fff0a0", "#ff9526"

--- A soft spike that stands along y.
local function spike(at, pitch, size)
    return s.lathe {
        { 0.62, -0.3, 0 }, { 0.45, 0.4 }, { 0, 1.05 }, curved = true,
        at = at, turn = { pitch, 0, 0 }, scale = { 0.8 * size, size, size }, color = Spike, shade = 0.5, detail = 0.8,
    }
end

local function spot(x, y, z, radius)
    return s.sphere { at = { x, y, z }, radius = radius, color = HideDark, mirror = true }
end

local hood = wardrobe.cap {
    color = Hide, rim = HideDark, radius = { 0.39, 0.325, 0.325 }, tilt = 70, edge = -0.28, hollow = 0.4,
    paint = {
        spot(0.45, 0.88, 0.1, 0.16), spot(0.42, 0.78, -0.45, 0.11),
        s.sphere { at = { 0, -0.4, 0 }, radius = 0.9, color = HideDark },
    },
    each({ 72, 36, 0, -36 }, function(pitch)
        return spike({ 0, math.cos(math.rad(pitch)), math.sin(math.rad(pitch)) }, pitch, 0.42 + pitch / 600)
    end),
    s.group {
        color = palette.white, shade = 0.2, whole = true,
        each({ -62, -40, 0, 40, 62 }, function(yaw)
            local tooth = s.cylinder { radius = 0.11, top = 0, height = 0.24, sides = 6 }
            return s.group { s.with(tooth, { at = { 0, -0.33, 0.92 }, turn = { -160, 0, 0 } }), turn = { 0, yaw, 0 } }
        end),
    },
    s.sphere {
        at = { 0.3, -0.02, 1.02 }, turn = { 62, 0, 0 }, radius = { 0.16, 0.19, 0.19 }, color = palette.white, mirror = true,
        detail = 1.5, shade = 0.3, paint = s.sphere { at = { -0.01, 0.03, 0.18 }, radius = 0.1, color = palette.ink },
    },
}

local tail = s.group {
    s.sweep {
        { 0, 0.37, -0.06, 0.135 }, { 0, 0.29, -0.3, 0.115 }, { 0, 0.31, -0.52, 0.07 }, { 0, 0.41, -0.7, 0.016 }, color = Hide,
    },
    spike({ 0, 0.42, -0.28 }, -12, 0.11), spike({ 0, 0.38, -0.43 }, 0, 0.095), spike({ 0, 0.38, -0.56 }, 20, 0.07),
}

local claws = s.capsule {
    from = { 0.073, 0.035, 0.14 }, to = { 0.073, 0.022, 0.195 }, radius = { 0.022, 0.005 }, copies = s.row(3, { 0.042, 0, 0 }),
    sides = 5,
}

return anatomy.body {
    anatomy.torso { color = Hide, girth = 1.12, paint = anatomy.belly(Belly, 1.12) },
    anatomy.arms { color = Hide, hand = colors.frill },
    anatomy.legs { color = Hide, foot = HideDark, sole = Belly, thickness = 1.12 },
    s.group { claws, whole = true, color = palette.white, joint = "RightFoot", mirror = true },
    spike({ 0, 0.57, -0.135 }, -68, 0.1),
    anatomy.tail(tail),
    hood,
}
