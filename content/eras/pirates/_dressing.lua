-- What many pieces are dressed with.
local colors = require "./_colors"
local coast = require "./_coast"
local life = require "./_life"
local palette = require "lib.world_palette"
local plants = require "lib.props.plants"
local reef = require "./props/_reef"
local s = require "lib.shapes"
local ships = require "./props/_ships"

local dressing = {}

dressing.rigs = {
    raider = { paint = colors.jet, cloths = { colors.jet, "#3d3160" }, hasSkull = true },
    corsair = { paint = colors.crimson, cloths = { colors.sail, colors.crimson } },
    trader = { paint = colors.royal, cloths = { colors.sail, "#ffe7c0" } },
}

--- Palms and undergrowth for all the islands, with a palm to every so many square units.
function dressing.tropical(shore, landPerPalm)
    return {
        shore.grow { plants.palm(5.5), every = landPerPalm, from = 4.6, scale = { 0.8, 1.3 }, turn = { 190, 350 } },
        shore.grow { plants.bush(), every = 45, from = 7, scale = { 1.1, 1.9 } },
        shore.grow { plants.broadleaf(palette.petal, palette.coral), every = 60, from = 4, to = 9, scale = { 0.6, 0.9 } },
        shore.grow { plants.fern(), every = 26, from = 3.6, to = 9, scale = { 0.7, 1.1 } },
        shore.grow { reef.starfish(palette.coral), every = 22, from = 2.7, to = 6, turn = { -60, 60 }, minLevel = "Mid" },
    }
end

--- Sea stacks { x, z, radius, height }.
function dressing.stacks(shore, stacks)
    return each(stacks, function(stack)
        local x, z, radius, height = table.unpack(stack)
        return shore.float { reef.stack(radius, height, z), x, z, turn = 7 * z, clear = 1.2 * radius }
    end)
end

--- A galleon at anchor, for the model, and its flag, for the piece.
function dressing.galleon(shore, rig, x, z, turn)
    local heading, masthead = math.rad(turn), ships.masthead
    return shore.float { ships.moored(dressing.rigs[rig]), x, z, turn = turn, clear = ships.length / 2 },
        life.flag(rig == "raider" and "red_flag" or "black_flag", x + masthead[3] * math.sin(heading), coast.seaLevel + masthead[2], z + masthead[3] * math.cos(heading))
end

--- A staff on a pile or a roof, for the model, and its flag, for the piece.
function dressing.flagstaff(mesh, x, foot, z, top)
    return s.lathe { { 0.09, foot }, { 0.06, top }, { 0, top + 0.2 }, at = { x, 0, z }, sides = 4, color = colors.woodDark, shadeless = true },
        life.flag(mesh, x, top - 1.25, z)
end

return dressing
