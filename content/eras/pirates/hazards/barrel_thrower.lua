-- A raccoon on a pile beside the pier lobs a keg of powder, which blows a hole in the planks.
local cargo = require "../props/_cargo"
local colors = require "../_colors"
local effects = require "lib.effects"
local gaps = require "./_gaps"
local palette = require "lib.world_palette"
local raccoon = require "lib.levels.raccoon"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

local Perch, Release = 0.8, 0.35

local function pitch(target, keys)
    return timeline.animate { target, "rotation", each(keys, function(key) return { key[1], { key[2], 0, 0 } } end) }
end

local keg = object "keg" {
    staging.look(200, s.group { cargo.barrel(colors.crimson, colors.jet), at = { 0.4, 0, 0 }, turn = { 0, 0, 90 }, scale = 0.8, glow = 0.3 }),
    effects.twinkle "fuse" { position = { 0.5, 0, 0 }, radius = { 0, 0.15 }, perSecond = 14 },
}

return object {
    PlaceableRacoonThrower {
        racoonIdleTimeline = "idle", racoonThrowTimeline = "throw", holeTimeline = "blast",
        warningSign = "warning", hole = "hole", barrel = "keg", barrelHook = "hook",
    },
    object "perch" {
        staging.look(120, s.lathe { { 0.25, -1.2 }, { 0.25, Perch - 0.3 }, { 0.75, Perch - 0.15 }, { 0.75, Perch }, { 0, Perch }, sides = 8, facets = 0.6, color = colors.wood }),
    },
    raccoon(colors.crimson, { position = { 0, Perch, 0 }, scale = 1.3, object "hook" { position = { 0, -1.05, 0 }, keg } }),
    object "hole" {
        gaps.pit(),
        staging.warning { active = false },
        gaps.splinters(),
        effects.puff "fire" { autoplay = false, burst = 18, colors = { palette.lava, palette.yellow, colors.iron }, scale = 1.5, position = { 0, 0.5, 0 } },
        staging.debris("boards", { colors.plank, colors.woodDark }, { burst = 22, speed = { 6, 11 }, size = { 0.3, 0.55 } }),
    },
    timeline.director "idle" {
        loop = true, pitch("arms", { { 0, 170 }, { 0.35, 190 }, { 0.7, 170 } }), pitch("raccoon", { { 0, -4 }, { 0.35, 4 }, { 0.7, -4 } }),
    },
    timeline.director "throw" {
        pitch("arms", { { 0, 175 }, { 0.22, 225 }, { Release + 0.1, 80 }, { 1, 80 }, { 1.2, 165 } }),
        pitch("raccoon", { { 0, 0 }, { 0.22, 18 }, { Release + 0.1, -25 }, { 1, 0 } }),
        timeline.sound "Raccoon_Heave", timeline.sound { "Hazard_Drop", at = Release }, timeline.sound { "Raccoon_Snicker", at = 1.2 },
        timeline.signal { "..:PlaceableRacoonThrower", "OnThrowAnimationSignal", at = Release },
    },
    timeline.director "blast" {
        timeline.change { "splinters", "scale", from = { 0, 0, 1 }, to = 1, duration = 0.15 },
        timeline.sound "Powder_Blast", timeline.particles { "fire", duration = 0.8 }, timeline.particles { "boards", duration = 0.8 },
    },
}
