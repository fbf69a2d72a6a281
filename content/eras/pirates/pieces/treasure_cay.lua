-- A side path over the sandbank where the loot is kept.
local cargo = require "../props/_cargo"
local coast = require "../_coast"
local colors = require "../_colors"
local dressing = require "../_dressing"
local life = require "../_life"
local piece = require "lib.levels.piece"

local shore = coast.new { seed = 18, islands = { { 0, 32, 11, 25 }, { 0, 88, 11, 25 } } }

local loot = each(12, function(index)
    local side, z = index % 2 * 2 - 1, (index > 6 and 31 or 11) + 6 * index
    local heap = index % 3 == 0 and cargo.chest(index % 2 == 0 and colors.crimson or colors.royal, true) or cargo.hoard(index)
    return shore.put { heap, 4.3 * side, z, turn = 25 * side, scale = 1.3 + 0.2 * (index % 3), clear = 2.6 }
end)
local staff, flag = dressing.flagstaff("black_flag", 5, -0.3, 78, 5)

local model = shore.model { loot, staff, dressing.tropical(shore, 50), dressing.stacks(shore, { { -15, 60, 4, 11 }, { 17, 64, 4, 9 } }) }

return piece.make { model, flag, life.boat("rowing_boat", 4.2, 60, 40), life.gulls(-1, 5, 62), mood = "sunset", blocks = { "Side" } }
