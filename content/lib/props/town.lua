-- A classical town and its harbour. Each stands on the origin and shows its front to -z.
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local town = {}
local slab = marble.slab

local function roundHeaded(width, height, depth, color)
    local half = width / 2
    return s.extrusion {
        { -half, 0 }, { -half, height - half }, { -0.6 * half, height - 0.2 * half }, { 0, height }, { 0.6 * half, height - 0.2 * half },
        { half, height - half }, { half, 0 }, depth = depth, color = color, shadeless = true, detail = 3,
    }
end

--- { width, storeys, wall, trim, roof = "tiles" or "dome" }: a square house with a door and windows on every side.
function town.house(spec)
    local Storey = 2.3
    local width, height = spec.width, Storey * spec.storeys + 0.4
    local windows = each(spec.storeys, function(storey)
        return s.box {
            at = { width / 4, Storey * storey - 0.8, 0 }, size = { 0.7, 0.9, width + 0.12 }, mirror = storey > 1,
            color = spec.trim, shadeless = true, detail = 3,
        }
    end)
    local front = { windows, s.group { roundHeaded(1, 1.9, width + 0.12, spec.trim), at = { -width / 5, 0, 0 } } }
    local roof = spec.roof == "dome"
        and { slab(width + 0.3, 0.25, width + 0.3, height, palette.marble), marble.dome(0.42 * width, height + 0.25, spec.trim) }
        or { marble.tympanum(width, 0.27 * width, width, height, spec.wall), marble.gable(width + 0.8, 0.32 * width, width + 0.7, height - 0.2) }
    return s.group {
        glow = 0.22, shade = 0.75,
        slab(width, height + 1.5, width, -1.5, spec.wall), slab(width + 0.06, 0.5, width + 0.06, -0.1, palette.mix(spec.wall, spec.trim, 0.35)),
        s.group { front, copies = { {}, { turn = { 0, 90, 0 } } } }, roof,
    }
end

--- A jar a little over a unit tall.
function town.amphora()
    return s.byLevel(function(level)
        return s.lathe {
            { 0, 0 }, { 0.12, 0 }, { 0.3, 0.45 }, { 0.35, 0.72 }, { 0.13, 1 }, { 0.21, 1.2 }, { 0, 1.12 }, sides = 3 + 2 * level,
            color = palette.terracotta, gloss = 0.3, paint = { s.above(0.45, palette.travertine), s.above(0.72, palette.terracotta) },
        }
    end)
end

function town.amphorae()
    return s.group {
        town.amphora(), copies = { {}, { at = { 0.5, 0, -0.45 }, scale = 0.75 }, { at = { 0.35, 0, 0.55 }, turn = { 0, 0, -14 }, scale = 0.9 } },
    }
end

--- A market stall under a striped awning, heaped with wares of a colour.
function town.stall(stripe, wares)
    local Stripes, Width = 5, 0.52
    local awning = each(Stripes, function(index)
        return s.extrusion {
            { -1.05, 1.75 }, { -1.05, 2.05 }, { 0.8, 2.75 }, { 0.8, 2.65 }, { -0.95, 2 }, depth = Width, turn = { 0, -90, 0 },
            at = { Width * (index - (Stripes + 1) / 2), 0, 0 }, color = index % 2 == 1 and stripe or palette.white, glow = 0.45, detail = 3,
        }
    end)
    return s.group {
        awning, slab(2.3, 0.85, 1.2, -0.1, palette.bark),
        s.group { slab(0.1, 2.1, 0.1, 0, palette.barkDark), at = { 1.15, 0, -0.6 }, mirror = true, detail = 3 },
        s.group { slab(0.1, 2.65, 0.1, 0, palette.barkDark), at = { 1.15, 0, 0.7 }, mirror = true, detail = 3 },
        s.lathe {
            { 0.34, 0 }, { 0.28, 0.22 }, { 0, 0.38 }, sides = 6, at = { -0.72, 0.75, -0.2 }, copies = s.row(3, { 0.72, 0, 0 }),
            color = wares, glow = 0.5, detail = 2,
        },
    }
end

