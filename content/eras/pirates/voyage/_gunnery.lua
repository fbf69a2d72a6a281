-- What everything that shoots on the sea route shares.
local effects = require "lib.effects"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local gunnery = {}

--- A ball with a band round it, which shows against a dark sea.
function gunnery.ball(radius, band)
    return s.sphere {
        radius = radius, color = "#35304f", gloss = 0.8,
        paint = s.box { size = { 3 * radius, 0.5 * radius, 3 * radius }, turn = { 0, 0, 25 }, color = band, glow = 0.9 },
    }
end

--- The smoke that a ball leaves behind.
function gunnery.trail(name, colors)
    return effects.particles(name) {
        loops = true, perSecond = 40, sprites = { "puff_small" }, colors = colors, radius = 0.15, speed = { 0.5, 1.5 }, world = true,
        seconds = 0.3, size = { 0.4, 0.6 }, angle = { 0, 360 }, sizeOverLife = { { 0, 1 }, { 1, 0 } },
    }
end

--- A column of water, thrown up when it is played.
function gunnery.spout(name)
    return effects.particles(name) {
        autoplay = false, burst = 22, sprites = { "puff", "puff_small" }, colors = { palette.white, palette.foam, "#aeeaff" }, spread = 16, radius = 0.35,
        speed = { 4, 11 }, gravity = { 0, -24, 0 }, seconds = { 0.5, 0.8 }, size = { 0.45, 0.85 }, angle = { 0, 360 }, sizeOverLife = { { 0.6, 1 }, { 1, 0 } },
    }
end

return strict(gunnery)
