-- Geysers and ramps are a way over what the other lanes go round, and there is gold up there.
local Hazards = "eras/prehistoric/hazards/"
local leaps = require "lib.levels.leaps"
local sidePath = require "lib.levels.side_path"

local RampTop, RampLip = 1.2, 2.3

local Geyser, down = Hazards .. "geysers/geyser", leaps.curve(RampTop)

local legend = {
    -- The gold of the other two leads over to the next lane on the left and on the right.
    g = leaps.pad(Geyser), ["("] = leaps.pad(Geyser, -1), [")"] = leaps.pad(Geyser, 1),
    G = {
        template = Hazards .. "geysers/gusher", leap = {},
        data = function(speed) return { PushUpWithDistanceData { jumpCurve = leaps.curve(0), jumpDistance = leaps.span, activationDistance = 0.7 * speed } } end,
    },
    R = {
        template = Hazards .. "launch_ramp", meets = "pillar", leap = { top = RampTop, lip = RampLip, shot = "BigJump" },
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

for _, set in ipairs { layouts, lagoon } do
    for _, layout in pairs(set) do
        layout.legend = legend
        layout.place = leaps.gold(layout, set == lagoon and 13 or nil)
    end
end
return { Basic = layouts, Side1 = sidePath.kind("eras/prehistoric/side_gates/spring_gate", lagoon) }
