-- Gorvo's ship: once for the cut scene, and once for the battle. Both are seen from astern and to starboard.
local captain = require "./_captain"
local cargo = require "../props/_cargo"
local colors = require "../_colors"
local effects = require "lib.effects"
local gunnery = require "./_gunnery"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local ships = require "../props/_ships"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

local Size = 0.72
local Afloat = { 0, -0.35, 0 }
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

--- What rolls on the waves, with Gorvo's place on the cabin's roof.
local function hull(parts)
    return object "hull" {
        position = Afloat,
        MeshRenderer { mesh = "@" .. cookedPath .. "/model", materials = { "materials/world/solid" } },
        object "quarterdeck" { position = { 0.2, 4.88 * Size, -6.3 * Size }, scale = 2.1 },
        parts,
    }
end

local function emit(effect, time) return timeline.signal { effect .. ":ParticleSystem", "Play", at = time or 0.02 } end
local function acts(clip, duration) return timeline.play { false, clip, name = "Gorvo Animation", duration = duration } end
local function target(name, position) return object(name) { position = position } end

local Fire = { palette.yellow, palette.coral, palette.white, palette.lava }
local Muzzle = { 2.5, 2.6, -2.8 }
local Thrown = { position = { 0, 2.5, -3 }, spread = 42, speed = { 10, 20 }, seconds = { 1.1, 1.6 } }
local Wound = { 1.3, 2.2, -4.6 }

--- The fire reaches the powder at `Blast`. Meanwhile the run turns the ship away to port; the hull slides back, to stay in the picture.
local Blast, Sunk, Gone = captain.blast, 2.6, 4.2

local sinking = timeline.director "sinking" {
    duration = Gone, acts(captain.blownAway),
    emit "blast", emit "splinters", timeline.sound "Ship_Hit",
    emit("magazine", Blast), emit("wreckage", Blast), emit("loot", Blast), timeline.sound { "Ship_Explosion", at = Blast },
    timeline.sound { "Gorvo_Overboard", at = Blast + 0.1 },
    emit("plunge", Blast + 0.7), timeline.sound { "Cannon_Ball_Splash", at = Blast + 0.7 },
    timeline.animate { "hull", "rotation", {
        { 0, { 0, 0, 0 } }, { 0.14, { 4, 0, 14 }, "OutCubic" }, { Blast, { -2, 0, -6 } }, { Blast + 0.2, { 16, 6, 8 }, "OutCubic" },
        { Blast + 1, { 48, 20, -6 } }, { Sunk, { 78, 40, 6 } },
    } },
    timeline.animate { "hull", "position", {
        { 0, Afloat }, { Blast, { 0.4, -0.35, 0.5 } }, { Blast + 0.2, { 1, 0.9, 1.2 }, "OutCubic" }, { Blast + 1, { 4.5, -0.6, 2.5 }, "Linear" },
        { Sunk, { 12, -9, 0 }, "InQuad" },
    } },
}

return assets {
    model = model,

    obs_Pirates_Gorvoship_Intro = object {
        PlaceableGorvoShipIntro { gorvoShipIntroAnimator = ".", gorvoAnchor = "quarterdeck" },
        PlaceableObstacleBehaviour { isIndistructible = true },
        Animator {},
        hull {},
    },

    obs_Pirates_Gorvoship = object {
        PlaceableGorvoShip {
            shipRightCannon = "muzzle", hitTargets = { "transom", "quarter", "cabin" }, gorvoHook = "quarterdeck",
            gorvoShootTimeline = "gorvoFires", gorvoSailTimeline = "gorvoGloats", gorvoImpactTimeline = "gorvoIsStruck",
            shipSailTimeline = "sailing", shipImpactTimeline = "reeling", sinkTimeline = "sinking",
        },
        PlaceableObstacleBehaviour { isIndistructible = true },
        hull {
            target("muzzle", Muzzle), target("transom", { 0.6, 1.8, -5 }), target("quarter", { 1.5, 1.7, -3.8 }), target("cabin", { 1.2, 2.8, -4.6 }),
            effects.puff "gunSmoke" { autoplay = false, position = Muzzle, colors = { palette.white, palette.yellow }, scale = 1.5 },
            effects.puff "blast" { autoplay = false, position = Wound, burst = 18, colors = Fire, scale = 2.4 },
            staging.debris("splinters", { colors.wood, Plum, colors.gold }, { position = Wound, burst = 20, size = { 0.4, 0.8 }, speed = { 7, 12 } }),
            effects.puff "magazine" { autoplay = false, position = { 0, 2.5, -3 }, burst = 26, colors = Fire, scale = 4.6, seconds = { 0.5, 0.9 } },
        },
        staging.debris("wreckage", { colors.wood, colors.woodDark, Plum, colors.crimson }, with(Thrown, { burst = 30, size = { 0.7, 1.4 } })),
        staging.debris("loot", { palette.yellow, "#fff3a8" }, with(Thrown, { burst = 24, sprites = { "star", "twinkle" }, facing = "Camera", size = { 0.7, 1.2 } })),
        object "overBow" { position = { 3, 0, 3 }, scale = 2.6, gunnery.spout "plunge" },
        wake(-1), wake(1),

        timeline.director "sailing" {
            loop = true, duration = 2.4,
            timeline.animate { "hull", "position", { { 0, Afloat }, { 1.2, { 0, -0.2, 0 } }, { 2.4, Afloat } } },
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
        sinking,
    },
}
