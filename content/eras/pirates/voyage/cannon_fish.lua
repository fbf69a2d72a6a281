-- A puffer that spits a cannon ball down its lane, and the raft of kegs that such a ball smashes.
local cargo = require "../props/_cargo"
local colors = require "../_colors"
local effects = require "lib.effects"
local gunnery = require "./_gunnery"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

local Skin, Fin = "#ff7a2e", "#c22f7a"
local BallRadius = 0.45
local Muzzle = { 0, BallRadius, -1.3 }
local Spit = 0.5

local function emit(effect, time) return timeline.signal { effect .. ":ParticleSystem", "Play", at = time } end

local puffer = s.group {
    glow = 0.3, gloss = 0.4,
    s.sphere { at = { 0, 0.8, 0.15 }, radius = { 0.72, 0.9, 0.85 }, color = Skin, detail = 2, paint = s.below(-0.3, palette.cream) },
    s.group {
        at = { 0, 0.55, -0.45 }, turn = { -90, 0, 0 },
        s.lathe {
            { 0.4, 0 }, { 0.34, 0.4 }, { 0.47, 0.44 }, { 0.47, 0.62 }, { 0.33, 0.62 }, sides = 10,
            color = colors.iron, paint = s.above(0.42, colors.gold),
        },
        s.lathe { { 0.33, 0.62 }, { 0, 0.63 }, sides = 10, color = colors.jet, glow = 0 },
    },
    staging.eyes({ 0.3, 1.28, -0.46 }, 0.22, Fin),
    s.extrusion { { 0.6, 0.6 }, { 1.1, 0.45 }, { 1.15, 1.1 }, { 0.6, 0.9 }, depth = 0.08, color = Fin, mirror = true },
    s.lathe {
        { 0.14, 0.75 }, { 0, 1.3 }, sides = 4, color = Fin,
        copies = each(5, function(index) return { at = { 0, 0.85, 0.15 }, turn = { 0, 0, 24 * (index - 3) } } end),
    },
}

local kegs = s.group {
    s.box { at = { 0, -0.05, 0 }, size = { 1.15, 0.3, 1.1 }, color = colors.woodDark },
    s.group { cargo.barrel(colors.crimson), at = { 0, 0.1, 0 }, scale = { 1.25, 1.1, 1.25 } },
    s.group { cargo.barrel(), at = { 0, 1.2, 0 }, turn = { 0, 30, 5 }, scale = 0.95 },
    s.group { cargo.jollyRoger(), at = { 0, 0.66, -0.56 }, scale = 0.6 },
}

local pillar = obstacle.kinds.pillar
local function body() return staging.box(1.1, pillar.height, pillar.depth) end

return assets {
    puffer = object {
        layer = obstacle.layer,
        PlaceableCannonFish { cannonBallSpawn = "muzzle", shootTimeline = "spit" },
        PlaceableSoundAtDistance {},
        body(),
        object "fish" { staging.look(900, puffer) },
        object "muzzle" { position = Muzzle },
        effects.puff "smoke" { autoplay = false, position = Muzzle, colors = { palette.white, palette.yellow }, scale = 1.3 },
        timeline.director "spit" {
            timeline.sound { "Cannon_Fish_Spit", at = 0.01 }, emit("smoke", Spit),
            timeline.animate { "fish", "scale", { { 0, 1 }, { Spit - 0.05, { 1.4, 1.45, 1.2 }, "OutSine" }, { Spit + 0.06, { 0.85, 0.8, 1.2 } }, { 1, 1, "OutBack" } } },
        },
    },

    obs_Pirates_Climb_1x1x1_CannonFishProjectile = object {
        layer = obstacle.layer,
        PlaceableCannonFishProjectile { timeline = "rolling", impactTimeline = "smash" },
        BoxCollider { size = { 2 * BallRadius, 2 * BallRadius, 2 * BallRadius } },
        object "model" { staging.look(260, gunnery.ball(0.52, palette.red)) },
        object "wash" { position = { 0, -0.3, 0.3 }, gunnery.trail("spray", { palette.white, palette.foam }) },
        timeline.director "rolling" {
            loop = true, timeline.sound "Cannon_Ball_Roll", timeline.spin { "model", to = { -360, 0, 0 }, duration = 0.4 },
            timeline.animate { "model", "position.y", { { 0, -0.1 }, { 0.2, 0.2, "OutQuad" }, { 0.4, -0.1, "InQuad" } } },
        },
        timeline.director "smash" { duration = 0.3, timeline.sound "Cannon_Ball_Burst" },
    },

    -- It hangs from the muzzle, and lasts longer than any fish waits.
    obs_Pirates_Climb_1x1x1_CannonFishWarning = object {
        PlaceableSimpleTimeline { timeline = "showing" },
        staging.warning { position = { 0, 0.1 - BallRadius, 0 } },
        timeline.director "showing" { duration = 4, timeline.popIn "warning" },
    },

    keg_raft = object {
        layer = obstacle.layer,
        PlaceableDestroyable { destroyTimeline = "wreck", obstacleCollider = "." },
        body(),
        object "model" { staging.look(620, kegs) },
        staging.debris("staves", { colors.wood, colors.crimson, colors.woodDark }, { burst = 22, size = { 0.3, 0.6 }, position = { 0, 1, 0 } }),
        gunnery.spout "spout",
        timeline.director "wreck" {
            duration = 0.3, emit("staves", 0.02), emit("spout", 0.02),
            timeline.animate { "model", "scale", { { 0, 1 }, { 0.05, 1.25 }, { 0.12, 0 } } },
        },
    },
}
