-- What is built along the shore. Each stands on the origin and shows its front to -z.
local cargo = require "./_cargo"
local colors = require "../_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local port = {}

--- A landing stage of { width, length }, level with the pier.
function port.jetty(width, length)
    return s.group {
        whole = true,
        s.box { at = { 0, -0.15, 0 }, size = { width, 0.25, length }, color = colors.plank, shade = 0.25, glow = 0.2 },
        s.lathe {
            { 0.17, -1.3 }, { 0.17, 0.45 }, { 0, 0.5 }, at = { width / 2, 0, -length / 2 }, sides = 5, color = colors.wood,
            mirror = true, copies = s.row(2, { 0, 0, length }),
        },
    }
end

--- { wall, roof, floors }: four units square, wider with every floor, with lit windows to the front and both sides.
function port.house(spec)
    local Storey = 2.5
    local eaves, width = Storey * spec.floors, 3.3 + 0.35 * spec.floors
    local floors = each(spec.floors, function(floor)
        local size, y = 3.3 + 0.35 * floor, Storey * (floor - 0.5)
        local function opening(at, extent)
            return s.group {
                at = at, shadeless = true,
                s.box { size = { extent[1], 0.95, extent[2] }, color = colors.lamp, glow = 1 },
                s.box { size = { extent[3], 1.15, extent[4] }, color = spec.roof },
            }
        end
        return {
            s.box { at = { 0, y, 0 }, size = { size, Storey, size }, color = floor == 1 and palette.cream or spec.wall },
            s.box { at = { 0, y + Storey / 2, 0 }, size = { size + 0.45, 0.2, size + 0.45 }, color = colors.woodDark },
            s.group { opening({ 0.85, y + 0.1, 0 }, { 0.6, size + 0.16, 1.1, size + 0.08 }), mirror = true },
            opening({ 0, y + 0.1, 0 }, { size + 0.16, 0.9, size + 0.08, 1.6 }),
        }
    end)
    local half = width / 2
    return s.group {
        glow = 0.25, shade = 0.6, floors,
        s.extrusion { { -half, eaves }, { 0, eaves + 1.9 }, { half, eaves }, depth = width, color = spec.wall },
        s.extrusion {
            { -half - 0.5, eaves - 0.3 }, { -half - 0.6, eaves + 0.05 }, { 0, eaves + 2.4 }, { half + 0.6, eaves + 0.05 }, { half + 0.5, eaves - 0.3 },
            { 0, eaves + 1.9 }, depth = width + 0.7, color = spec.roof,
        },
        s.stamp { at = { 0, eaves + 0.75, 0 }, radius = { 0.36, 0.36 }, depth = width + 0.1, color = colors.navy, minLevel = "Mid" },
    }
end

--- A counter under a striped awning.
function port.stall(cloth, wares)
    return s.group {
        s.box { at = { 0, 0.4, 0 }, size = { 1.8, 0.8, 1 }, color = colors.wood },
        s.lathe { { 0.05, 0 }, { 0.05, 2 }, at = { 0.85, 0, -0.45 }, mirror = true, sides = 4, color = colors.woodDark },
        s.extrusion {
            { -0.8, 1.75 }, { -0.8, 2 }, { 0, 2.45 }, { 0.8, 2 }, { 0.8, 1.75 }, depth = 2.1, turn = { 0, 90, 0 }, color = cloth, glow = 0.4,
            paint = s.stripes { palette.white, cloth, from = { 0, 0, -0.63 }, step = { 0, 0, 0.42 }, count = 4 },
        },
        s.sphere { at = { -0.55, 0.9, -0.15 }, radius = 0.24, copies = s.row(3, { 0.55, 0, 0 }), color = wares, glow = 0.4, minLevel = "Mid" },
    }
end

--- A round cabin under thatch.
function port.hut(wall)
    return s.group {
        facets = 0.7, glow = 0.2,
        s.cylinder { radius = 1.5, height = 2.2, sides = 8, color = wall },
        s.box { at = { 0, 0.8, -1.3 }, size = { 0.9, 1.6, 0.5 }, color = colors.jet },
        s.lathe { { 1.4, 2 }, { 2.4, 1.8 }, { 1.3, 3 }, { 1.6, 2.9 }, { 0.2, 4.3 }, { 0.35, 4.7 }, { 0, 4.6 }, sides = 9, color = "#f5b93f" },
    }
end

