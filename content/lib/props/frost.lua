-- What stands in the snow. Each stands on the origin.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local frost = { snow = "#f4fbff", ice = "#7fdcff" }

--- A fir under snow, six units tall.
function frost.fir()
    return s.byLevel(function(level)
        local tiers = each(3, function(tier)
            local radius, foot = 2.2 - 0.5 * tier, 1.4 * tier - 0.5
            return s.lathe {
                { 0, foot + 0.2 }, { radius, foot }, { 0, foot + 2.4 }, sides = 4 + level, facets = 0.6, turn = { 0, 25 * tier, 0 },
                color = palette.jungle, paint = s.above(foot + 0.65, frost.snow), shade = 0.5, glow = 0.2,
            }
        end)
        return s.group { tiers, s.lathe { { 0.35, -0.3 }, { 0.25, 1.2 }, sides = 4, color = palette.barkDark } }
    end)
end

--- { radius, height, seed }: a peak of blue ice under a cap of snow.
function frost.peak(spec)
    local radius, height = spec.radius, spec.height
    return s.byLevel(function(level)
        return s.lathe {
            { 1.15 * radius, -0.5 }, { 0.85 * radius, 0.35 * height }, { 0.5 * radius, 0.72 * height }, { 0, height },
            sides = 5 + level, facets = 1, color = "#4fa8f0", shade = 0.5, glow = 0.3, deform = s.noise(0.18 * radius, 0.8 * radius, spec.seed),
            paint = { s.above(0.3 * height, frost.ice), s.above(0.6 * height, frost.snow) },
        }
    end)
end

--- A woolly mammoth with a raised trunk, five units tall, facing +z.
function frost.mammoth(fur)
    local shaggy = palette.mix(fur, palette.ink, 0.3)
    local function leg(z)
        return s.capsule { from = { 0.85, 2, z }, to = { 0.9, 0.2, z }, radius = { 0.7, 0.58 }, mirror = true, smooth = 0.2 }
    end
    local eye = s.group {
        at = { 0.56, 3.95, 2.82 }, mirror = true, glow = 0.6, detail = 4, shadeless = true,
        s.sphere { radius = { 0.27, 0.32, 0.2 }, color = palette.white },
        s.sphere { at = { -0.02, -0.02, 0.12 }, radius = { 0.17, 0.21, 0.12 }, color = palette.ink },
    }
    return s.group {
        s.blend {
            color = fur, smooth = 0.35, cells = 56, detail = 1.5, glow = 0.15,
            s.sphere { at = { 0, 2.6, -0.2 }, radius = { 1.65, 1.7, 2.1 } },
            s.sphere { at = { 0, 3.7, 1.8 }, radius = { 1.2, 1.35, 1.2 } },
            s.sphere { at = { 1.35, 3.7, 1.5 }, radius = { 0.7, 0.85, 0.22 }, mirror = true, smooth = 0.1 },
            s.sweep { { 0, 3.3, 2.7, 0.55 }, { 0, 2.5, 3.5, 0.42 }, { 0, 2.8, 4.4, 0.32 }, { 0, 3.8, 4.6, 0.26 }, smooth = 0.15 },
            leg(1), leg(-1.2),
            paint = { s.below(1.3, shaggy, 1.4), s.sphere { at = { 0, 5.1, 1.9 }, radius = 0.8, color = shaggy } },
        },
        eye,
        s.sweep {
            { 0.65, 3, 2.5, 0.24 }, { 1.15, 2.1, 3.3, 0.22 }, { 1.35, 2.4, 4.4, 0.16 }, { 0.95, 3.4, 4.9, 0.03 },
            mirror = true, color = palette.bone, glow = 0.3, detail = 2.5,
        },
    }
end

return frost
