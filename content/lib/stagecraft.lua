-- What the little worlds behind the screens share.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local stagecraft = {}

--- The components of a shot of that `fieldOfView` on a 9:16 display. Taller ones see as wide a picture, as the UI does.
function stagecraft.shot(fieldOfView)
    local function framing(height)
        local halfAngle = math.atan(math.tan(math.rad(fieldOfView / 2)) * height / 16)
        return { widthHeight = { 9, height }, fieldOfView = math.deg(2 * halfAngle) }
    end
    return {
        CameraShot { lens = { fieldOfView = fieldOfView }, blendIn = { seconds = 0 }, blendOut = { seconds = 0 } },
        CameraAspectRatioAdjusterComponent { aspectRatioFovList = { framing(19.5), framing(22) } },
    }
end

--- An unlit disc of `count` rays that faces -z. Its `rings` are { radius, colour, contrast }, from the middle outwards;
--- every other ray is mixed with `light` by the contrast.
function stagecraft.sunburst(count, light, rings)
    local StepsPerRay = 4
    local disc = s.sheet {
        columns = count * StepsPerRay, rows = #rings - 1,
        point = function(column, row)
            local radius, color, contrast = table.unpack(rings[row + 1])
            local step = column % StepsPerRay
            local angle = 2 * math.pi * (column + step % 2 * 0.8) / (count * StepsPerRay)
            return { radius * math.sin(angle), radius * math.cos(angle), 0 }, palette.mix(color, light, step < 2 and contrast or 0)
        end,
    }
    return MeshRenderer {
        mesh = s.mesh { disc, triangles = { 800, 800 }, keepsOrder = true, shading = { strength = 0 } },
        materials = { Material { shader = "shaders/unlit", cull = "None", floats = { _Fog = 0 } } },
    }
end

--- A heap of puffs, about 3.5 wide.
function stagecraft.cloud(color)
    local puffs = each({ { -1.1, 0, 0.65 }, { -0.3, 0.3, 0.95 }, { 0.7, 0.1, 0.78 }, { 1.45, -0.08, 0.5 } }, function(puff)
        return s.sphere { at = { puff[1], puff[2], 0 }, radius = { puff[3], puff[3] * 0.8, puff[3] * 0.7 } }
    end)
    return s.group { color = color, glow = 0.55, puffs }
end

--- Turf over rock, with its top at height 0.
function stagecraft.island(radius, seed)
    return s.group {
        scale = radius,
        s.cylinder { radius = 1, height = 0.12, round = 0.055, at = { 0, -0.12, 0 }, color = palette.grass, paint = s.below(0.04, palette.leaf), sides = 28 },
        s.lathe {
            { 0, -1.05 }, { 0.22, -0.85 }, { 0.5, -0.6 }, { 0.82, -0.36 }, { 0.95, -0.1 }, { 0, -0.1 },
            sides = 9, facets = 1, turn = { 0, seed * 17, 0 }, color = palette.clay,
            paint = { s.below(-0.3, palette.clayDark), s.below(-0.6, palette.stoneDark) },
        },
    }
end

return strict(stagecraft)
