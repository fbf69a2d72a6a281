-- Geysers and ramps are a way over what the other lanes go round, and there is gold up there.
local Hazards = "eras/prehistoric/hazards/"
local leaps = require "lib.levels.leaps"
local sidePath = require "lib.levels.side_path"

local RampTop, RampLip = 1.2, 2.3

--- The gold of a geyser marked "(" or ")" leads over to the next lane on the left or on the right.
local launchers = { g = {}, G = {}, R = { top = RampTop, lip = RampLip }, ["("] = { side = -1 }, [")"] = { side = 1 } }

local geyser = { template = Hazards .. "geysers/geyser", data = { PushUpData { jumpCurve = leaps.curve(0), jumpDistance = leaps.span } } }
local down = leaps.curve(RampTop)

local legend = {
    g = geyser, ["("] = geyser, [")"] = geyser,
    G = {
        template = Hazards .. "geysers/gusher",
        data = function(speed) return { PushUpWithDistanceData { jumpCurve = leaps.curve(0), jumpDistance = leaps.span, activationDistance = 0.7 * speed } } end,
    },
    R = {
        template = Hazards .. "launch_ramp", meets = "pillar",
        data = { BigRampData { characterJumpCurve = down, characterJumpDistance = leaps.span, gorvoJumpCurve = down, gorvoJumpDistance = leaps.span } },
    },
}

local layouts = {
    hot_spring = {
        speeds = { 12, 18 },
        "...X............j....oooo..j..",
        "...oooog..X...........X.......",
        "................j.....X.......",
    },
    old_spouter = {
        speeds = { 16, 24 },
        "....ooG..X..........X.........",
        ".........X.....j.....ooG..X...",
        "....X..........j..........X...",
    },
    leap_of_faith = {
        speeds = { 14, 22 },
        "....X......j.....X.....X......",
        "...oooo.R..X...........X......",
        "...........j.........ooSoo....",
    },
}

--- From spring to spring across the lagoon.
local lagoon = {
    steam_hop = {
        speeds = { 14, 24 },
        ".......X....)..........X......",
        "...o(..X.......X....g..X....$.",
        "...............X.....ooooo....",
    },
    kettle_drums = {
        speeds = { 14, 24 },
        ".......X.......X............$.",
        "............g..X....(..X......",
        "...o(..X....oo.........X......",
    },
    jump_the_puddles = {
        speeds = { 14, 24 },
        "...o)..X.......X.......s......",
        ".......X....)..X.......s......",
        "....................oooSooo.$.",
    },
}

for _, layout in pairs(layouts) do layout.legend, layout.place = legend, leaps.gold(layout, launchers) end
for _, layout in pairs(lagoon) do layout.legend, layout.place = legend, leaps.gold(layout, launchers, 13) end
return { Basic = layouts, Side1 = sidePath.kind("eras/prehistoric/side_gates/spring_gate", lagoon) }
