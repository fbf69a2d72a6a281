-- The marble road and the lawns that every ancient piece starts from. Any two pieces made with these join up.
local courses = require "lib.levels.courses"
local palette = require "lib.world_palette"
local paving = require "lib.levels.paving"
local s = require "lib.shapes"
local scenery = require "lib.scenery"

local land = {}
local wave = scenery.wave

local Lane, Divider = scenery.laneWidth, 0.055
--- From the centre line: where the lanes end, where the mosaic border does, and where the kerb does.
local Lanes, Border, Kerb = 1.85, 2.33, 2.65
local KerbHeight = 0.16
local Flagstones = { "#efe9ec", "#e6e2ee", "#f3ebe4", "#e9e4e8", "#e2dfee", "#f1ecf0", "#ece4e2" }
local Joint, Inlay, Mosaic = "#cbc4dc", "#93b7f0", "#3f7fe8"

land.lawn, land.kerb = 0.1, Kerb

--- Everything but the lanes. It lies a little low, and so closes any crack between the flagstones.
local function bed(course, isSeenFromOutside)
    local Sunk = -0.012
    local function kerbside(side)
        local function outward(list) return side == 1 and list or each(#list, function(index) return list[#list + 1 - index] end) end
        local edges = outward { side * (Lanes - 0.03), side * Border, side * (Border + 0.04), side * (Kerb + 0.1) }
        local heights, colors = outward { Sunk, Sunk, KerbHeight, KerbHeight }, outward { Mosaic, palette.marbleDark, palette.marble }
        return paving.bands(course, {
            edges = edges, shade = 0.45, shadeless = true,
            point = function(band, edge)
                if colors[band] ~= palette.marbleDark then return colors[band], heights[edge] end
                -- The face has vertices of its own along its neighbours, and would leave cracks if it did not reach past them.
                local past = heights[edge] == KerbHeight and 0.01 or -0.01
                return colors[band], heights[edge] + past, 0.25 * side * past
            end,
        })
    end
    local function divider(x)
        return paving.bands(course, {
            edges = { x - Divider - 0.03, x + Divider + 0.03 }, shade = 0.45, point = function() return Inlay, Sunk end,
        })
    end
    --- Shows in the cracks where straight-edged stones lie along a bend, where two roads part, and under the kerb of a road
    --- that is seen from outside.
    local function floor()
        return paving.bands(course, {
            edges = { -Kerb - 0.1, Kerb + 0.1 }, shade = 0.45, shadeless = true, point = function() return Flagstones[1], 3 * Sunk end,
        })
    end
    return {
        kerbside(-1), kerbside(1), divider(-Lane / 2), divider(Lane / 2), (isSeenFromOutside or #course.roads > 1) and floor(),
    }
end

local function flagstones(course, lane)
    local Length, Gap = 2, 0.06
    local left, right = math.max((lane - 0.5) * Lane + Divider, -Lanes), math.min((lane + 0.5) * Lane - Divider, Lanes)
    return paving.pattern(course, {
        length = Length, shift = lane % 2 * Length / 2,
        tiles = function(count, level)
            local color = Flagstones[(count % 60 * 3 + count % 60 // 4 + 2 * lane) % #Flagstones + 1]
            if level == 1 then return { { left, right, 0, Length, color } } end
            return { { left, right, 0, Gap, Joint }, { left, right, Gap, Length, color } }
        end,
    })
end

--- A white meander on both borders. It is drawn long, since it is only ever seen foreshortened.
local function meander(course)
    local Line, Bar = 0.07, 0.2
    local inner, outer = Lanes + 0.08, Border - 0.08
    local strokes = {
        { inner, outer, 0, Bar }, { outer - Line, outer, Bar, 1.2 }, { inner, outer, 1.2, 1.2 + Bar }, { inner, inner + Line, 1.2 + Bar, 2.4 },
    }
    return paving.pattern(course, {
        length = 2.4, whole = true,
        tiles = function(_, level)
            local tiles = {}
            for _, stroke in ipairs(level == 1 and { { inner + Line, outer - Line, 0, 1 } } or strokes) do
                table.insert(tiles, { stroke[1], stroke[2], stroke[3], stroke[4], palette.marble })
                table.insert(tiles, { -stroke[2], -stroke[1], stroke[3], stroke[4], palette.marble })
            end
            return tiles
        end,
    })
end

--- Three lanes of pale flagstones between blue mosaic borders. The course is straight unless given. Where a camera looks
--- at the road from beyond its kerb, say so.
function land.road(course, isSeenFromOutside)
    course = course or courses.Straight
    return { bed(course, isSeenFromOutside), each(3, function(lane) return flagstones(course, lane - 2) end), meander(course) }
end

--- The height of the plain land: level ground to build on, then low hills.
function land.height(x, z)
    local away = math.max(math.abs(x) - 11, 0)
    return land.lawn + 4 * (1 - math.exp(-(away / 14) ^ 2)) * (1 + 0.5 * wave(z, 2, away * 0.17) + 0.2 * wave(z, 5, away * 0.3))
end

local function lawnColor(x, z)
    return palette.mix(palette.mix("#84c83e", "#bddc52", paving.patchiness(x, z)), "#d9d466", (math.abs(x) - 9) / 26)
end

land.lawnColor = lawnColor

--- Soils for land.lawns.
land.plaza = { dark = "#f7cf9c", light = "#ffe2b8", rim = "#f0bf8c" }

--- The land on both sides of the road: { height, soil, course }, all optional. `height` must agree with land.height at
--- both ends of the piece; a soil { dark, light, rim } takes the place of the grass between them.
function land.lawns(spec)
    return paving.land(spec.course or courses.Straight, {
        edge = function() return Kerb end, height = spec.height or land.height, color = paving.withSoil(lawnColor, spec.soil),
    })
end

--- A prop at even steps along the road: { prop, x, from, step, count, scale, turn, planter }. The planter, if any, scatters
--- nothing into them afterwards.
function land.lined(spec)
    for index = 1, spec.planter and spec.count or 0 do
        spec.planter.clear(spec.x, spec.from + spec.step * (index - 1), 1.1)
    end
    return s.group {
        s.group { spec[1], at = { spec.x, land.lawn, spec.from }, scale = spec.scale, turn = { 0, spec.turn or 0, 0 } },
        copies = s.row(spec.count, { 0, 0, spec.step }),
    }
end

return land
