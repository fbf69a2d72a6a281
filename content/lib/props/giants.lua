-- The gentle long-necked giants and their young.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local giants = {}

local function head(skin, belly)
    local function disc(x, y, radius, height, color)
        return s.stamp { at = { x, y, 0 }, radius = radius, depth = 2 * height, color = color }
    end
    local eye = s.group {
        at = { 1.3, 0.44, 2 }, turn = { 0, 32, 0 }, mirror = true, glow = 0.6, detail = 3,
        disc(0, 0, { 0.23, 0.28 }, 0.035, palette.white),
        disc(-0.03, -0.02, { 0.165, 0.21 }, 0.07, palette.ink),
        s.with(disc(0, 0.07, { 0.065, 0.07 }, 0.1, palette.white), { detail = 1.5 }),
    }
    local smile = s.group {
        at = { 0, 0, 2 }, color = palette.mix(skin, palette.ink, 0.8), mirror = true, detail = 2,
        s.sweep { { 0, -0.33, 0, 0.028 }, { 0.3, -0.29, 0, 0.028 }, { 0.52, -0.14, 0, 0.022 }, sides = 4 },
        disc(0.19, 0.02, { 0.045, 0.05 }, 0.02),
    }
    return s.blend {
        color = skin, smooth = 0.2, cells = 40, detail = 2,
        s.sphere { at = { 0, 0.2, 0 }, radius = { 0.82, 0.85, 0.82 } },
        s.sphere { at = { 0, -0.2, 0.7 }, radius = { 0.74, 0.5, 0.7 } },
        paint = {
            s.below(-0.45, belly, 0.3),
            s.sphere { at = { 0.72, -0.05, 0.5 }, radius = 0.2, color = palette.blush, soft = 0.4, mirror = true },
        },
        decals = { eye, smile },
    }
end

--- { skin, belly, spots, glance = degrees, head = its scale }: about eleven units tall, facing +z.
function giants.longneck(spec)
    local function leg(z)
        return s.capsule { from = { 1.05, 2.6, z }, to = { 1.15, 0.2, z }, radius = { 0.8, 0.66 }, mirror = true, smooth = 0.3 }
    end
    local function spot(x, y, z, radius)
        return s.sphere { at = { x, y, z }, radius = radius, color = spec.spots, mirror = true }
    end
    local body = s.blend {
        color = spec.skin, smooth = 0.6, cells = 72, detail = 1.3,
        s.sphere { at = { 0, 3.1, 0 }, radius = { 1.85, 1.75, 2.6 } },
        s.sweep { { 0, 3.5, 1.6, 1.15 }, { 0, 5.4, 3.1, 0.85 }, { 0, 7.8, 3.4, 0.66 }, { 0, 9.5, 4.1, 0.6 } },
        s.sweep { { 0, 3.2, -1.8, 1.1 }, { 0.2, 2.3, -4.2, 0.62 }, { 1.2, 2.4, -6.2, 0.35 }, { 2.2, 3.3, -7, 0.14 } },
        leg(1.35), leg(-1.35),
        paint = {
            s.below(1, spec.spots, 3),
            s.sweep {
                { 0, 1.2, -1, 0.8 }, { 0, 2.4, 2.2, 0.95 }, { 0, 5.1, 3.85, 0.66 }, { 0, 7.7, 4.05, 0.52 }, { 0, 9.1, 4.6, 0.5 },
                color = spec.belly,
            },
            spot(1.2, 4.4, 0.5, 0.55), spot(1.65, 3.7, -0.6, 0.42), spot(0.8, 4.5, -1.1, 0.5), spot(0.62, 5.7, 2.8, 0.3),
        },
    }
    local toes = s.sphere { at = { 0, 0.14, 0.58 }, radius = 0.21, color = palette.cream, copies = {
        { turn = { 0, -38, 0 } }, { turn = { 0, 0, 0 } }, { turn = { 0, 38, 0 } },
    } }
    return s.group {
        body,
        s.group { head(spec.skin, spec.belly), at = { 0, 9.7, 4.4 }, turn = { 16, spec.glance or 0, 0 }, scale = spec.head or 1.5 },
        s.group { toes, mirror = true, copies = { { at = { 1.15, 0, 1.35 } }, { at = { 1.15, 0, -1.35 } } }, minLevel = "Mid" },
    }
end

--- An egg without its top: its outline of points { radius, y, color }, from below, and how deep its teeth are.
function giants.brokenShell(outline, depth)
    local Teeth = 7
    return s.sheet {
        columns = 2 * Teeth, rows = #outline - 1, twoSided = true,
        point = function(column, row)
            local angle, radius, y, color = -math.pi * column / Teeth, table.unpack(outline[row + 1])
            local crack = row == #outline - 1 and depth * (column % 2) or 0
            return { radius * math.sin(angle), y - crack, radius * math.cos(angle) }, color
        end,
    }
end

--- { skin, belly, shell }: a baby that looks towards +z out of its egg, four units tall.
function giants.hatchling(spec)
    local outline = {
        { 0.5, 0, spec.shell }, { 1.15, 0.45, spec.shell }, { 1.35, 1.1, palette.cream }, { 1.25, 1.75, palette.cream },
    }
    return s.group {
        s.group { giants.brokenShell(outline, 0.45), glow = 0.3 },
        s.sweep { { 0, 1, 0, 0.95 }, { 0, 1.9, 0.05, 0.52 }, { 0, 2.9, 0.15, 0.42 }, color = spec.skin, detail = 1.5 },
        s.group { head(spec.skin, spec.belly), at = { 0, 3.1, 0.2 }, turn = { 4, 0, 10 }, scale = 1.15 },
    }
end

--- A flying reptile with a crest, four units from tip to tip, heading for +z.
function giants.pterosaur(skin)
    return s.group {
        color = skin, glow = 0.7, detail = 4,
        s.raw {
            points = { { 0.1, 0, 0.4 }, { 0.9, 0.6, 0.55 }, { 2.1, 0.35, -0.35 }, { 1, 0.25, -0.15 }, { 0.1, -0.1, -0.6 } },
            faces = { { 1, 2, 4, 5 }, { 2, 3, 4 } }, twoSided = true, mirror = true, color = palette.mix(skin, palette.cream, 0.3),
        },
        s.lathe { { 0, -1.2 }, { 0.27, 0.1 }, { 0.12, 0.7 }, { 0.24, 0.95 }, { 0.14, 1.2 }, sides = 4, turn = { 90, 0, 0 } },
        s.lathe { { 0.14, 1.2 }, { 0, 2 }, sides = 4, turn = { 90, 0, 0 }, color = palette.yellow },
        s.raw { points = { { 0, 0.1, 1.15 }, { 0, 0.7, 0.3 }, { 0, 0.1, 0.8 } }, faces = { { 1, 2, 3 } }, twoSided = true, color = palette.red },
    }
end

return giants
