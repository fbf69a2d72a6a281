-- Ships and boats. Each floats on the origin with its bow towards +z.
local cargo = require "./_cargo"
local colors = require "../_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local ships = { length = 16 }

--- Along a hull from stern to bow: { z, half its width, the height of its rail }.
local Stations = { { -7, 1.7, 3.6 }, { -4.5, 2.3, 3 }, { 0, 2.5, 2.6 }, { 4, 2.1, 2.8 }, { 6.5, 1.1, 3.3 }, { 8, 0, 3.9 } }

--- Strakes from the keel to the rail, the deck between them, and a flat stern.
local function hull(paint, trim, deck)
    local strakes = {
        { 0.55, -0.2, colors.woodDark }, { 0.92, 0.28, colors.wood }, { 1, 0.5, trim }, { 1, 0.56, paint }, { 0.94, 0.92, trim },
        { 0.94, 1, trim }, { 0.84, 1, colors.wood }, { 0.84, deck, colors.plank }, { 0, deck },
    }
    local bands = each(#strakes - 1, function(index)
        return s.sheet {
            columns = 1, rows = #Stations - 1, color = strakes[index][3],
            point = function(column, row)
                local station, strake = Stations[row + 1], strakes[index + column]
                return { -station[2] * strake[1], station[3] * strake[2], station[1] }
            end,
        }
    end)
    local stern = s.extrusion {
        { -0.93, -0.7 }, { -1.56, 1 }, { -1.7, 1.9 }, { -1.6, 3.6 }, { 1.6, 3.6 }, { 1.7, 1.9 }, { 1.56, 1 }, { 0.93, -0.7 },
        depth = 0.2, at = { 0, 0, -7 }, color = colors.wood, paint = { s.above(1.8, trim), s.above(2.02, paint) },
    }
    return s.group { s.group { bands, mirror = true }, stern, shade = 0.5, glow = 0.2 }
end

--- The ring of foam round a hull that is scaled by so much along x and z, `breadth` wide. It is rounded off astern.
function ships.foam(width, length, breadth)
    return s.sheet {
        columns = 1, rows = #Stations, color = palette.foam, glow = 0.7, shadeless = true, mirror = true,
        point = function(column, row)
            local station, outwards = Stations[math.max(row, 1)], (1 - column) * breadth
            local x, z = 0.7 * width * station[2] + outwards, length * station[1]
            if row == 1 then
                x = 0.85 * width * station[2] + 0.4 * outwards
            elseif row == 0 or row == #Stations then
                x, z = 0, z + (row == 0 and -0.8 or 1) * outwards
            end
            return { -x, 0.4 * breadth - outwards, z }
        end,
    }
end

