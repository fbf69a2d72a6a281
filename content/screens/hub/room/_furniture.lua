-- What makes the tower a home. Each piece stands on its origin and faces -z.
local bones = require "lib.props.bones"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local plants = require "lib.props.plants"
local s = require "lib.shapes"

local furniture = {}

local function bright(index)
    return colors.bright[index % #colors.bright + 1]
end

local function books(count, seed)
    return each(count, function(index)
        local height = 0.4 + 0.16 * ((index * 7 + seed) % 3) / 2
        return s.group {
            at = { (index - 1) * 0.165, 0, 0 },
            s.box { size = { 0.15, height, 0.36 }, at = { 0, height / 2, 0 }, color = bright(index * 2 + seed) },
            s.box { size = { 0.156, 0.05, 0.366 }, at = { 0, height * 0.75, 0 }, color = palette.cream },
        }
    end)
end

function furniture.amphora()
    return s.lathe {
        { 0, 0, 0 }, { 0.13, 0, 0 }, { 0.1, 0.07 }, { 0.26, 0.36 }, { 0.09, 0.56 }, { 0.16, 0.68, 0 }, { 0, 0.66, 0 },
        curved = true, color = palette.clay, gloss = 0.3,
        paint = s.box { size = { 1, 0.1, 1 }, at = { 0, 0.34, 0 }, color = palette.ink },
    }
end

function furniture.globe()
    return s.group {
        s.cylinder { radius = 0.16, top = 0.04, height = 0.14, color = palette.brass },
        s.sphere {
            at = { 0, 0.38, 0 }, radius = 0.25, color = palette.blue, gloss = 0.4, detail = 1.5,
            paint = s.patches { size = 0.2, cover = 0.4, color = palette.lime },
        },
    }
end

--- Books, and a keepsake from each journey.
function furniture.bookcase(seed)
    local Shelves, Gap, Width = 5, 0.82, 1.5
    local keepsakes = { furniture.amphora(), furniture.globe(), s.group { bones.skull(), scale = 0.26, turn = { 0, 200, 0 } } }
    return s.group {
        color = colors.wood,
        s.box { size = { Width, Shelves * Gap, 0.08 }, at = { 0, Shelves * Gap / 2, 0.28 }, color = colors.woodDark },
        s.box { size = { 0.12, Shelves * Gap, 0.62 }, at = { Width / 2, Shelves * Gap / 2, 0 }, round = 0.03, mirror = true },
        s.box { size = { Width + 0.2, 0.1, 0.68 }, at = { 0, 0.05, 0 }, round = 0.03, copies = s.row(Shelves + 1, { 0, Gap, 0 }) },
        each(Shelves, function(shelf)
            local side, y = (shelf + seed) % 2 == 0 and 1 or -1, (shelf - 1) * Gap + 0.1
            return {
                s.group { at = { side > 0 and 0.08 or -0.58, y, -0.04 }, books(4, shelf + seed) },
                s.group { at = { -0.36 * side, y, -0.05 }, keepsakes[(shelf + seed) % #keepsakes + 1] },
            }
        end),
    }
end

function furniture.pottedPlant(color)
    return s.group {
        s.cylinder { radius = 0.22, top = 0.3, height = 0.4, round = 0.04, color = color, gloss = 0.3, detail = 3 },
        s.torus { radius = 0.29, tube = 0.055, at = { 0, 0.4, 0 }, color = palette.cream, detail = 3 },
        s.group { at = { 0, 0.38, 0 }, scale = 0.42, plants.broadleaf(palette.leafDark, palette.lime) },
    }
end

function furniture.mug(color)
    return s.group {
        color = color, gloss = 0.4, detail = 4,
        s.cylinder { radius = 0.07, height = 0.13, round = 0.015 },
        s.cylinder { radius = 0.052, height = 0.01, at = { 0, 0.122, 0 }, color = palette.leatherDark },
        s.torus { radius = 0.04, tube = 0.014, at = { 0.08, 0.065, 0 }, turn = { 90, 0, 0 } },
    }
end

local function cake()
    return s.group {
        detail = 1.6,
        s.cylinder { radius = 0.3, height = 0.03, round = 0.012, color = palette.white },
        s.cylinder {
            radius = 0.23, height = 0.2, round = 0.04, color = palette.sand,
            paint = { s.above(0.07, palette.leather), s.above(0.1, palette.sand), s.above(0.14, "#ff9ccb") },
        },
        s.sphere { at = { 0.14, 0.22, 0 }, radius = 0.04, color = palette.red, gloss = 0.6, copies = s.around(6), shadeless = true, detail = 2.5 },
        s.sphere { at = { 0, 0.22, 0 }, radius = 0.06, color = palette.white, shadeless = true, detail = 2 },
    }
end

local function teapot()
    return s.group {
        color = palette.teal, gloss = 0.5, detail = 2,
        s.sphere { at = { 0, 0.12, 0 }, radius = { 0.15, 0.125, 0.15 }, paint = s.above(0.2, palette.cream) },
        s.sphere { at = { 0, 0.26, 0 }, radius = 0.03, color = palette.brass },
        s.sweep { { 0.12, 0.08, 0, 0.04 }, { 0.2, 0.14, 0, 0.028 }, { 0.25, 0.22, 0, 0.02 } },
        s.torus { radius = 0.07, tube = 0.018, at = { -0.16, 0.13, 0 }, turn = { 90, 0, 0 } },
    }
end

furniture.teapotPlace = { 0.42, 0.68, -0.05 }

--- Laid for tea.
function furniture.table()
    local Top = furniture.teapotPlace[2]
    return s.group {
        detail = 2,
        s.lathe { { 0, 0 }, { 0.42, 0 }, { 0.36, 0.08 }, { 0.12, 0.16 }, { 0.16, Top - 0.1 }, { 0, Top - 0.1 }, round = 0.03, color = colors.woodDark },
        s.cylinder {
            radius = 0.84, height = 0.12, round = 0.04, detail = 1.5, at = { 0, Top - 0.12, 0 }, color = colors.wood, shade = 0.3,
            paint = s.cylinder { radius = 0.7, height = 0.2, at = { 0, 0.1, 0 }, color = palette.cream },
        },
        s.group { at = { -0.12, Top, -0.2 }, cake() },
        s.group { at = furniture.teapotPlace, turn = { 0, 200, 0 }, teapot() },
        each({ { -0.56, 0.06 }, { -0.28, 0.44 }, { 0.24, 0.46 }, { 0.36, -0.44 } }, function(place, index)
            return s.group { at = { place[1], Top, place[2] }, turn = { 0, index * 80, 0 }, furniture.mug(bright(index)) }
        end),
    }
end

function furniture.pouffe(index, height)
    return s.cylinder {
        radius = 0.33, height = height, round = 0.13, color = bright(index),
        paint = s.box { size = { 1, 0.06, 1 }, at = { 0, height / 2, 0 }, color = palette.cream },
    }
end

function furniture.goldPile()
    local bar = s.box { size = { 0.24, 0.14, 0.46 }, round = 0.025, color = palette.brass, gloss = 0.8, glow = 0.15 }
    return each({ { -0.26, 0 }, { 0, 0 }, { 0.26, 0 }, { -0.13, 1 }, { 0.13, 1 }, { 0, 2 } }, function(place)
        return s.with(bar, { at = { place[1], 0.07 + 0.14 * place[2], 0 } })
    end)
end

function furniture.bookPile()
    return each(3, function(index)
        return s.box {
            size = { 0.56 - 0.05 * index, 0.12, 0.4 }, round = 0.02, at = { 0, index * 0.12 - 0.06, 0 }, turn = { 0, index * 47 % 30, 0 },
            color = bright(index * 2), paint = s.box { size = { 0.44 - 0.05 * index, 0.07, 1 }, color = palette.cream },
        }
    end)
end

--- Hangs `drop` below its origin.
function furniture.lantern(drop)
    return s.group {
        at = { 0, -drop, 0 }, color = palette.brass, gloss = 0.6, detail = 3,
        s.cylinder { radius = 0.018, height = drop, color = palette.ink, sides = 4, shadeless = true },
        s.cylinder { radius = 0.3, top = 0.06, height = 0.18, at = { 0, 0.22, 0 }, round = 0.03 },
        s.sphere { radius = { 0.25, 0.29, 0.25 }, color = colors.lamp, glow = 1, shade = 0 },
        s.cylinder { radius = 0.08, top = 0.15, height = 0.08, at = { 0, -0.32, 0 }, round = 0.02 },
    }
end

--- A line between two points that sags, with `count` of whatever `hang(index)` makes.
local function garland(from, to, sag, count, hang)
    local function along(share)
        local point = each(3, function(axis) return from[axis] + (to[axis] - from[axis]) * share end)
        point[2] = point[2] - 4 * sag * share * (1 - share)
        return point
    end
    return s.group {
        shadeless = true, shade = 0,
        s.sweep { path = each(7, function(index) return with(along((index - 1) / 6), { [4] = 0.018 }) end), sides = 4, color = palette.ink },
        each(count, function(index)
            local share = (index - 0.5) / count
            local slope = (to[2] - from[2] - 4 * sag * (1 - 2 * share)) / (to[1] - from[1])
            return s.group { at = along(share), turn = { 0, 0, math.deg(math.atan(slope)) }, hang(index) }
        end),
    }
end

function furniture.bunting(from, to, sag, count)
    return garland(from, to, sag, count, function(index)
        return s.extrusion { { -0.19, 0 }, { 0, -0.44 }, { 0.19, 0 }, depth = 0.02, color = bright(index), glow = 0.3 }
    end)
end

function furniture.fairyLights(from, to, sag, count)
    return garland(from, to, sag, count, function()
        return s.sphere { at = { 0, -0.08, 0 }, radius = { 0.07, 0.09, 0.07 }, color = colors.lamp, glow = 1, detail = 4 }
    end)
end

return furniture
