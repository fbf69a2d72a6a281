-- What the bow throws up on either side of a boat under way. It leaves the hull, so that none of it falls inside.
local effects = require "lib.effects"
local palette = require "lib.world_palette"

--- With a `headStart` it is there from the first frame on.
return function(headStart)
    return each({ -1, 1 }, function(side)
        return effects.particles(side < 0 and "portSpray" or "starboardSpray") {
            loops = true, headStart = headStart, perSecond = 36,
            position = { 0.58 * side, -0.05, 0.6 }, aim = { -72, -24 * side, 0 }, spread = 9, radius = 0.08,
            sprites = { "puff_small" }, colors = { palette.white, palette.foam }, angle = { 0, 360 },
            speed = { 7, 10 }, gravity = { 0, -12, 0 }, seconds = { 0.3, 0.42 },
            size = { 0.28, 0.5 }, sizeOverLife = { { 0, 0.4 }, { 0.4, 1 }, { 1, 0 } },
        }
    end)
end
