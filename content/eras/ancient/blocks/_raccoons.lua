-- Gorvo's raccoons topple columns and lurk in the grape harvest.
local Hazards = "eras/ancient/hazards/"

--- The column is down this many seconds before the runner gets there.
local Falling, Notice = 1.2, 1.3

--- It stands in the middle lane; `shatters` says which of its drums leave a gap.
local function pusher(shatters)
    return {
        template = Hazards .. "pusher_raccoon", meets = not shatters[2] and "hurdle" or nil,
        data = function(speed) return { PusherRaccoonData { activationDistance = (Falling + Notice) * speed, destroyBlocks = shatters } } end,
    }
end

--- It stands beside the outer lane on that side.
local function barrel(side, hides)
    return {
        template = Hazards .. "grape_barrel", meets = not hides and "pillar" or nil, offset = { 1.2 * side, 0, 0 },
        data = function(speed)
            return {
                GrapeBarrelData { activationDistance = 2 * speed, hideWhenPlayerIsClose = hides },
                -- The juice is on the road.
                ReversibleData { rotationDegrees = side == 1 and 180 or 0 },
            }
        end,
    }
end

local legend = {
    P = pusher { false, false, false }, p = pusher { false, true, false }, q = pusher { true, false, true },
    -- A drum of the column in that row.
    [","] = { meets = "hurdle" },
    g = barrel(-1), G = barrel(1), h = barrel(1, true),
}

local layouts = {
    heave_ho = {
        speeds = { 14, 18 },
        "....X....oooo......X.....,....",
        "....ooo...X........oooooopoo..",
        "....X..........X.........,....",
    },
    demolition_crew = {
        speeds = { 20, 24 },
        "......ooooo.....X........,....",
        ".........q.....oo...X....P....",
        "....X...........X..oooo..,..?.",
    },
    grape_harvest = {
        speeds = { 12, 18 },
        "....ooo..g.......ooSoo........",
        "....X..............X..........",
        "......oooooo...h...s.....G....",
    },
    sour_grapes = {
        speeds = { 16, 24 },
        "........g.......oSoo....g.....",
        "...X..ooooo......X....ooooo...",
        "...........G.....X............",
    },
}

for _, layout in pairs(layouts) do layout.legend = legend end
return { Basic = layouts }
