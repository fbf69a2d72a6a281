-- Scuttles across the pier. Whichever way it is turned it has a face to show, for its eyes look both ways.
local animation = require "lib.animation"
local colors = require "eras.pirates._colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"

local Shell, ShellDark = "#f5352f", "#b81f3c"

--- The pupils are painted on, or the few facets of the eyeballs would poke through them.
local eyes = s.sphere {
    at = { 0.14, 0.66, -0.02 }, radius = { 0.11, 0.12, 0.09 }, mirror = true, color = palette.white, glow = 0.6, shadeless = true, detail = 1.3,
    paint = s.sphere { at = { -0.017, -0.006, -0.06 }, radius = { 0.06, 0.068, 0.05 }, color = palette.ink },
}
local body = {
    s.sphere { at = { 0, 0.32, 0 }, radius = { 0.42, 0.21, 0.33 }, color = Shell, gloss = 0.5, glow = 0.25, paint = s.below(-0.08, colors.sand) },
    s.capsule { from = { 0.11, 0.45, 0 }, to = { 0.14, 0.6, 0 }, radius = 0.04, sides = 4, mirror = true, color = Shell },
    s.group { eyes, copies = s.around(2) },
}

local claws = s.group {
    mirror = true, color = Shell, glow = 0.25, gloss = 0.5,
    s.capsule { from = { 0.33, 0, 0 }, to = { 0.48, 0.16, 0 }, radius = 0.05, sides = 4, color = ShellDark },
    s.sweep { { 0.47, 0.16, 0, 0.08 }, { 0.56, 0.32, 0, 0.11 }, { 0.49, 0.52, 0, 0.02 }, sides = 5 },
    s.sweep { { 0.45, 0.18, 0, 0.06 }, { 0.36, 0.3, 0, 0.06 }, { 0.38, 0.44, 0, 0.02 }, sides = 5 },
}

local legs = s.sweep {
    { 0.3, 0, 0, 0.05 }, { 0.5, -0.02, 0, 0.045 }, { 0.56, -0.26, 0, 0.02 }, sides = 4, color = ShellDark,
    copies = each({ -35, 0, 35, 145, 180, 215 }, function(angle) return { turn = { 0, angle, 0 } } end),
}

local function sway(lean, stride)
    return { body = { rotation = { 0, 0, lean } }, claws = { rotation = { 0, 0, 2 * lean } }, legs = { rotation = { 0, stride, -lean } } }
end

return staging.passenger {
    size = { 1.1, 0.7, 0.7 }, settingOff = "Creature_Patter", dust = colors.sail,
    idle = animation.clip { loop = true, duration = 0.7, { 0, sway(-5, 0) }, { 0.35, sway(5, 0) } },
    moving = animation.clip { loop = true, duration = 0.16, { 0, sway(-6, -16) }, { 0.08, sway(6, 16) } },
    object "body" { staging.look(560, body), object "claws" { position = { 0, 0.32, 0 }, staging.look(220, claws) } },
    object "legs" { position = { 0, 0.26, 0 }, staging.look(240, legs) },
}
