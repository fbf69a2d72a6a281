-- What turns a prehistoric trail into a race track.
local courses = require "lib.levels.courses"
local palette = require "lib.world_palette"
local paving = require "lib.levels.paving"
local s = require "lib.shapes"

local speedway = {}

local Flags = { palette.red, palette.yellow, palette.teal, palette.white }

--- Striped kerbs and dashed lane lines, where hasRoad(z) holds, or everywhere.
function speedway.markings(hasRoad)
    local Length = 3
    return paving.pattern(courses.Straight, {
        length = Length, y = 0.02,
        tiles = function(count)
            if hasRoad and not (hasRoad(count * Length) and hasRoad((count + 1) * Length)) then return {} end
            local tiles = {}
            for _, side in ipairs { -1, 1 } do
                table.insert(tiles, { 2.08 * side - 0.2, 2.08 * side + 0.2, 0, Length / 2, palette.red })
                table.insert(tiles, { 2.08 * side - 0.2, 2.08 * side + 0.2, Length / 2, Length, palette.white })
                table.insert(tiles, { 0.625 * side - 0.05, 0.625 * side + 0.05, 0, Length / 2, palette.white })
            end
            return tiles
        end,
    })
end

--- A bowl of fire on a stake, three units high.
function speedway.torch()
    local function flame(radius, height, color, z)
        return s.lathe { { 0, 0 }, { radius, 0.3 * height }, { 0, height }, sides = 6, at = { 0, 2.2, z }, color = color, glow = 1, shadeless = true }
    end
    return s.group {
        s.lathe { { 0.1, 0 }, { 0.08, 1.9 }, { 0.36, 2.3 }, { 0, 2.3 }, sides = 6, color = palette.barkDark, paint = s.above(1.9, palette.bone) },
        flame(0.33, 1.15, palette.lava, 0), flame(0.2, 0.7, palette.yellow, -0.17),
    }
end

function speedway.torches(spacing, from, to)
    return s.group { speedway.torch(), at = { 2.9, 0, from }, copies = s.row((to - from) // spacing + 1, { 0, 0, spacing }), mirror = true }
end

--- A string of flags between two poles, high above the camera, even as that follows a flight off a ramp.
function speedway.bunting()
    local Reach, Height, Count = 4.2, 10.2, 10
    local function sag(x) return Height - 0.8 * (1 - (x / Reach) ^ 2) end
    local flags = each(Count, function(index)
        local left, right = Reach * (2 * (index - 1) / Count - 1), Reach * (2 * index / Count - 1)
        return s.raw {
            points = { { left, sag(left), 0 }, { right, sag(right), 0 }, { (left + right) / 2, sag(left) - 1, 0 } },
            faces = { { 1, 2, 3 }, { 3, 2, 1 } }, color = Flags[index % #Flags + 1], glow = 0.6, shadeless = true,
        }
    end)
    return s.group {
        flags,
        s.group {
            mirror = true, at = { Reach, 0, 0 }, color = palette.bone, glow = 0.25,
            s.cylinder { radius = 0.17, height = Height, sides = 6 },
            s.sphere { at = { 0.2, Height + 0.1, 0 }, radius = 0.3, mirror = true },
        },
    }
end

--- Planks across the whole road, from z = 0 up to a lip in mid-air. Both rails are of bone.
function speedway.ramp(length, height)
    local slope, Planks = math.sqrt(length ^ 2 + height ^ 2), 10
    local arrow = { { 0, 0.6 }, { -1.2, -0.2 }, { -1.2, -0.8 }, { 0, 0 }, { 1.2, -0.8 }, { 1.2, -0.2 } }
    return s.group {
        s.group {
            turn = { -math.deg(math.atan(height, length)), 0, 0 }, detail = 2, shadeless = true, glow = 0.3,
            each(Planks, function(index)
                return s.box { at = { 0, -0.12, slope * (index - 0.5) / Planks }, size = { 4.2, 0.24, slope / Planks }, color = index % 2 == 0 and palette.bark or palette.barkDark }
            end),
            s.group { s.extrusion(with(arrow, { depth = 0.04, turn = { 90, 0, 0 } })), at = { 0, 0.02, 2 }, copies = s.row(3, { 0, 0, 2.2 }), color = palette.yellow, glow = 0.8 },
            s.capsule { from = { 2.15, 0.1, 0 }, to = { 2.15, 0.1, slope }, radius = 0.2, mirror = true, color = palette.bone, glow = 0.25 },
        },
        s.cylinder { radius = 0.25, height = height - 0.3, at = { 1.8, 0, length - 0.6 }, sides = 6, mirror = true, color = palette.barkDark },
    }
end

return speedway