--- Pennants slung along x, from -`reach` to `reach`. The line sags by 1.
function port.bunting(reach)
    local tints = { colors.crimson, palette.yellow, colors.royal, palette.white }
    local count = math.floor(2.2 * reach)
    local function along(share) return { reach * (2 * share - 1), (2 * share - 1) ^ 2 - 1, 0 } end
    return s.group {
        whole = true,
        each(count, function(index)
            local from, to = along((index - 1) / count), along(index / count)
            return s.raw {
                points = { from, to, { (from[1] + to[1]) / 2, from[2] - 0.85, 0 } }, faces = { { 1, 2, 3 } },
                twoSided = true, color = tints[index % #tints + 1], glow = 0.8, shadeless = true,
            }
        end),
    }
end

local function courses(height)
    return { s.below(0.5, "#5fae9a"), s.above(0.5, colors.masonryDark), s.above(1.4, colors.masonry), s.above(height - 1.1, colors.masonryDark), s.above(height - 0.7, colors.masonry) }
end

--- A round bastion with battlements, or under a pointed roof.
function port.tower(radius, height, roof)
    return s.group {
        glow = 0.2, shade = 0.6, color = colors.masonry,
        s.lathe {
            { 1.2 * radius, -1 }, { radius, 1.4 }, { 0.92 * radius, height - 1.1 }, { 1.12 * radius, height - 0.7 }, { 1.12 * radius, height }, { 0, height },
            sides = 10, facets = 0.7, paint = courses(height),
        },
        s.group {
            s.box { at = { 0, 0.6 * height, -0.5 * radius }, size = { 0.45, 1.2, 0.94 * radius }, color = colors.jet },
            copies = { {}, { turn = { 0, 72, 0 } }, { turn = { 0, -72, 0 } } },
        },
        roof and s.cylinder { at = { 0, height, 0 }, radius = 1.3 * radius, top = 0, height = 1.7 * radius, sides = 10, facets = 0.7, color = roof }
            or s.box { at = { 0, height + 0.3, 0.98 * radius }, size = { 0.42 * radius, 0.7, 0.4 }, copies = s.around(8) },
    }
end

--- A curtain wall along z, with a gun in every other gap of its battlements, aimed at -x.
function port.rampart(length, height)
    local merlons = math.floor(length / 2.4)
    local step = length / merlons
    return s.group {
        glow = 0.2, shade = 0.6, color = colors.masonry,
        s.extrusion { { -1.5, -1 }, { -1, 1.4 }, { -0.9, height }, { 1.4, height }, { 1.4, -1 }, depth = length, paint = courses(height) },
        s.box { at = { -0.7, height + 0.35, (step - length) / 2 }, size = { 0.5, 0.8, 0.5 * step }, copies = s.row(merlons, { 0, 0, step }) },
        s.group { cargo.cannon(), at = { 0.15, height, 2 * step - length / 2 }, turn = { 0, 90, 0 }, scale = 1.5, copies = s.row(merlons // 3, { 0, 0, 3 * step }) },
    }
end

--- Fourteen units tall.
function port.lighthouse()
    return s.group {
        glow = 0.3, detail = 1.5,
        s.lathe {
            { 2.1, 0 }, { 1.25, 10 }, { 1.9, 10.4 }, { 1.9, 10.9 }, { 0, 10.9 }, sides = 12, color = palette.white,
            paint = { s.stripes { colors.crimson, palette.white, from = { 0, 2, 0 }, step = { 0, 2, 0 }, count = 4 }, s.above(10, colors.navy) },
        },
        s.cylinder { at = { 0, 10.9, 0 }, radius = 1.05, height = 1.6, sides = 8, color = colors.lamp, glow = 1 },
        s.cylinder { at = { 0, 12.5, 0 }, radius = 1.6, top = 0, height = 1.5, sides = 8, facets = 0.7, color = colors.crimson },
        s.box { at = { 0, 0.9, -1.9 }, size = { 0.9, 1.8, 0.5 }, color = colors.navy },
    }
end

--- A derrick whose jib holds a crate out towards -x.
function port.crane()
    local function spar(from, to, radius) return s.capsule { from = from, to = to, radius = radius, sides = 4, ends = "Open" } end
    return s.group {
        color = colors.woodDark,
        spar({ 0, -1, 0 }, { 0, 6.4, 0 }, 0.22), spar({ 0, 3, 0 }, { -2.2, 6.2, 0 }, 0.13), spar({ 0.8, 6.1, 0 }, { -2.6, 6.2, 0 }, 0.16),
        s.group { spar({ -2.3, 6.2, 0 }, { -2.3, 4.2, 0 }, 0.04), color = colors.rope },
        s.group { cargo.crate { 1.1, 1.1, 1.1 }, at = { -2.3, 3.1, 0 }, turn = { 0, 25, 0 } },
    }
end

--- A cresset on a pole, 2.6 high.
function port.torch(flame)
    return s.group {
        shadeless = true, detail = 2,
        s.lathe { { 0.09, -1 }, { 0.07, 1.7 }, { 0.26, 2 }, sides = 5, color = colors.woodDark },
        s.lathe { { 0.16, 1.95 }, { 0.27, 2.2 }, { 0, 2.85 }, sides = 5, color = palette.yellow, glow = 1, paint = s.above(2.4, flame or palette.lava, 0.5) },
    }
end

return port
