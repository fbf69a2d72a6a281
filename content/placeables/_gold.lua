-- What all gold is made of.
local s = require "lib.shapes"

local gold = {}

--- Bright and glossy, so that it flashes as it turns.
gold.material = Material {
    shader = "shaders/lit",
    floats = { _Gloss = 0.3, _Rim = 0.2 },
    colors = { _SpecColorIntensity = "#fff6c890" },
}

local Top, Edge, Side, Foot, Outline = "#ffd92e", "#fffbd0", "#ffbe0a", "#f58200", "#bd5a00"

-- Rims from the top down: half the length and the width, the height, and the colour there.
local Body = { { 0.225, 0.085, 0.13, Top }, { 0.265, 0.125, 0.115, Edge }, { 0.275, 0.135, 0.085, Side }, { 0.345, 0.195, -0.12, Foot } }
local Hull = { { 0.28, 0.14, 0.147, Outline }, { 0.372, 0.222, -0.138, Outline } }

local Corners = { { -1, -1 }, { -1, 1 }, { 1, 1 }, { 1, -1 } }
local Reversed = { { 1, -1 }, { 1, 1 }, { -1, 1 }, { -1, -1 } }

local function block(rims, corners, finish)
    local points, colors, faces = {}, {}, { { 1, 2, 3, 4 } }
    for number, rim in ipairs(rims) do
        local above, here = (number - 2) * #corners, (number - 1) * #corners
        for index, corner in ipairs(corners) do
            points[here + index], colors[here + index] = { corner[1] * rim[1], rim[3], corner[2] * rim[2] }, rim[4]
            local following = index % #corners + 1
            if number > 1 then
                table.insert(faces, { above + index, here + index, here + following, above + following })
            end
        end
    end
    table.insert(faces, { #points, #points - 1, #points - 2, #points - 3 })
    return s.raw(with({ points = points, colors = colors, faces = faces, shadeless = true, shade = 0 }, finish))
end

--- An ingot 0.7 long, round the origin. It has 40 triangles, since a hundred may be on show. A hull that is inside
--- out draws a dark line round it, which keeps it apart from a sandy road.
function gold.ingot(placement)
    return s.group(with({ block(Body, Corners, { facets = 0.85, glow = 0.55 }), block(Hull, Reversed, { glow = 1 }) }, placement))
end

return strict(gold)
