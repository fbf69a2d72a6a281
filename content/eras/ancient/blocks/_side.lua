-- Side paths pay better than the main road, and ask a little more.
local picture = require "lib.levels.picture"

--- A brazier on each kerb. They burn only where a pile of gold lies.
local function braziers(row, areLit)
    local pair = each({ -2.5, 2.5 }, function(x)
        return { template = "eras/ancient/roadside/brazier", at = { x, 0.15, 0 }, data = { ActivityChangerData { active = areLit } } }
    end)
    return { template = "placeables/Group", at = { 0, 0, picture.middleOf(row) }, children = pair }
end

local doves = { template = "eras/ancient/roadside/doves", at = { 0, 0, picture.middleOf(26) } }

return {
    Side = {
        rose_walk = {
            "...oooooooo......X...s........",
            "......j....ooooooooooSoooo..$.",
            "......j..........X...s........",
            place = { braziers(3, false), braziers(29, true), doves },
        },
        garden_wall = {
            ".........X.......X............",
            "......./==========.....X......",
            "..ooo/###########...oooSoo..$.",
            place = { braziers(4, false), braziers(29, true) },
        },
        lemon_lane = {
            "......X.........X.....ooooo...",
            "..>ooooooooSooooooooo..X..?...",
            "......X.........X.............",
            place = { doves },
        },
        nymphs_dance = {
            "........oooooooo.....X........",
            "..ooooo....X....ooo..X........",
            ".....X.....X.......ooooooo..$.",
            place = { braziers(29, true) },
        },
    },
}
