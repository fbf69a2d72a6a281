-- The trail and the grassland that every prehistoric piece starts from. Any two pieces made with these join up.
local courses = require "lib.levels.courses"
local palette = require "lib.world_palette"
local paving = require "lib.levels.paving"
local s = require "lib.shapes"
local scenery = require "lib.scenery"

local land = {}
local wave = scenery.wave

local HalfWidth = 2.15

--- Paler and less yellow than the gold and the runners on it.
local Trodden, Rut = "#f2d9a6", "#e0ac6c"

--- Flat stones trodden into the lanes, in twos and threes.
local function flagstones(course, hasRoad)
    local Step, Corners = 5, 6
    local function stone(road, offset, z, radius, color)
        local points = each(Corners, function(corner)
            local angle, reach = 2 * math.pi * corner / Corners + z, radius * (0.85 + 0.15 * math.sin(5 * corner + z))
            local along = z + 1.7 * reach * math.cos(angle)
            return { road.across(offset + reach * math.sin(angle), along), 0.008, along }
        end)
        return s.raw { points = points, faces = { each(Corners, function(corner) return corner end) }, color = color }
    end
    local stones = each(course.roads, function(road)
        return each(course.length // Step - 1, function(index)
            local z, lane = index * Step + math.sin(3 * index), (index * 2 + index // 4) % 3 - 1
            local offset = lane * scenery.laneWidth + 0.12 * math.sin(7 * index)
            local _, isShared = road.across(offset + (offset < 0 and -1 or 1), z)
            if isShared or not hasRoad(z) then return false end
            return {
                stone(road, offset, z, 0.3, palette.mix(Trodden, Rut, 0.45)),
                stone(road, offset + 0.25 * (index % 2 * 2 - 1), z + 0.9, 0.17, palette.mix(Trodden, Rut, 0.35)),
            }
        end)
    end)
    return s.group { stones, material = scenery.road, shadeless = true, shade = 0.45, minLevel = "Mid" }
end

--- Three pale, well-trodden lanes with darker earth between them. The course is straight unless given. Where
--- hasRoad(z) does not hold, the trail is sunk out of sight: so deep that its coarsest slope stays inside a bank.
function land.trail(course, hasRoad)
    local worn, Sunk = 0.53, -4.5
    hasRoad = hasRoad or function() return true end
    local edges = { -HalfWidth - 0.4 }
    for lane = -1, 1 do
        table.insert(edges, lane * scenery.laneWidth - worn)
        table.insert(edges, lane * scenery.laneWidth + worn)
    end
    table.insert(edges, HalfWidth + 0.4)

    course = course or courses.Straight
    local lanes = paving.bands(course, {
        edges = edges, shade = 0.45,
        point = function(band, edge, z)
            local color = band % 2 == 0 and Trodden or Rut
            local shade = 0.1 + 0.1 * wave(z, 7) * wave(z, 3, 1) + ((edge == 1 or edge == #edges) and 0.9 or 0)
            return palette.mix(color, palette.ochreDark, shade), hasRoad(z) and 0 or Sunk, 0.025 * wave(z, 8 + edge)
        end,
    })
    return s.group { lanes, flagstones(course, hasRoad) }
end

--- A three-toed footprint pressed into the trail, pointing along +z.
function land.footprint()
    local outline = {
        { 0, -0.3 }, { -0.17, -0.2 }, { -0.33, 0.2 }, { -0.1, 0.06 }, { 0, 0.42 }, { 0.1, 0.06 }, { 0.33, 0.2 }, { 0.17, -0.2 },
    }
    return s.raw {
        points = each(#outline, function(index) return { outline[index][1], 0.012, outline[index][2] } end),
        faces = { { 1, 2, 3, 4, 5, 6, 7, 8 } }, color = Rut,
        shadeless = true, material = scenery.road,
    }
end

--- A fleck trodden into the trail. Flecks rushing past are what shows speed.
function land.pebble()
    return s.lathe {
        { 0.085, 0.005 }, { 0, 0.03 }, sides = 6, scale = { 1, 1, 1.5 }, color = Rut, shadeless = true, detail = 4,
    }
end

--- The height of the plain grassland: flat beside the trail, then rolling upwards.
function land.height(x, z)
    local away = math.max(math.abs(x) - 3.5, 0)
    local rolling = 1 + 0.5 * wave(z, 3, away * 0.21) + 0.25 * wave(z, 7, away * 0.4)
    return 0.1 + 3.2 * (1 - math.exp(-(away / 16) ^ 2)) * rolling
end

--- The grassland's height with a hollow for each of the pools { x, z, radius }, which are half as long again as wide.
function land.hollowed(pools)
    return paving.hollowed(land.height, pools)
end

function land.grassColor(x, z, onRim)
    if onRim then return palette.leafDark end
    local patch = paving.patchiness(x, z)
    local meadow = palette.mix(palette.mix(palette.grass, palette.leaf, 0.5), palette.mix(palette.grass, palette.lime, 0.5), patch)
    return palette.mix(meadow, palette.leaf, (math.abs(x) - 8) / 30)
end

--- A soil for land.meadows: snow that lies as thick as amount(z), from 0 to 1, and in patches where it thaws.
function land.snow(amount)
    return {
        dark = "#c9e4ff", light = palette.white, rim = "#9cc4f0",
        cover = function(z, x) return math.min(math.max(3 * amount(z) - 2 * paving.patchiness(x, z), 0), 1) end,
    }
end

--- How much snow there is where a snowy piece ends, and the pass from the grass with it.
land.thawed = 0.5

--- The grass on both sides of the trail. height(x, z) must agree with land.height at both ends of the piece.
--- With a soil { dark, light, rim }, the grass gives way to those colours between the ends.
function land.meadows(height, soil, course)
    local function edge(side, z) return HalfWidth + 0.12 * wave(z, 17 + side) + 0.08 * wave(z, 7 - side) end

    return paving.land(course or courses.Straight, { edge = edge, height = height, color = paving.withSoil(land.grassColor, soil) })
end

return land
