-- The layouts that suit any era. An era that writes a set of one of these types replaces it.
-- Branches leave in row 10 and have all their lanes from row 13; a crossroad has one picture for each sub-path.
-- A flight that is cut short there lands in row 5, which must be clear up to the fork.
local courses = require "lib.levels.courses"
local shots = require "lib.levels.shots"

local Slow, Fast = { 12, 18 }, { 20, 24 }
local Empty = ".............................."

local function mirrored(layout, shape)
    local lines = each(#layout, function(line) return layout[line + 2 - 2 * ((line - 1) % 3)] end)
    return with(layout, lines, { shape = shape })
end

local sideCrossroad = {
    shape = "CrossroadSideRight", speeds = Slow,
    "...X..............X......j....",
    "............ooooo....ooooo....",
    "...X...........X.........j....",

    "................X......j......",
    "....ooooooooooooooooo...$.....",
    "...................X......j...",
}

local fastSideCrossroad = {
    shape = "CrossroadSideRight", speeds = Fast,
    "...X............X....X........",
    "...............oooo..X..ooooo.",
    "...X............X..ooooo..X...",

    "................X..ooooo..X...",
    "...............oooo..X..oo.$..",
    "................X....X........",
}

local sideOutro = {
    shape = "SideOutroRight",
    "...ooooo....X.................",
    "......X..ooooo....j..?........",
    "..........X....oooo...........",
}

local Padlock = { template = "placeables/SpecialPathPadLock", at = { 0, 0, courses.gateAt - 1.5 } }
local Branches = {
    speeds = Slow,
    "................X.......X.....",
    "...j........oooooooo..oooo....",
    "....................X.........",

    "....................X.........",
    "...j........oooooooo..oooo....",
    "................X.......X.....",
}
local FastBranches = {
    speeds = Fast,
    "................X....X........",
    "...X...........oooo..X..ooooo.",
    "................X..ooooo..X...",

    "................X..ooooo..X...",
    "...X...........oooo..X..ooooo.",
    "................X....X........",
}

local GateRoad = {
    "......................X.......",
    "...oooooooooooo...ooooooooooo.",
    "..........................X...",
}
local PortalRoad = { Empty, "...ooooooooo..................", Empty }

--- The camera closes in for the way through. Further back, its gate would reach into the other roads.
local PortalShot = shots.from(courses.apartAt + 1, "PortalBehind")

--- The road to a gate, if it is open, and the two that pass it by.
local function threeWays(shape, gateRoad, branches)
    local lines = table.move(branches, 1, #branches, #gateRoad + 1, { table.unpack(gateRoad) })
    return with(lines, { shape = shape, speeds = branches.speeds })
end

return {
    RaceStart = {
        race_start = {
            speeds = { 12, 12 }, bend = { 0, -0.6 },
            "............X.....oooo........",
            ".......oooooo..........oooo...",
            "..................X......j....",
        },
        head_start = {
            speeds = { 12, 12 }, bend = { 0, -0.6 },
            "..................j......X....",
            ".......oooooo.........oooo....",
            "............X....oooo......?..",
        },
        warm_up = {
            speeds = { 12, 12 }, bend = { 0, -0.6 },
            "............j...oooooo........",
            "........oooo...........ooooo..",
            "..................X.....X.....",
        },
        -- Every run starts at speed 12. At the others only portals lead here, 55 to 75 along and into a white-out.
        out_of_the_blue = {
            speeds = { 14, 24 }, bend = { 0, -0.6 },
            "........................X.....",
            "...........................ooo",
            "............................j.",
        },
        soft_landing = {
            speeds = { 14, 24 }, bend = { 0, -0.6 },
            "............................X.",
            "...........................ooo",
            "........................j.....",
        },
    },
    SideCrossroad = {
        fork_right = sideCrossroad, fork_left = mirrored(sideCrossroad, "CrossroadSideLeft"),
        fast_fork_right = fastSideCrossroad, fast_fork_left = mirrored(fastSideCrossroad, "CrossroadSideLeft"),
    },
    SideOutro = { merge_right = sideOutro, merge_left = mirrored(sideOutro, "SideOutroLeft") },
    SideTransition = {
        rejoined = {
            "....j...X........oooooooJ.....",
            "..ooooooo.....X...............",
            "....j...X..........X....j.....",
        },
    },
    SpecialCrossroad = {
        gate_open = threeWays("CrossroadOpen", GateRoad, Branches),
        gate_closed = with(threeWays("CrossroadClosed", {}, Branches), { place = { Padlock } }),
        fast_gate_open = threeWays("CrossroadOpen", GateRoad, FastBranches),
        fast_gate_closed = with(threeWays("CrossroadClosed", {}, FastBranches), { place = { Padlock } }),
    },
    Portal = {
        portal = with(threeWays("CrossroadOpen", PortalRoad, Branches), { place = { PortalShot } }),
        fast_portal = with(threeWays("CrossroadOpen", PortalRoad, FastBranches), { place = { PortalShot } }),
    },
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
