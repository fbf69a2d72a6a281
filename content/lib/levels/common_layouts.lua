-- The layouts that suit any era. An era that writes a set of one of these types replaces it.
-- Branches leave in row 10 and have all their lanes from row 13; a crossroad has one picture for each sub-path.
local courses = require "lib.levels.courses"

local Empty = ".............................."

local function mirrored(layout, shape)
    local lines = each(#layout, function(line) return layout[line + 2 - 2 * ((line - 1) % 3)] end)
    return with(layout, lines, { shape = shape })
end

local sideCrossroad = {
    shape = "CrossroadSideRight",
    "..................X......j....",
    "............ooooo....ooooJ....",
    "..................X......j....",

    Empty,
    "...oooooooooooooooooo..$......",
    Empty,
}

local sideOutro = {
    shape = "SideOutroRight",
    "...ooooo......................",
    ".........ooooo.......?........",
    "...............oooo...........",
}

local Padlock = { template = "placeables/SpecialPathPadLock", at = { 0, 0, courses.gateAt - 1.5 } }
local Branch = { Empty, "............oooooooooooooo....", Empty }

local function threeWays(shape, middle)
    local lines = middle and { Empty, middle, Empty } or {}
    for _ = 1, 2 do table.move(Branch, 1, #Branch, #lines + 1, lines) end
    return with(lines, { shape = shape })
end

return {
    RaceStart = {
        race_start = {
            bend = { 0, -0.6 },
            "........................oooo..",
            "..................ooooo.......",
            Empty,
        },
    },
    SideCrossroad = { fork_right = sideCrossroad, fork_left = mirrored(sideCrossroad, "CrossroadSideLeft") },
    SideOutro = { merge_right = sideOutro, merge_left = mirrored(sideOutro, "SideOutroLeft") },
    SideTransition = {
        rejoined = {
            "........X.........ooooooJ.....",
            "..ooooooooo...X.........j.....",
            "........X...............j.....",
        },
    },
    SpecialCrossroad = {
        gate_open = threeWays("CrossroadOpen", "...oooooooooooo...ooooooooooo."),
        gate_closed = with(threeWays "CrossroadClosed", { place = { Padlock } }),
    },
    Portal = { portal = threeWays("CrossroadOpen", "...ooooooooo..................") },
    Jetpack = {
        sky_weave = {
            "......oooo..............oooo..",
            "ooooo......oooo....oooo.......",
            "...............ooo............",
        },
        sky_sweep = {
            "..........................ooo.",
            "oooo.............oooooooo.....",
            ".....ooooooooooo..............",
        },
        sky_steps = {
            "....oooooo....................",
            "ooo........ooo..........oooooo",
            "...............oooooooo.......",
        },
    },
}
