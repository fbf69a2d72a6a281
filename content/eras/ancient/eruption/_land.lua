-- The scorched land of the volcano's path: a stream of lava on each side of the road.
local courses = require "lib.levels.courses"
local land = require "../_land"
local palette = require "lib.world_palette"
local paving = require "lib.levels.paving"
local s = require "lib.shapes"
local scenery = require "lib.scenery"

local scorched = {}

function scorched.color(x, z, onRim)
    local ash = palette.mix("#4a3563", "#75578c", paving.patchiness(x, z))
    return onRim and "#5b4474" or palette.mix(ash, "#e0553a", 0.7 - 0.5 * math.abs(math.abs(x) - 4.4))
end

--- Both streams, between two places along the road. They taper where they do not run on into the next piece. The ash at
--- the way in lies under them.
function scorched.streams(from, to)
    local Step, Banks = 3, { "#f0432a", "#ff9a24", "#ffe45c", "#ff9a24", "#f0432a" }
    local function taper(z)
        return math.min(from > 0 and (z - from) / 9 or 1, to < scenery.length and (to - z) / 9 or 1, 1)
    end
    return each({ -1, 1 }, function(side)
        return s.sheet {
            columns = #Banks - 1, rows = (to - from) // Step, glow = 1, shadeless = true, twoSided = true,
            point = function(column, row)
                local z = from + row * Step
                local half = (0.6 + 0.25 * scenery.wave(z, 7, side)) * taper(z)
                local x = side * (4.1 + 0.45 * scenery.wave(z, 5, 2 * side)) + half * (column / 2 - 1)
                return { x, land.lawn + 0.11, z }, palette.mix(Banks[column + 1], palette.lava, 0.3 + 0.3 * scenery.wave(z, 13, side))
            end,
        }
    end)
end

--- The road, the ash and the streams of a whole piece.
function scorched.ground()
    local ash = paving.land(courses.Straight, { edge = function() return land.kerb end, height = land.height, color = scorched.color })
    return { land.road(courses.Straight, true), scorched.streams(0, scenery.length), ash }
end

--- Gorvo's gunpowder.
scorched.keg = s.group {
    s.lathe { { 0, 0 }, { 0.3, 0 }, { 0.38, 0.4 }, { 0.3, 0.8 }, { 0, 0.8 }, sides = 8, color = palette.red },
    s.lathe { { 0.37, 0.33 }, { 0.42, 0.4 }, { 0.37, 0.47 }, sides = 8, color = palette.yellow },
}

function scorched.toppled(prop, tilt) return s.group { prop, turn = tilt } end

return strict(scorched)
