-- What is painted on the ancient sky, from back to front: broad volcanoes under long plumes, citadels on their rocks and
-- aqueducts that stride between them. Places are a bearing and a height, both in degrees.
local palette = require "lib.world_palette"
local sky = require "lib.sky"

local Stone, StoneShade = "#fffdf8f0", "#9db4e8f0"

local function about(bearing, points)
    return each(points, function(point) return { bearing + point[1], point[2] } end)
end

local function block(left, right, bottom, top, color)
    return sky.figure({ { left, bottom }, { left, top }, { right, top }, { right, bottom } }, color)
end

local function volcano(bearing)
    local slopes = { { -31, -9 }, { -8, 1 }, { -4.2, 3.6 }, { -1.7, 6.2 }, { -0.4, 5.9 }, { 1.3, 6.4 }, { 3.6, 4.2 }, { 5.4, 4.6 }, { 9, 1.6 }, { 33, -9 } }
    local shade = { slopes[1], slopes[2], slopes[3], slopes[4], { -1.3, 4.4 }, { 0.2, 2.6 }, { 0.5, 0.8 }, { 2.2, -1.4 }, { 6, -9 } }
    local summit = { { -0.4, 5.9 }, { 1.3, 6.4 }, { 2.3, 5.4 }, { 1.2, 5.5 }, { 0.5, 4.5 }, { -0.4, 5.2 }, { -1.5, 4.7 }, { -2.5, 5.35 }, { -1.7, 6.2 } }
    local plume = each(6, function(index)
        return sky.puff(bearing - 0.2 - 0.11 * (index - 1) ^ 2, 4.3 + 2.3 * index ^ 0.62, 0.55 + 0.15 * index)
    end)
    return {
        plume, sky.silhouette(about(bearing, slopes), "#6f93dc"), sky.silhouette(about(bearing, shade), "#5a76cc"),
        sky.figure(about(bearing, summit), "#ffa07ae0"),
    }
end

--- A temple whose steps are at a height, `half` degrees to either side.
local function temple(bearing, floor, half, columns)
    local top, bay = floor + 0.8 * half, 1.8 * half / (columns - 0.5)
    return {
        block(bearing - 0.85 * half, bearing + 0.85 * half, floor, top, StoneShade),
        each(columns, function(index)
            local left = bearing - 0.9 * half + bay * (index - 1)
            return block(left, left + bay / 2, floor, top, Stone)
        end),
        block(bearing - 1.1 * half, bearing + 1.1 * half, floor - 0.1 * half, floor + 0.06 * half, Stone),
        sky.figure(about(bearing, { { -1.1 * half, top + 0.1 * half }, { 0, top + 0.56 * half }, { 1.1 * half, top + 0.1 * half } }), "#f59a80f0"),
        sky.figure(about(bearing, { { -half, top - 0.04 }, { -half, top + 0.1 * half }, { 0, top + 0.44 * half }, { half, top + 0.1 * half }, { half, top - 0.04 } }), Stone),
    }
end

local function citadel(bearing)
    local rock = { { -19.5, -9 }, { -6.5, 0.2 }, { -5, 2.9 }, { 2.9, 3 }, { 3.8, 0.8 }, { 14.5, -9 } }
    return { sky.silhouette(about(bearing, rock), "#86a9dc"), temple(bearing, 3.2, 2.3, 6), temple(bearing - 3.8, 3, 1, 4) }
end

local function aqueduct(from, bays)
    local Bay, Top, Foot, Pale = 1.25, 0.5, -7, "#f4f4ffc8"
    --- The piers go on down behind the nearest hills, and fade as mountains do.
    local function fading(height) return height == Foot and "#86a9dc00" or Pale end
    return each(bays, function(index)
        local left = from + Bay * (index - 1)
        return each({ -1, 1 }, function(side)
            local function at(inward, height) return { left + Bay / 2 + side * (Bay / 2 - inward), height } end
            local half = { at(0, Top), at(Bay / 2, Top), at(Bay / 2, Top - 0.45), at(0.33, Top - 0.56), at(0.19, Top - 0.9), at(0.19, Foot), at(0, Foot) }
            return sky.figure(side == -1 and half or each(#half, function(corner) return half[(#half + 1 - corner) % #half + 1] end), fading)
        end)
    end)
end

--- The dome turns with the road's bends, so something stands in every direction.
local function skyline(bearing)
    return {
        volcano(bearing + 7.5), citadel(bearing - 6.5), aqueduct(bearing - 3.1, 7),
        citadel(bearing + 33), citadel(bearing + 58), aqueduct(bearing + 36.4, 5),
    }
end

return sky.dome {
    sky.sun(-10.5, 13, 1.5),
    each(9, function(index) return sky.cloud(40 * index - 17, 7 + 1.7 * (index % 3), 3.4 + index % 2) end),
    sky.ridge { height = 1.6, peaks = 11, color = palette.mix(palette.haze, sky.horizon, 0.35) },
    each({ 0, 90, 180, 270 }, skyline),
    sky.ridge { height = -1.6, peaks = 13, color = "#7fbfa8" },
}
