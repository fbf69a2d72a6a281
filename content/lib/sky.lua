-- Flat pictures for the sky dome. Places are a bearing (0 is straight ahead) and a height, both in degrees.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local sky = { horizon = "#c7ebff" }

local Distance = 100
local Foot = -9 -- Hills fade away at this height, behind the curve of the land.

local function place(bearing, height)
    local around, up = math.rad(bearing), math.rad(height)
    return { Distance * math.cos(up) * math.sin(around), Distance * math.sin(up), Distance * math.cos(up) * math.cos(around) }
end

--- A fan of triangles from the first of its points. colorAt(height) may stand for the colour.
function sky.figure(points, color)
    local function colorOf(index) return type(color) == "function" and color(points[index][2]) or color end
    return s.raw {
        points = each(#points, function(index) return place(table.unpack(points[index])) end),
        colors = each(#points, colorOf),
        faces = { each(#points, function(index) return index end) },
    }
end

--- Everything under a line that runs from left to right, fading into the haze.
function sky.silhouette(line, color)
    return s.sheet {
        columns = #line - 1, rows = 1,
        point = function(column, row)
            local bearing, height = table.unpack(line[column + 1])
            if row == 0 then return place(bearing, Foot), sky.horizon end
            return place(bearing, height), palette.mix(sky.horizon, color, 0.55 + height / 14)
        end,
    }
end

--- { height, peaks, color }: hills all the way round.
function sky.ridge(spec)
    local steps = 6 * spec.peaks
    return sky.silhouette(each(steps + 1, function(index)
        local phase = 2 * math.pi * (index - 1) / steps
        local peak = 1 - math.abs(math.sin(spec.peaks * phase / 2 + 0.9))
        return { math.deg(phase), spec.height - 4 + peak * (2.8 + 1.2 * math.sin(7 * phase)) + math.sin(5 * phase) }
    end), spec.color)
end

local function cloudColor(bottom, size)
    return function(height) return palette.mix("#cfe3ff", palette.white, (height - bottom) / size) end
end

local function disc(bearing, height, radius, floor, color)
    local Sides = 18
    return sky.figure(each(Sides, function(index)
        local angle = 2 * math.pi * index / Sides
        return { bearing + radius * math.sin(angle), math.max(height + radius * math.cos(angle), floor) }
    end), color)
end

function sky.puff(bearing, height, radius)
    return disc(bearing, height, radius, -90, cloudColor(height - radius, 1.5 * radius))
end

--- A heap of puffs with a flat base, `size` degrees to either side.
function sky.cloud(bearing, height, size)
    local puffs = { { -0.75, 0.1, 0.25 }, { 0.72, 0.12, 0.28 }, { -0.35, 0.26, 0.36 }, { 0.18, 0.33, 0.47 } }
    return each(#puffs, function(index)
        local across, up, radius = table.unpack(puffs[index])
        return disc(bearing + across * size, height + up * size, radius * size, height, cloudColor(height, 0.6 * size))
    end)
end

--- The sky's object, with a list of pictures on it: the later ones cover the earlier. Keep it on the camera.
function sky.dome(pictures)
    local dome = s.sheet {
        columns = 16, rows = 12,
        point = function(column, row) return place(22.5 * (column % 16), 15 * row - 90), "#ffffff00" end,
    }
    local mesh = s.mesh { dome, pictures, triangles = { 2400, 2400 }, keepsOrder = true, shading = { strength = 0 } }
    local material = Material { shader = "shaders/sky", floats = { _Painted = 1 }, colors = { _HorizonColor = sky.horizon } }
    return object { MeshRenderer { mesh = mesh, materials = { material } } }
end

return sky