--- A striped tent, four units tall.
function town.pavilion(color)
    local Gores = 10
    local profile = { { 1.9, -0.1 }, { 1.7, 2 }, { 2.05, 1.95 }, { 0.7, 3 }, { 0, 4 } }
    local gores = each(Gores, function(gore)
        return s.sheet {
            columns = 1, rows = #profile - 1, color = gore % 2 == 0 and color or palette.white, facets = 0.6,
            point = function(column, row)
                local angle, radius = 2 * math.pi * (gore - column) / Gores, profile[row + 1][1]
                return { radius * math.sin(angle), profile[row + 1][2], radius * math.cos(angle) }
            end,
        }
    end)
    return s.group { glow = 0.35, gores, s.sphere { at = { 0, 4, 0 }, radius = 0.2, color = palette.brass, detail = 2 } }
end

--- { radius, bays }: two tiers of arches round a ring, and a wall hung with shields above them.
function town.arena(spec)
    local Tier = 3.5
    local width = 2 * spec.radius * math.tan(math.pi / spec.bays) + 0.12
    local arch = marble.archway { width = width, height = Tier, opening = 0.6 * width, clearance = 2.8, depth = 0.7, color = palette.travertine }
    local bay = s.group {
        at = { 0, 0, -spec.radius },
        s.group { arch, copies = s.row(2, { 0, Tier, 0 }) },
        s.sphere { at = { 0, 2 * Tier + 1, -0.3 }, radius = { 0.45, 0.45, 0.14 }, color = palette.brass, glow = 0.4, detail = 1.5 },
    }
    local function ring(reach, from, to, color)
        local radius = (spec.radius + reach) / math.cos(math.pi / spec.bays)
        return s.lathe {
            { radius - 1, from }, { radius, from }, { radius, to }, { radius - 1, to }, closed = true,
            sides = spec.bays, turn = { 0, 180 / spec.bays, 0 }, color = color, facets = 0.7, glow = 0.25,
        }
    end
    return s.group {
        s.group { bay, copies = s.around(spec.bays) },
        ring(-0.6, -1, 2 * Tier, palette.terracottaDark), ring(0.25, 2 * Tier, 2 * Tier + 1.8, palette.crimson),
        each({ Tier - 0.2, 2 * Tier - 0.15, 2 * Tier + 1.8 }, function(y) return ring(0.6, y, y + 0.35, palette.marble) end),
    }
end

--- A wooden horse on wheels, eight units tall.
function town.woodenHorse()
    local function planks(from, count)
        return s.stripes { "#e8a058", "#cf8442", from = { 0, from, 0 }, step = { 0, 0.5, 0 }, count = count }
    end
    local function eye(radius, x, color)
        return s.sphere { at = { x, 7.15, -2.5 }, radius = { 0.12, radius, radius }, color = color, mirror = true, detail = 3, glow = 0.6, shadeless = true }
    end
    local mane = each(6, function(tuft)
        return s.box { at = { 0, 4.9 + 0.56 * tuft, -0.5 - 0.2 * tuft }, size = { 0.36, 0.42, 1.1 }, turn = { -25, 0, 0 }, color = palette.crimson }
    end)
    return s.group {
        color = "#dd944c", glow = 0.2, detail = 1.5,
        slab(2.8, 0.35, 5, 0.5, palette.barkDark),
        s.group {
            s.lathe { { 0, -0.15 }, { 0.7, -0.15 }, { 0.7, 0.15 }, { 0.25, 0.15 }, { 0, 0.3 }, sides = 10, turn = { 0, 0, -90 }, color = palette.lapis },
            copies = { { at = { 1.55, 0.65, -1.7 } }, { at = { 1.55, 0.65, 1.7 } } }, mirror = true,
        },
        s.group { slab(0.7, 2.6, 0.8, 0.8), copies = { { at = { 0.7, 0, -1.4 } }, { at = { 0.7, 0, 1.4 } } }, mirror = true },
        s.box { at = { 0, 4, 0 }, size = { 2.3, 2.2, 4.3 }, round = 0.55, paint = planks(-0.9, 4) },
        s.box { at = { 0, 4.5, 0.3 }, size = { 2.42, 1.34, 1.7 }, round = 0.5, color = palette.teal },
        s.box { at = { 0, 5.7, -1.6 }, size = { 1.2, 3, 1.4 }, round = 0.3, turn = { -20, 0, 0 }, paint = planks(-1, 5) },
        s.box {
            at = { 0, 6.9, -2.7 }, size = { 1.3, 1.35, 2.5 }, round = 0.4, turn = { -20, 0, 0 },
            paint = s.beyond { at = { 0, 0, -0.6 }, towards = { 0, 0, -1 }, color = palette.travertine },
        },
        s.cylinder { at = { 0.42, 7.6, -1.9 }, radius = 0.28, top = 0, height = 0.9, sides = 4, mirror = true },
        s.sphere { at = { 0.28, 6.6, -3.9 }, radius = 0.12, color = palette.barkDark, mirror = true, detail = 2 },
        eye(0.32, 0.62, palette.white), eye(0.19, 0.69, palette.ink), mane,
        s.sweep { { 0, 4.6, 2, 0.25 }, { 0, 4.4, 2.9, 0.4 }, { 0, 2.6, 3.1, 0.1 }, sides = 5, color = palette.crimson },
    }