--- Canvas that bellies towards +z, hanging from the origin. With two cloths it is striped.
function ships.sail(width, height, cloths, isTorn)
    local Strips, Rows = 5, 3
    return s.group(each(Strips, function(strip)
        local drop = isTorn and 0.45 + 0.55 * (strip * 0.618 % 1) or 1
        return s.sheet {
            columns = 1, rows = Rows, twoSided = true, color = cloths[strip % #cloths + 1], glow = 0.65, shade = 0.25, shadeless = true,
            point = function(column, row)
                local across, down = (strip - 1 + column) / Strips - 0.5, drop * row / Rows
                local belly = math.cos(math.pi * across)
                local fall = down * (1 - 0.14 * belly) - (isTorn and row == Rows and 0.14 * column or 0)
                return { across * width * (0.88 + 0.16 * down), -height * fall, 0.2 + 0.2 * height * math.sin(2.5 * down) * (0.4 + 0.6 * belly) }
            end,
        }
    end))
end

--- { height, width, cloths, isTorn, hasSkull }: a mast with two sails and a crow's nest.
function ships.mast(spec)
    local height, width = spec.height, spec.width
    local function yard(y, span, drop)
        return s.group {
            at = { 0, y, 0 }, ships.sail(span, drop, spec.cloths, spec.isTorn),
            s.lathe { { 0.1, -span / 2 }, { 0.1, span / 2 }, turn = { 0, 0, 90 }, at = { 0, 0, 0.15 }, sides = 4, color = colors.woodDark },
        }
    end
    return s.group {
        s.lathe { { 0.24, 0 }, { 0.1, height }, sides = 5, color = colors.woodDark },
        s.lathe { { 0.2, 0 }, { 0.55, 0.1 }, { 0.65, 0.6 }, at = { 0, 0.87 * height, 0 }, sides = 6, color = colors.wood },
        yard(0.6 * height, width, 0.32 * height), yard(0.84 * height, 0.72 * width, 0.22 * height),
        spec.hasSkull and s.group { cargo.jollyRoger(), at = { 0, 0.47 * height, 0.4 + 0.065 * height }, scale = 0.19 * height } or false,
    }
end

local function cabin(paint)
    return s.group {
        s.box { at = { 0, 3.7, -5.7 }, size = { 3.5, 2, 3 }, color = paint, glow = 0.2 },
        s.box { at = { 0, 4.75, -5.7 }, size = { 3.9, 0.25, 3.4 }, color = colors.gold, glow = 0.3 },
        s.box { at = { -1, 3.7, -5.7 }, size = { 0.62, 0.9, 3.1 }, copies = s.row(3, { 1, 0, 0 }), color = colors.lamp, glow = 1 },
    }
end

--- Where a galleon flies its flag.
ships.masthead = { 0, 13.6, -0.5 }

--- { paint, cloths, hasSkull, isTorn }
function ships.galleon(spec)
    local guns = s.group {
        at = { 2.42, 1.92, -3 }, copies = s.row(4, { 0, 0, 1.8 }), shadeless = true,
        s.box { size = { 0.16, 0.62, 0.7 }, color = colors.jet },
        s.cylinder { radius = 0.17, height = 0.7, turn = { 0, 0, -82 }, sides = 5, color = colors.iron, minLevel = "Mid" },
    }
    local shrouds = s.group {
        minLevel = "Mid", color = colors.rope, shadeless = true,
        each(3, function(index) return s.capsule { from = { 2.3, 2.6, -0.6 - 0.7 * index }, to = { 0.2, 10, -0.6 }, radius = 0.04, sides = 3, ends = "Open" } end),
    }
    -- It would cut through a skull.
    local jib = not (spec.isTorn or spec.hasSkull) and s.raw {
        points = { { 0, 5.3, 10.6 }, { 0, 10, 4.8 }, { 0.7, 4.8, 6.6 } }, faces = { { 1, 2, 3 } }, twoSided = true, color = spec.cloths[1], glow = 0.6,
    }
    return s.group {
        hull(spec.paint, colors.gold, 0.8), cabin(spec.paint), s.group { guns, shrouds, mirror = true }, jib,
        s.capsule { from = { 0, 3.4, 7 }, to = { 0, 5.3, 11 }, radius = { 0.2, 0.09 }, sides = 5, color = colors.woodDark },
        s.group { ships.mast(with(spec, { height = 12, width = 7.2, hasSkull = false })), at = { 0, 1.8, -0.5 } },
        s.group { ships.mast(with(spec, { height = 9.4, width = 5.6 })), at = { 0, 2, 4.4 } },
    }
end

--- The same at anchor.
function ships.moored(spec)
    return s.group { ships.galleon(spec), ships.foam(1, 1, 0.5) }
end

--- A rowing boat, three units long, perhaps under sail.
function ships.dinghy(paint, cloth)
    return s.group {
        s.group { hull(paint, palette.white, 0.45), scale = { 0.28, 0.2, 0.2 } },
        s.box { at = { 0, 0.42, -0.6 }, size = { 1.15, 0.06, 0.28 }, copies = s.row(2, { 0, 0, 1 }), color = colors.wood },
        cloth and {
            s.lathe { { 0.06, 0.2 }, { 0.04, 3.3 }, at = { 0, 0, 0.4 }, sides = 4, color = colors.woodDark },
            s.raw {
                points = { { 0, 3.2, 0.4 }, { 0, 0.8, 0.4 }, { 0.9, 0.9, -1.3 }, { 0.7, 2.1, -0.5 } }, faces = { { 1, 2, 4 }, { 2, 3, 4 } },
                colors = { cloth, palette.white, palette.white, cloth }, twoSided = true, glow = 0.6,
            },
        } or false,
    }
end

return ships
