-- The legs of giants whose bodies are lost in the sky. They are one lane wide until they are scaled.
local animation = require "lib.animation"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"

local Skin, Stripe = "#8a63e8", "#5b3fc0"
--- It comes from `Sky`, and goes to `Away`, which is out of sight even for whoever flies. At full speed, the camera is there
--- a third of a second after the runner.
local Sky, Away, Landing, Lifting = 20, 36, 0.45, 0.5

local leg = s.group {
    whole = true,
    s.lathe {
        { 0, 0 }, { 0.56, 0 }, { 0.6, 0.2 }, { 0.5, 0.55 }, { 0.37, 0.95 }, { 0.36, 1.5 }, { 0.44, 2.5 }, { 0.52, 3.1 }, { 0.47, 3.7 },
        { 0.66, 6 }, { 1.1, 11 }, { 2, 24 }, { 2.6, 50 }, sides = 10, color = Skin, glow = 0.2, shade = 0.5,
        paint = { s.below(0.12, Stripe), s.stripes { Stripe, Skin, from = { 0, 1.3, 0 }, step = { 0.2, 0.55, 0.15 }, count = 10 } },
    },
    s.sphere {
        radius = { 0.17, 0.2, 0.14 }, color = palette.bone, glow = 0.4, gloss = 0.5, detail = 2,
        copies = each({ -42, 0, 42 }, function(angle)
            return { at = { 0.53 * math.sin(math.rad(angle)), 0.17, -0.53 * math.cos(math.rad(angle)) }, turn = { 15, -angle, 0 } }
        end),
    },
}

local stamp = animation.clip {
    tracks = {
        leg = {
            ["position.y"] = { { 0, Sky }, { Landing, 0, "InQuad" } },
            scale = { { Landing, 1 }, { Landing + 0.07, { 1.22, 0.85, 1.22 } }, { Landing + 0.35, 1, "OutBack" } },
        },
        warning = { active = { { 0, true }, { Landing, false } } },
    },
}
local lift = animation.clip {
    tracks = {
        leg = { ["position.y"] = { { 0, 0 }, { Lifting, Away, "InQuad" } } },
        shadow = { ["+scale"] = { { 0, 1 }, { 0.4 * Lifting, 0 } } },
        warning = { active = { { 0, false } } },
    },
}

local standing = Material { shader = "shaders/lit", colors = { _Color = "#70ffd0" }, floats = { _Gloss = 0.05, _Rim = 0.2 } }

local foot = object {
    PlaceableDinoFoot {
        meshRoot = "foot", legMesh = "leg", showSimpleTimeline = "stamp", hideSimpleTimeline = "lift",
        normalLegMaterial = "materials/world/solid", staticLegMaterial = standing,
    },
    staging.animator { Stamp = stamp, Lift = lift },
    obstacle.contactShadow(1.1, 1.1),
    staging.warning { scale = 0.8 },
    object "foot" { object "leg" { layer = obstacle.layer, staging.box(1.1, 4, 1.1), staging.look(900, { leg }) } },
    staging.impact("dust", palette.cream, 0.8),
    staging.phase "stamp" {
        { 0, staging.trigger "Stamp" }, { 0, staging.show "foot" }, { 0, staging.sound "Hazard_Drop" },
        { Landing, staging.call("..:PlaceableDinoFoot", "OnFootDown") }, { Landing, staging.effect "dust" }, { Landing, staging.sound "Hazard_Thud" },
    },
    staging.phase "lift" { { 0, staging.trigger "Lift" }, { Lifting, staging.hide "foot" } },
}

return assets {
    dino_foot = foot,
    dino_leg = copy(foot, { [":PlaceableDinoFoot"] = { normalLegMaterial = standing }, ["/warning"] = { active = false } }),
}