end

--- A galley under a striped sail, afloat at y = 0.
function town.galley(color)
    local Stripes = 5
    local sail = each(Stripes, function(stripe)
        return s.sheet {
            columns = 1, rows = 3, twoSided = true, color = stripe % 2 == 1 and color or palette.white, glow = 0.55,
            point = function(column, row)
                local across, up = (stripe - 1 + column) / Stripes - 0.5, row / 3
                return { 4.4 * across, 2.2 + 3.4 * up, -0.2 - 0.9 * math.sin(math.pi * (0.25 + 0.75 * up)) * math.cos(2 * across) }
            end,
        }
    end)
    return s.group {
        color = palette.barkDark, sail,
        s.sweep {
            { 0, 2.3, -3.7, 0.16 }, { 0, 0.7, -3.1, 0.5 }, { 0, 0.15, -1.4, 1 }, { 0, 0.15, 1.4, 1 }, { 0, 0.9, 3.2, 0.5 }, { 0, 2.5, 3.7, 0.25 }, { 0, 3, 3, 0.1 },
            sides = 7, color = palette.leather, paint = { s.above(0.45, color), s.above(0.85, palette.ochre) },
        },
        s.cylinder { radius = 0.11, height = 6.2, sides = 4 }, slab(4.8, 0.16, 0.16, 5.55),
        s.capsule {
            from = { 0.9, 0.7, -1.5 }, to = { 2.3, -0.1, -1.1 }, radius = { 0.05, 0.1 }, sides = 3, color = palette.canvas, detail = 2,
            copies = s.row(4, { 0, 0, 0.95 }), mirror = true,
        },
    }
end

--- A lighthouse in three stages, whose fire burns at the height `town.beacon`.
town.beacon = 9.2
function town.lighthouse()
    local function stage(radius, from, to, sides, color)
        return s.lathe {
            { 1.12 * radius, from }, { radius, to - 0.4 }, { 1.2 * radius, to - 0.4 }, { 1.2 * radius, to }, { 0, to },
            sides = sides, facets = 1, turn = { 0, 180 / sides, 0 }, color = color, paint = s.above(to - 0.41, palette.lapis),
        }
    end
    return s.group {
        glow = 0.25, shade = 0.7,
        s.lathe { { 3.8, -1.5 }, { 3.2, 0.4 }, { 0, 0.4 }, sides = 8, facets = 1, color = palette.travertine },
        stage(2.2, 0.4, 4.6, 4, palette.marble), stage(1.2, 4.6, 7.4, 8, palette.marble), stage(0.7, 7.4, 8.8, 8, palette.marble),
        s.group { roundHeaded(0.9, 1.8, 3.5, palette.terracotta), at = { 0, 0.4, 0 } },
        s.group { roundHeaded(0.45, 1, 2.5, palette.terracotta), at = { 0, 5.4, 0 } },
        s.lathe { { 0.3, 8.8 }, { 0.85, town.beacon + 0.1 }, { 0, town.beacon }, sides = 8, color = palette.brass },
    }
end

return town
