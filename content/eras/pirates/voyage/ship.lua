-- Gorvo's ship: once for the cut scene, and once for the battle. Both are seen from astern and to starboard.
local captain = require "./_captain"
local cargo = require "../props/_cargo"
local colors = require "../_colors"
local effects = require "lib.effects"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local ships = require "../props/_ships"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

local Size = 0.72
local Plum = "#5a2d91"

local model = s.mesh {
    triangles = { 2200, 3600 },
    s.group {
        scale = Size,
        ships.galleon { paint = Plum, cloths = { colors.crimson, colors.jet } },
        s.group { cargo.jollyRoger(), at = { 0, 10.5, -0.9 }, scale = 2.4 },
        s.group { cargo.jollyRoger(), at = { 0, 1.4, -7.2 }, scale = 1.7 },
        s.sphere { at = { 1.9, 5.2, -7.2 }, radius = { 0.26, 0.36, 0.26 }, mirror = true, color = colors.lamp, glow = 1 },
        s.group { cargo.cannon(), at = { 1.7, 2.4, -3 }, turn = { 0, -65, 0 }, scale = 1.7 },
    },
}

local function wake(side)
    return effects.particles(side < 0 and "portWake" or "starboardWake") {
        loops = true, perSecond = 22, position = { 1.7 * side, 0.1, 1.5 }, aim = { -80, -7 * side, 0 }, spread = 6, radius = 0.2,
        sprites = { "puff", "puff_small" }, colors = { palette.foam }, speed = { 9, 13 }, gravity = { 0, -5, 0 }, seconds = { 0.7, 0.9 },
        size = { 0.8, 1.3 }, angle = { 0, 360 }, sizeOverLife = { { 0, 0.4 }, { 0.4, 1 }, { 1, 0 } },
    }
end

local function foam(y)
    return object "foam" { position = { 0, y, 0 }, MeshRenderer { mesh = "@" .. cookedPath .. "/surf", materials = { "materials/world/solid" } } }
end

--- What rolls on the waves, with Gorvo's place on the cabin's roof.
local function hull(parts)
    return object "hull" {
        position = { 0, -0.35, 0 },
        MeshRenderer { mesh = "@" .. cookedPath .. "/model", materials = { "materials/world/solid" } },
        object "quarterdeck" { position = { 0.2, 4.88 * Size, -6.3 * Size }, scale = 2.1 },
        parts,
    }
end

local function emit(effect) return timeline.signal { effect .. ":ParticleSystem", "Play", at = 0.02 } end
local function acts(clip, duration) return timeline.play { false, clip, name = "Gorvo Animation", duration = duration } end
local function target(name, position) return object(name) { position = position } end

local Fire = { palette.yellow, palette.coral, palette.white, palette.lava }
local Muzzle = { 2.5, 2.6, -2.8 }
local Wound = { 1.3, 2.2, -4.6 }

return assets {
    model = model,
    surf = s.mesh { triangles = { 40, 40 }, ships.foam(Size, Size, 0.5) },

    obs_Pirates_Gorvoship_Intro = object {
        PlaceableGorvoShipIntro { gorvoShipIntroAnimator = ".", gorvoAnchor = "quarterdeck" },
        PlaceableObstacleBehaviour { isIndistructible = true },
        Animator {},
        hull {}, foam(-0.2),
    },

    obs_Pirates_Gorvoship = object {
        PlaceableGorvoShip {
            shipRightCannon = "muzzle", hitTargets = { "transom", "quarter", "cabin" }, gorvoHook = "quarterdeck",
            gorvoShootTimeline = "gorvoFires", gorvoSailTimeline = "gorvoGloats", gorvoImpactTimeline = "gorvoIsStruck",
            shipSailTimeline = "sailing", shipImpactTimeline = "reeling",
        },
        PlaceableObstacleBehaviour { isIndistructible = true },
        hull {
            target("muzzle", Muzzle), target("transom", { 0.6, 1.8, -5 }), target("quarter", { 1.5, 1.7, -3.8 }), target("cabin", { 1.2, 2.8, -4.6 }),
            effects.puff "gunSmoke" { autoplay = false, position = Muzzle, colors = { palette.white, palette.yellow }, scale = 1.5 },
            effects.puff "blast" { autoplay = false, position = Wound, burst = 18, colors = Fire, scale = 2.4 },
            staging.debris("splinters", { colors.wood, Plum, colors.gold }, { position = Wound, burst = 20, size = { 0.4, 0.8 }, speed = { 7, 12 } }),
        },
        wake(-1), wake(1), foam(-0.2),

        timeline.director "sailing" {
            loop = true, duration = 2.4,
            timeline.animate { "hull", "rotation", { { 0, { 0, 0, 0 } }, { 0.6, { -4, 0, 5 } }, { 1.2, { 0, 0, 0 } }, { 1.8, { 3, 0, -5 } }, { 2.4, { 0, 0, 0 } } } },
        },
        timeline.director "reeling" {
            emit "blast", emit "splinters", timeline.sound "Ship_Hit",
            timeline.animate { "hull", "rotation", { { 0, { 0, 0, 0 } }, { 0.16, { 6, 0, 16 }, "OutCubic" }, { 0.5, { -3, 0, -9 } }, { 0.8, { 0, 0, 4 } }, { 1, { 0, 0, 0 } } } },
        },
        timeline.director "hail" { autoplay = true, timeline.sound { "Gorvo_Taunt", at = 0.2 } },
        timeline.director "gorvoGloats" { loop = true, acts(captain.gloat, 0.32) },
        timeline.director "gorvoFires" { acts(captain.fire), emit "gunSmoke", timeline.sound "Ship_Cannon" },
        timeline.director "gorvoIsStruck" { acts(captain.struck) },
    },
}
