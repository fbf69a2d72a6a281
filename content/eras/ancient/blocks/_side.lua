-- Side paths pay better than the main road, and each kind has something to do of its own.
local leaps = require "lib.levels.leaps"
local picture = require "lib.levels.picture"
local sidePath = require "lib.levels.side_path"

--- A brazier on each kerb. They burn only where a pile of gold lies.
local function braziers(row, areLit)
    local pair = each({ -2.5, 2.5 }, function(x)
        return { template = "eras/ancient/roadside/brazier", at = { x, 0.15, 0 }, data = { ActivityChangerData { active = areLit } } }
    end)
    return { template = "placeables/Group", at = { 0, 0, picture.middleOf(row) }, children = pair }
end

local doves = { template = "eras/ancient/roadside/doves", at = { 0, 0, picture.middleOf(26) } }

--- The potters have left their savings out to dry.
local pottery = {
    the_potters_yard = {
        "......X......s....bb...X......",
        "...bbb......osoo.......X...$..",
        "......X......s.....X..........",
        place = { braziers(4, false), braziers(29, true), doves },
    },
    mind_the_vases = {
        "..ooo.j..bb....X.......s......",
        ".....ojo.......X..bbb..s....$.",
        "......j....X...........Soo....",
        place = { braziers(30, true) },
    },
    clearance_sale = {
        "......X....X..ooo...X.........",
        ".......bb..X.......bb....oo.$.",
        "...oooo.......X.....X....X....",
        place = { braziers(30, true), doves },
    },
}

--- Along the top of the water conduits.
local conduits = {
    high_water = {
        "......X......=####......j.....",
        "../######.######.....X.ooJo.$.",
        "......X......X..../####.......",
        place = { braziers(30, true), sidePath.pileOnDeck(0, 14) },
    },
    mill_race = {
        "..ooo/#######.....X....X......",
        "......X....=######.....oooS.$.",
        ".......X........=####..X......",
        place = { braziers(4, false), braziers(30, true), doves, sidePath.pileOnDeck(1, 20) },
    },
    overflow = {
        "......X....=######......X.....",
        "../##########.....X..../###.$.",
        "......X.........=#####..X.....",
        place = { braziers(30, true), sidePath.pileOnDeck(-1, 17) },
    },
}

--- From jet to jet. The gold of one marked "(" or ")" leads over to the next lane on the left or on the right.
local fountains = {
    nymphs_dance = {
        "...o)..X.......X....)..X......",
        ".......X....(..X.......X....$.",
        "...........X..................",
    },
    water_works = {
        ".......X....)..........X......",
        "...o(..X.......X....)..X......",
        "...............X.....ooJo...$.",
    },
    high_and_dry = {
        ".......X.......s.......X......",
        "...og..X....)..s...oo..X....$.",
        "...........X...Sooo...ooooo...",
    },
}

local Fountain = "eras/ancient/hazards/fountain"
local jets = { g = leaps.pad(Fountain), ["("] = leaps.pad(Fountain, -1), [")"] = leaps.pad(Fountain, 1) }

for _, layout in pairs(fountains) do
    layout.legend = jets
    layout.place = leaps.gold(layout, 13)
end
for _, layout in pairs(pottery) do layout.legend = { b = { template = "eras/ancient/hazards/gold_amphora" } } end
for _, set in ipairs { pottery, conduits, fountains } do
    for _, layout in pairs(set) do layout.speeds = { 14, 24 } end
end

return {
    Side = sidePath.kind("eras/ancient/side_gates/amphora_gate", pottery),
    Side1 = sidePath.kind("eras/ancient/side_gates/aqueduct_gate", conduits),
    Side2 = sidePath.kind("eras/ancient/side_gates/fountain_gate", fountains),
}
