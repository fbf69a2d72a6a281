-- Side paths pay better than the main road, and each kind has something to do of its own. This one leads over felled
-- trunks; the springs' and the gourds' are in "_springs.lua" and "_wildlife.lua".
local sidePath = require "lib.levels.side_path"

return {
    Side = sidePath.kind("eras/prehistoric/side_gates/trunk_gate", {
        up_in_the_crystals = {
            speeds = { 14, 24 },
            "......X....../########.....X..",
            "../###########.....X..oooo..$.",
            "......X......X.....X.......X..",
            place = { sidePath.pileOnDeck(-1, 20) },
        },
        log_ride = {
            speeds = { 14, 24 },
            "......X.....=#######......X...",
            "../###########....X.......X.$.",
            "......X..../####....X...oooo..",
            place = { sidePath.pileOnDeck(-1, 17) },
        },
        three_storeys = {
            speeds = { 14, 24 },
            "......X..##===####.####.....X.",
            "../######.....X......X..oooo$.",
            "......X............/####....X.",
            place = { sidePath.pileOnDeck(-1, 16) },
        },
    }),
}
