-- Trees that dwarf the palms. Each stands on the origin.
local palette = require "lib.world_palette"
local plants = require "lib.props.plants"
local s = require "lib.shapes"

local trees = {}

--- A creeper that hangs `length` down from the origin and ends in a blossom.
function trees.vine(length, blossom)
    local leaf = plants.frond { length = 0.95, width = 0.3, rise = 5, droop = 70, segments = 2, base = palette.leaf, tip = palette.lime }
    return s.group {
        shadeless = true, glow = 0.3, whole = true,
        s.sweep { { 0, 0, 0, 0.09 }, { 0.15, -0.5 * length, 0, 0.08 }, { 0, -length, 0, 0.06 }, sides = 3, ends = "Open", color = palette.leaf },
        s.with(leaf, { copies = each(math.floor(length), function(index)
            return { at = { 0.08, index - length, 0 }, turn = { 0, 90 + 180 * index, 0 } }
        end) }),
        s.lathe { { 0, -0.45 }, { 0.42, -0.6 }, { 0.25, -0.15 }, { 0, 0.1 }, at = { 0, -length, 0 }, sides = 5, color = blossom, detail = 3 },
    }
end

--- { height, blossom }: a buttressed trunk under a wide crown, with a bough and its vines towards +z.
function trees.giant(spec)
    local height, Roots = spec.height, 5
    local function foliage(x, y, z, radius)
        return s.sphere {
            at = { x, height + y, z }, radius = { radius, 0.55 * radius, radius }, color = palette.leafDark,
            paint = s.above(0, palette.grass, 0.9 * radius), shade = 0.4, glow = 0.35, detail = 1.6,
        }
    end
    local wood = s.byLevel(function(level)
        return s.group {
            color = palette.bark, shade = 0.6, glow = 0.2,
            -- With a side for each root, no edge of the trunk cuts jaggedly across a root's end.
            s.sweep {
                { 0, -0.5, 0, 1.5 }, { 0.2, 0.3 * height, -0.2, 1 }, { -0.2, 0.65 * height, 0.2, 0.85 }, { 0, height, 0.6, 0.9 },
                ends = "Open", sides = Roots, facets = 0.5,
            },
            s.sweep {
                { 0, 3.4, 0.4, 0 }, { 0, 1.2, 1.3, 0.5 }, { 0, -0.3, 2.6, 0.25 },
                ends = "Open", sides = 3 + level, copies = s.around(Roots), color = palette.barkDark,
            },
            s.sweep { { 0, height - 5.5, -0.4, 0.2 }, { 0, height - 3, 2.2, 0.42 }, { 0, height, 3.2, 0.35 }, ends = "Open", sides = 3 + level },
        }
    end)
    return s.group {
        wood, foliage(0, 1.6, 0, 4), foliage(2.8, 0, 0.6, 2.9), foliage(-2.8, 0.2, -0.4, 3), foliage(0, 0.3, 3.2, 2.7),
        s.group { trees.vine(0.5 * height, spec.blossom), at = { 1.4, height, 2.8 } },
        s.group { trees.vine(0.36 * height, spec.blossom), at = { -1.6, height, 2 } },
    }
end

--- A flowering creeper slung along x, from -`reach` to `reach`. It sags by 2, and its middle hangs to 3.6 below its ends.
function trees.garland(reach, blossom)
    return s.group {
        s.sweep {
            { -reach, 0, 0, 0.22 }, { 0, -2, 0, 0.2 }, { reach, 0, 0, 0.22 },
            sides = 4, ends = "Open", color = palette.leaf, glow = 0.3, shadeless = true, detail = 3,
        },
        each(5, function(index)
            local across = (index - 3) / 3
            return s.group { trees.vine(1 + 7 * across ^ 4, blossom), at = { reach * across, 2 * across ^ 2 - 2, 0 } }
        end),
    }
end

--- A fern on a trunk, `height` tall.
function trees.treeFern(height)
    return s.group {
        s.sweep { { 0, -0.2, 0, 0.26 }, { 0.15, 0.5 * height, 0, 0.16 }, { 0, height, 0, 0.2 }, ends = "Open", sides = 5, color = palette.barkDark },
        s.group { plants.fern(palette.leafDark, palette.lime), at = { 0, height - 0.1, 0 }, scale = { 2.3, 1.3, 2.3 }, glow = 0.3 },
    }
end

--- A bare, crooked tree, six units tall.
function trees.snag()
    return s.group {
        color = "#6d4a78", detail = 1.5, shade = 0.6,
        s.sweep { { 0, -0.4, 0, 0.6 }, { 0.3, 1.6, 0, 0.32 }, { -0.3, 3.6, 0, 0.25 }, { 0.3, 6, 0, 0.05 }, sides = 5, ends = "Open" },
        s.sweep { { 0.2, 2.1, 0, 0.2 }, { 1.3, 2.9, 0.2, 0.15 }, { 1.5, 4.3, 0.2, 0.03 }, sides = 4, ends = "Open" },
        s.sweep { { -0.3, 3.5, 0, 0.17 }, { -1.2, 4.1, -0.2, 0.12 }, { -1.4, 5.2, 0, 0.03 }, sides = 4, ends = "Open" },
    }
end

return trees
