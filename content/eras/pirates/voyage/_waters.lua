-- The pieces of the sea route. Their water is a placeable of its own, so that the storm can change it.
local coast = require "../_coast"
local colors = require "../_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local staging = require "./_staging"

local waters = {}

local Rows = 48
local HalfLane = scenery.laneWidth / 2
--- Distances of the grid's lines from the middle. The side shot of the battle sees much further out.
local Columns = { HalfLane, 2, 3.4, 5, 7, 9.5, 13, 17, 22, 28, 35, 42 }
local FarColumns = { 54, 70, 95 }

local function whole(shape, material)
    return MeshRenderer { mesh = s.mesh { triangles = { 4000, 4000 }, shape }, materials = { "eras/pirates/materials/" .. material } }
end

--- From 0 on the open sea to 1 at an end that has a pier.
local function ashore(z, span)
    return math.max(span[1] > 0 and 1 - z / span[1] or 0, span[2] < scenery.length and (z - span[2]) / (scenery.length - span[2]) or 0)
end

--- It sinks to the level of the coast's sea far from the lanes, and towards an end that has a pier.
local function levelAt(x, z, span)
    local fromLanes = (math.abs(x) - 9.5) / 18
    return staging.waterLevel + (coast.seaLevel - staging.waterLevel) * math.min(math.max(fromLanes, ashore(z, span), 0), 1)
end

local function seaPlane(span, isStormy)
    local xs = {}
    for _, columns in ipairs { Columns, isStormy and FarColumns or {} } do
        for _, x in ipairs(columns) do
            table.insert(xs, 1, -x)
            table.insert(xs, x)
        end
    end
    return s.sheet {
        columns = #xs - 1, rows = Rows, shadeless = true,
        point = function(column, row)
            local x, z = xs[column + 1], scenery.length * row / Rows
            local offset = math.abs(x)
            local open = palette.mix(colors.lagoon, colors.deep, offset <= 2 and 0.1 or 0.7 + 0.3 * scenery.wave(z, 4, 0.5 * offset) + offset / 25)
            return coast.seaVertex(offset, x, levelAt(x, z, span), z, palette.mix(open, coast.openWater(offset, z), ashore(z, span)))
        end,
    }
end

--- Lines of foam. They share the sea's grid lines, so they ride the same waves.
local function lanes(span)
    local step = scenery.length / Rows
    local first, last = math.ceil(span[1] / step), math.floor(span[2] / step)
    return s.group(each({ -2, -HalfLane, HalfLane, 2 }, function(x)
        return s.sheet {
            columns = 1, rows = last - first, shadeless = true,
            point = function(column, row)
                local halfWidth = (math.abs(x) > 1 and 0.07 or 0.03) * (1 + 0.5 * ((first + row) % 2))
                return { x + (2 * column - 1) * halfWidth, staging.waterLevel + 0.05, (first + row) * step }, "#d6fff6"
            end,
        }
    end))
end

--- The object to list in a piece. Options: `span`, the z between which there is no pier, and `isStormy`.
function waters.sea(options)
    local span = options.span or { 0, scenery.length }
    return object "Dynamic" {
        object "sea" {
            PlaceableSpecialPathPiratesSea { defaultStormSetting = staging.template "weather/fair", seaPlane = "water", lanes = "lanes" },
            object "water" { whole(seaPlane(span, options.isStormy), options.isStormy and "stormy_sea" or "open_sea") },
            object "lanes" { whole(lanes(span), "sea_lanes") },
        },
    }
end

--- Stands things in the water, as `scenery.planter` does on land.
function waters.planter(seed)
    return scenery.planter(function(offset) return levelAt(offset, 0, { 0, scenery.length }) - 0.15 end, seed)
end

--- Floats that mark the channel between two values of z: red to port, and green to starboard.
function waters.markers(from, to)
    local Spacing = 12
    return each({ { -2.7, colors.crimson }, { 2.7, palette.leaf } }, function(side)
        return s.lathe {
            { 0.2, -0.6 }, { 0.3, 0.05 }, { 0.1, 0.5 }, { 0.16, 0.66 }, { 0, 0.82 }, sides = 6, color = side[2], glow = 0.5, shadeless = true,
            paint = s.above(0.5, colors.lamp), at = { side[1], 0, from + Spacing / 2 }, copies = s.row((to - from) // Spacing, { 0, 0, Spacing }),
        }
    end)
end

return waters
