-- A raccoon shoves a column over the road. It breaks into a drum for each lane: those that stay whole are hurdles.
local animation = require "lib.animation"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local raccoon = require "lib.levels.raccoon"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local track = require "lib.track"

local Radius, Roadside, Plinth = 0.36, 2.45, 0.4
--- What he stands on is higher than the bushes beside the road.
local Perch = 0.8
local Tipping, Landing = 0.4, 0.9

local function drum(length)
    return s.group {
        glow = 0.25,
        s.cylinder { at = { 0, 0.05, 0 }, radius = Radius - 0.05, height = length - 0.1, sides = 8, color = "#173f9e" },
        s.group { s.box { at = { 0, length / 2, Radius - 0.07 }, size = { 0.16, length - 0.2, 0.1 }, color = palette.lapis }, copies = s.around(8) },
        s.cylinder { radius = Radius + 0.02, height = 0.1, sides = 8, color = palette.brass, copies = { {}, { at = { 0, length - 0.1, 0 } } } },
    }
end

local function pose(tilt, x, lean, reach, wag)
    return {
        hinge = { rotation = { 0, 0, tilt }, position = { x, Plinth, 0 } },
        raccoon = { rotation = { lean, 55, 0 } }, arms = { rotation = { reach, 0, 0 } }, tail = { rotation = { 0, wag, 0 } },
    }
end

local lurk = animation.clip { loop = true, duration = 0.8, { 0, pose(0, Roadside, 0, 80, -25) }, { 0.4, pose(3, Roadside, -10, 95, 25) } }
local shove = animation.clip {
    { 0, pose(0, Roadside, 0, 80, 0) }, { 0.2, pose(-3, Roadside, 15, 60, -30) }, { Tipping, pose(12, Roadside, -28, 110, 30) },
    { Landing - 0.03, pose(90, 1.5 * track.laneWidth, 5, 170, -30), "InQuad" },
}

local function fragment(index)
    return object("fragment" .. index) {
        active = false, position = { (index - 2) * track.laneWidth, 0, 0 },
        object("whole" .. index) {
            layer = obstacle.layer,
            staging.box(1.1, obstacle.kinds.hurdle.height, 2 * Radius),
            staging.look(200, s.group { drum(1.1), at = { 0.55, Radius, 0 }, turn = { 0, 0, 90 } }),
            obstacle.contactShadow(1.1, 2 * Radius),
        },
        staging.impact("dust" .. index, palette.travertine, 0.5),
        staging.debris("chips" .. index, { palette.lapis, palette.brass }),
    }
end

local function names(prefix) return each(3, function(index) return prefix .. index end) end

local function block(x, width, height)
    return {
        s.box { at = { x, (height - 0.1) / 2, 0 }, size = { width, height - 0.1, 1.2 }, color = palette.travertine },
        s.box { at = { x, height - 0.05, 0 }, size = { width + 0.1, 0.1, 1.3 }, color = palette.lapis },
    }
end

--- It stays behind when the column has gone, so it has a foot for it, and a rim.
local plinth = s.group {
    at = { Roadside, 0, 0 },
    block(0.05, 0.9, Plinth), block(1, 1, Perch),
    s.cylinder { at = { 0, Plinth, 0 }, radius = Radius + 0.1, height = 0.06, sides = 8, color = palette.brass },
}

return object {
    PlaceablePusherRaccoon {
        column = "column", columnFragments = names "fragment", fragmentWhole = names "whole", breakSimpleTimelines = names "shatter",
        idleSimpleTimeline = "lurk", fallSimpleTimeline = "shove",
    },
    Animator {},
    object "plinth" { staging.look(90, plinth) },
    raccoon(palette.crimson, { position = { Roadside + 1, Perch, -0.1 }, scale = 1.3 }),
    object "column" {
        object "hinge" { staging.look(560, s.group { drum(1.25), copies = each(3, function(index) return { at = { 0, 1.25 * (index - 1), 0 } } end) }) },
        staging.warning {},
    },
    each(3, fragment),
    staging.phase "lurk" { { 0, staging.clip(lurk) } },
    staging.phase "shove" {
        duration = Landing,
        { 0, staging.clip(shove) }, { 0, staging.sound "Raccoon_Heave" }, { Landing - 0.1, staging.sound "Hazard_Thud" },
    },
    each(3, function(index)
        return staging.phase("shatter" .. index) { { 0, staging.effect("chips" .. index) }, { 0, staging.effect("dust" .. index) } }
    end),
}
