-- A cannon that has slipped its ropes. It is low enough to jump.
local animation = require "lib.animation"
local colors = require "eras.pirates._colors"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"

local WheelRadius = 0.24

local gun = {
    s.box { at = { 0, 0.3, 0.1 }, size = { 0.78, 0.3, 0.9 }, round = 0.05, color = colors.crimson, glow = 0.2 },
    s.lathe {
        { 0, -0.55 }, { 0.24, -0.45 }, { 0.28, -0.2 }, { 0.21, 0.45 }, { 0.28, 0.48 }, { 0.28, 0.62 }, { 0, 0.62 },
        at = { 0, 0.56, 0 }, turn = { -80, 0, 0 }, sides = 10, color = colors.iron, gloss = 0.7, paint = s.above(0.46, colors.gold),
    },
    s.lathe { { 0, 0.6 }, { 0.2, 0.6 }, { 0.2, 0.64 }, { 0, 0.64 }, at = { 0, 0.56, 0 }, turn = { -80, 0, 0 }, sides = 10, color = colors.jet },
}

local function axle(name, z)
    local wheel = s.group {
        at = { 0.55, 0, 0 }, turn = { 0, 0, 90 }, mirror = true,
        s.cylinder { radius = WheelRadius, height = 0.15, sides = 8, facets = 1, color = colors.woodDark },
        s.box { size = { 0.3, 0.06, 0.09 }, color = colors.gold },
    }
    return object(name) { position = { 0, WheelRadius, z }, staging.look(150, wheel) }
end

local turning = { rotation = { { 0, { 0, 0, 0 } }, { 0.36, { -360, 0, 0 }, "Linear" } } }

return staging.passenger {
    size = { 1.1, 0.8, 1.1 }, passing = "Wood_Rattle", dust = colors.sail,
    moving = animation.clip {
        loop = true, duration = 0.36,
        tracks = { front = turning, back = turning, gun = { rotation = { { 0, { 0, 0, -4 } }, { 0.09, { 5, 0, 0 } }, { 0.18, { 0, 0, 4 } }, { 0.27, { 5, 0, 0 } } } } },
    },
    object "gun" { staging.look(380, gun) }, axle("front", -0.22), axle("back", 0.4),
}
