-- Everything in the hub that only stands there, as one model with its shade baked in.
local building = require "./_building"
local colors = require "./_colors"
local draw = require "lib.drawing"
local effects = require "lib.effects"
local furniture = require "./_furniture"
local layout = require "screens.hub._layout"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local scenery = require "lib.cartoon.scenery"
local signs = require "screens.hub._signs"
local timeMachine = require "lib.props.time_machine"

local Lanterns = { { -2.55, 5.35, 2.6 }, { 2.55, 5.35, 2.6 } }
local LanternDrop = 6

local function put(at, turn, shapes, scale)
    return s.group { at = at, turn = { 0, turn, 0 }, scale = scale, shapes }
end

local model = s.mesh {
    triangles = { 14000, 41000 },
    shading = { reach = 1.1, sun = { -0.35, 0.85, -0.4 }, sunStrength = 0.45 },
    seenFrom = { space = { { -1, 2, -13 }, { 1, 7, 2 } }, falloff = 6 },
    building.shapes,
    put(layout.table, 0, furniture.table()),
    each(layout.seats, function(seat, index) return put({ seat.x, 0, seat.z }, 0, furniture.pouffe(index, layout.seatHeight)) end),
    put({ -3.45, 0, 4.7 }, -28, furniture.bookcase(0)),
    put({ 3.45, 0, 4.7 }, 28, furniture.bookcase(1)),
    put({ -3.3, 4.2, 4.6 }, 0, furniture.pottedPlant(palette.petal), 0.9),
    put({ 3.3, 4.2, 4.6 }, 70, furniture.pottedPlant(palette.blue), 0.9),
    put({ -2.85, 0, 1.9 }, 30, furniture.pottedPlant(palette.coral), 1.4),
    put({ 2.45, 0, -1.3 }, 0, furniture.pottedPlant(palette.teal), 1.1),
    put({ 1.65, 0, -0.7 }, 25, s.group { detail = 3, furniture.goldPile() }, 0.9),
    put({ 1.5, 0, -1.7 }, -20, furniture.bookPile()),
    put({ -5.6, 0, 3 }, 0, furniture.amphora(), 2.2),
    put({ 5.6, 0, 3 }, 0, furniture.globe(), 2.6),
    put({ -6.4, 0, 5.9 }, 0, furniture.bookcase(2)),
    put({ 6.4, 0, 5.9 }, 0, furniture.bookcase(3)),
    each(Lanterns, function(at) return put({ at[1], at[2] + LanternDrop, at[3] }, 0, furniture.lantern(LanternDrop)) end),
    furniture.bunting({ -4, 7.2, 5.4 }, { 4, 7.2, 5.4 }, 0.85, 15),
    furniture.fairyLights({ -4, 6.5, 5.8 }, { 0, 7.9, 5.8 }, 0.6, 8),
    furniture.fairyLights({ 0, 7.9, 5.8 }, { 4, 6.5, 5.8 }, 0.6, 8),
    s.group { ghost = true, put(layout.machine, layout.machineTurn, timeMachine.bulk) },
}

local function evening()
    local function cloud(x, y, scale) return draw.moved(("translate(%s %s) scale(%s)"):format(x, y, scale), scenery.cloud) end
    return {
        draw.fill(draw.rect(0, 0, 512, 512), { "#4b3bb8", "#a254d0", "#ff8fa0", "#ffd08a", "#ffe9b0" }),
        each(26, function(index) return draw.glint(index * 197 % 512, index * 71 % 150, 2.5 + index % 3 * 1.6) end),
        draw.fill("M372 52A26 26 0 1 0 398 92A22 22 0 0 1 372 52Z", "#fff6c8"),
        '<g opacity="0.75">', cloud(70, 180, 0.4), cloud(460, 200, 0.36), cloud(170, 92, 0.22), "</g>",
    }
end

return object "room" {
    MeshRenderer { mesh = model, materials = { "materials/world/solid" }, detailRange = 10 },
    signs.disc "sky" { position = { 0, building.window.y, layout.wall - 0.12 }, radius = building.window.radius, drawing = evening() },
    each(Lanterns, function(at, index)
        return effects.particles("lampGlow" .. index) {
            position = { at[1], at[2], at[3] - 0.5 }, loops = true, headStart = 4, perSecond = 0.7, seconds = 3, size = 1.7,
            sprites = { "glow" }, light = true, colors = { "#ffb04080" },
            colorOverLife = { { 0, "#ffffff00" }, { 0.5, "#ffffff" }, { 1, "#ffffff00" } },
        }
    end),
    effects.particles "motes" {
        position = { 0, 3, 1.5 }, loops = true, headStart = 6, perSecond = 4, seconds = 6, box = { 6, 4, 5 }, speed = 0.12,
        sprites = { "dot" }, light = true, colors = { colors.lamp }, size = { 0.03, 0.07 },
        colorOverLife = { { 0, "#ffffff00" }, { 0.5, "#ffffffc0" }, { 1, "#ffffff00" } },
    },
    effects.particles "steam" {
        position = each(3, function(axis) return layout.table[axis] + furniture.teapotPlace[axis] + (axis == 2 and 0.25 or 0) end),
        loops = true, headStart = 2, perSecond = 2, seconds = 1.8, spread = 10, speed = 0.25, sprites = { "puff_small" }, size = 0.16,
        sizeOverLife = { { 0, 0.3 }, { 1, 1.3 } }, colorOverLife = { { 0, "#ffffff00" }, { 0.3, "#ffffff90" }, { 1, "#ffffff00" } },
    },
}
