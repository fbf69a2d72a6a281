-- Geysers and ramps are a way over what the other lanes go round, and there is gold up there.
local Hazards = "eras/prehistoric/hazards/"
local picture = require "lib.levels.picture"
local track = require "lib.track"

local Span, Height, Bars = 24, 4, 8
local RampTop, RampLip = 1.2, 2.3

--- A parabola that comes down `drop` lower than it began.
local function arc(drop)
    return { { 0, 0, 4 * Height }, { 0.5, Height, 0 }, { 1, -drop, -4 * (Height + drop) } }
end

local legend = {
    g = { template = Hazards .. "geysers/geyser", data = { PushUpData { jumpCurve = arc(0), jumpDistance = Span } } },
    G = {
        template = Hazards .. "geysers/gusher",
        data = function(speed) return { PushUpWithDistanceData { jumpCurve = arc(0), jumpDistance = Span, activationDistance = 0.7 * speed } } end,
    },
    R = {
        template = Hazards .. "launch_ramp", meets = "pillar",
        data = { BigRampData { characterJumpCurve = arc(RampTop), characterJumpDistance = Span, gorvoJumpCurve = arc(RampTop), gorvoJumpDistance = Span } },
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

--- The gold along the flight from each launcher of a layout.
local function flightsOf(layout)
    local bars = {}
    for lane = -1, 1 do
        for row, character in layout[lane + 2]:gmatch "()([gGR])" do
            local y, z = character == "R" and RampTop or 0, picture.middleOf(row) + (character == "R" and RampLip or 0)
            for bar = 1, Bars do
                local share = bar / (Bars + 3)
                table.insert(bars, { template = "placeables/GoldBar", at = { lane * track.laneWidth, y + 4 * Height * share * (1 - share), z + share * Span } })
            end
        end
    end
    return bars
end

for _, layout in pairs(layouts) do layout.legend, layout.place = legend, flightsOf(layout) end
return { Basic = layouts }
