-- The smugglers' ways pay better than the main pier, and each kind has something to do of its own. Where the pier has
-- gone is in "_perils.lua".
local sidePath = require "lib.levels.side_path"

--- Kegs full of gold, right and left.
local hoard = {
    x_marks_the_spot = {
        "...bbb.....X.......bb......X..",
        "......X....X..oooo..X..oo...b.",
        "......X.......X.....X......X..",
    },
    finders_keepers = {
        "......s....X....bb.....X......",
        "..ooooSoo..X......s..bb...oob.",
        "......s.......X...s....X......",
    },
    rum_punch = {
        "....ooJo.......X.......X......",
        "......j..bb....X..s..bb.....b.",
        "......j....X...ooSoo...X......",
    },
}

--- Over the stacked cargo, from plank to plank.
local cargo = {
    contraband = {
        "......X......====###......s...",
        "../#######.#######.....ooSo.$.",
        "......X......====.........s...",
        place = { sidePath.pileOnDeck(0, 15) },
    },
    stevedores = {
        "..ooo/######......X......X....",
        "......X...=######...../###..$.",
        ".......X.......=####....X.....",
        place = { sidePath.pileOnDeck(1, 18) },
    },
    shifting_load = {
        "......X......./######.........",
        "..../#######.........X...X..$.",
        "......X....=#####.......ooo...",
        place = { sidePath.pileOnDeck(-1, 19) },
    },
}

for _, layout in pairs(hoard) do layout.legend = { b = { template = "eras/pirates/hazards/gold_keg" } } end
for _, set in ipairs { hoard, cargo } do
    for _, layout in pairs(set) do layout.speeds = { 14, 24 } end
end

return {
    Side = sidePath.kind("eras/pirates/side_gates/keg_gate", hoard),
    Side2 = sidePath.kind("eras/pirates/side_gates/cargo_gate", cargo),
}
