-- A vat at the roadside. The raccoon in it pops up and whirls two bunches of grapes over the nearest lane, where the
-- juice has already made its mark.
local palette = require "lib.world_palette"
local raccoon = require "lib.levels.raccoon"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

local Grape, Juice = "#8a2be2", "#b23cd6"
local Rim, Reach, Down, Up = 0.95, 1.35, -0.75, 0.55
local Whirling = 4
--- Where he holds the lid: just over the tips of his ears.
local Overhead = 2.42

local vat = s.group {
    whole = true,
    -- It stands across the kerb, which ends at this slab.
    s.box { at = { 0, 0.09, 0 }, size = { 1.3, 0.18, 1.3 }, color = palette.travertine },
    s.lathe {
        { 0, 0 }, { 0.55, 0 }, { 0.68, 0.45 }, { 0.62, Rim }, { 0.54, Rim }, { 0, Rim - 0.1 }, sides = 10, facets = 0.5, color = palette.bark, glow = 0.2,
        paint = { s.above(0.15, palette.brass), s.above(0.25, palette.bark), s.above(0.68, palette.brass), s.above(0.78, palette.bark) },
    },
}

--- On the lane to the right of the vat, clear of its slab and of the next lane: { x, z, half its width, half its length }.
local Splash = {
    { 1.2, 0, 0.53, 0.8 }, { 1.44, 0.8, 0.29, 0.45 }, { 0.97, 0.72, 0.28, 0.42 }, { 1.06, -0.82, 0.35, 0.52 },
    { 1.2, 1.65, 0.17, 0.28 }, { 1.47, -1.45, 0.2, 0.34 },
}

local stains = s.byLevel(function(level)
    return s.group {
        color = Juice, glow = 0.6, shadeless = true,
        each(Splash, function(stain)
            local x, z, width, length = table.unpack(stain)
            return s.lathe { { 1, 0.025 }, { 0, 0.025 }, at = { x, 0, z }, scale = { width, 1, length }, sides = 4 + 3 * level }
        end),
    }
end)

local function grapes(radius)
    return s.group {
        color = Grape, gloss = 0.6, glow = 0.35,
        s.sphere { at = { 0, radius, 0 }, radius = radius }, s.group { s.sphere { at = { 0, 0, 1.3 * radius }, radius = radius }, copies = s.around(5) },
    }
end

--- The stalks grow out of the grapes on the lid, which he holds over his head, and hang down past its rim.
local flail = s.group {
    mirror = true,
    s.sweep { { 0, 1.25, 0, 0.05 }, { 0.7, 1.4, 0, 0.05 }, { 1.2, 0.95, 0, 0.05 }, { Reach, 0.1, 0, 0.05 }, sides = 4, color = palette.leafDark },
    s.group { grapes(0.16), at = { Reach, 0, 0 }, turn = { 0, 0, -90 } },
}

--- Everything that shows whether the barrel is open, from one state to another.
local function lift(from, to)
    local function cue(target, field, shut, open)
        return timeline.change { target, field, from = from and open or shut, to = to and open or shut, duration = 0.3, ease = "OutBack" }
    end
    return { cue("lodger", "position.y", Down, Up), cue("lodger", "scale", 0.7, 1.1), cue("flail", "scale", 0, 1), cue("lid", "position.y", Rim, Overhead) }
end

local function rocking() return timeline.wobble { "lid", by = { 0, 0, 9 }, duration = 0.7 } end

return object {
    layer = GameLayers.PlayerTriggers,
    PlaceableGrapeBarrel {
        closedIdleTimeline = "shut", openTimeline = "popUp", openIdleTimeline = "lookOut", closeTimeline = "duck", splashTimeline = "splash",
    },
    PlaceableReversible { rotateInsteadOfFlip = true, objectToRotate = "stains" },
    BoxCollider { center = { 0, 1.2, 0 }, size = { 3.2, 2.4, 1.4 }, isTrigger = true },
    object "vat" { staging.look(480, { vat }) },
    object "stains" { staging.look(80, stains) },
    object "lid" { staging.look(240, { s.cylinder { radius = 0.6, height = 0.08, sides = 10, color = palette.barkDark }, s.group { grapes(0.17), at = { 0, 0.2, 0 } } }) },
    object "lodger" { raccoon(palette.white, { hands = "Up" }), object "flail" { position = { 0, 0.6, 0 }, staging.look(420, flail) } },
    staging.debris("juice", { Grape, Juice }, { burst = 36, sprites = { "dot" }, facing = "Camera", box = { 3, 0.5, 3 }, size = { 0.3, 0.6 }, position = { 0, 1, 1.5 } }),
    timeline.director "shut" { loop = true, duration = 1, lift(false, false), rocking() },
    timeline.director "lookOut" { loop = true, lift(true, true), timeline.wobble { "tail", by = { 0, 40, 0 }, duration = 0.8 } },
    timeline.director "popUp" {
        lift(false, true), timeline.sound "Raccoon_Snicker",
        timeline.change { "flail", "rotation", from = { 0, 0, 0 }, to = { 0, 1800, 0 }, duration = Whirling, ease = "Linear" },
        timeline.wobble { "raccoon", by = { 0, 30, 6 }, swings = 12, duration = Whirling },
    },
    timeline.director "duck" { lift(true, false), timeline.sound "Doll_Hop" },
    timeline.director "splash" { timeline.sound "Grape_Splat", timeline.particles { "juice", duration = 0.8 } },
}
