-- Rotten planks, the raccoons who make more of them, and what comes out of the sea.
local picture = require "lib.levels.picture"
local sidePath = require "lib.levels.side_path"
local track = require "lib.track"

local Hazards = "eras/pirates/hazards/"

--- He blows his hole into that lane, 1.3 s before the runner gets there, from beside the pier.
local function thrower(lane)
    local Aside, HeadStart = 3.2, 12
    local offset = (lane < 0 and -Aside or Aside) - lane * track.laneWidth
    return {
        template = Hazards .. "barrel_thrower", meets = "hurdle", offset = { offset, 0, 0 },
        data = function(speed)
            return { RacoonThrowerData { holePosition = { -offset, 0, 0 }, activationDistance = 2.15 * speed - HeadStart, warningDistance = 3.4 * speed - HeadStart } }
        end,
    }
end

--- It has made so many swings when the runner gets there: after a half it is in the middle, after a whole at a side.
local function anchor(swings, meets)
    local Seconds = 1
    local swing = { { 0, 1, 0 }, { 0.5, 0, -math.pi, math.pi }, { 1, 1, 0 } }
    return {
        template = Hazards .. "rigging/swinging_anchor", meets = meets,
        data = function(speed)
            return { OscillatingAnchorData { activationDistance = swings * Seconds * speed, secondsPerOscillation = Seconds, maxAngle = 15, animationCurve = swing } }
        end,
    }
end

local function circling(radius, phase)
    return each(9, function(step)
        local angle = 2 * math.pi * ((step - 1) / 8 + phase)
        return { (step - 1) / 8, radius * math.sin(angle), 2 * math.pi * radius * math.cos(angle) }
    end)
end

local legend = {
    -- A hole to jump; one that is too long for that; and the same under a rope.
    O = { meets = "hurdle" }, ["~"] = { meets = "pillar" }, ["-"] = {},
    -- Where an anchor or a shark of that row may be.
    [":"] = { meets = "pillar" }, [","] = { meets = "hurdle" },
    l = thrower(-1), m = thrower(0), r = thrower(1),
    A = anchor(3.5, "pillar"), a = anchor(4),
    R = {
        template = Hazards .. "rigging/swing_rope",
        data = { SwingingRopeData { jumpDistance = 12, jumpCurve = { { 0, 0, 6 }, { 0.35, 2.8, 0 }, { 1, -5, -20 } } } },
    },
    K = {
        template = Hazards .. "tentacle", meets = "pillar",
        data = function(speed) return { KrakenTentacleData { warningDistance = 2.6 * speed, activationDistance = 1.3 * speed } } end,
    },
    F = {
        template = Hazards .. "shark/shark_fin", meets = "hurdle",
        data = function(speed)
            return { SharkFinData {
                activationDistance = 3 * speed, secondsPerPatrol = 3,
                patrolCurveX = circling(1.3, 0), patrolCurveZ = circling(0.4, 0.25),
                patrolRotationY = { { 0, 90 }, { 0.15, 110 }, { 0.35, 250 }, { 0.65, 290 }, { 0.85, 430 }, { 1, 450 } },
            } }
        end,
    },
}

local layouts = {
    mind_the_gap = {
        speeds = { 12, 18 },
        "...X....O....oooo.......O.....",
        "........O.oo....~~~.....O..?..",
        "...ooooo........~~~...........",
    },
    rotten_through = {
        speeds = { 18, 24 },
        ".......~~~~....ooS.......~~~..",
        ".....ooooooo.....O..oo...~~~..",
        ".......~~~~......O.......ooo..",
    },
    powder_monkey = {
        speeds = { 12, 18 },
        "....X..ooooo.........l........",
        ".........m.....X...ooSoo......",
        "....X..........X..........r...",
    },
    bombardment = {
        speeds = { 20, 24 },
        "...X.....l........oooo....X...",
        ".........m..........X.....m...",
        "...X..oooooo...j....r....oooo.",
    },
    swing_for_it = {
        speeds = { 14, 20 },
        "....X.......~~~~.........X....",
        "....oooooooR----.........X....",
        "....X.......~~~~.......ooSoo..",
    },
    limbo = {
        speeds = { 14, 20 }, weight = 5,
        "....X.....s........X....O.....",
        "......ooooSoo.........ooooo...",
        "..........s........j....O.....",
        place = { { template = "placeables/SlideUnder", at = { 0, 0, picture.middleOf(11) - 1 } } },
    },
    something_below = {
        speeds = { 12, 18 },
        "......ooooo......K............",
        "........K......oooo......K....",
        "....X.......X....K.....ooSo...",
    },
    release_the_kraken = {
        speeds = { 18, 24 },
        "........K.......oooo.....K....",
        "........K........K.....ooSoo..",
        ".....ooooo.......K.......K....",
    },
    high_tide = {
        speeds = { 12, 18 },
        "....X....,.......X.....oooo...",
        "....ooo..F.....oooo.....X.....",
        "....X....,.......X......X.....",
    },
    anchors_aweigh = {
        speeds = { 12, 18 },
        "......X.....ooooo.........:...",
        "......X.......A.........ooaoo.",
        "....................X.....:...",
    },
}

--- A side path where the pier has gone, and only the rigging is left.
local rigging = {
    top_men = {
        speeds = { 14, 24 },
        ".......~~~~......~~~~...X.....",
        "..ooooR----..$ooR----...ooo.$.",
        ".......~~~~......~~~~...X.....",
    },
    learning_the_ropes = {
        speeds = { 14, 24 },
        "......s.......~~~~........X...",
        "..ooooSoooooooR---...$.ooo..$.",
        "......s....X..~~~~........X...",
    },
    rope_ladder = {
        speeds = { 14, 24 },
        "........~~~~.....s...~~~~.....",
        "....oooR----..$..S..oR----..$.",
        "........~~~~.....s...~~~~.....",
    },
}

local function cellsOf(layout, pattern, visit)
    for lane = -1, 1 do
        for row in layout[lane + 2]:gmatch("()" .. pattern) do visit(lane, row, { lane * track.laneWidth, 0, picture.middleOf(row) }) end
    end
end

--- The gold along the flight of whoever lets go of a rope. That has its top a third of the way on.
local function goldPastRopes(layout)
    local Bars, Spacing, Swing = 6, 1.5, 12
    local Top, Height, Fall = 4.2, 2.65, 0.067
    cellsOf(layout, "R", function(_, _, at)
        for bar = 1, Bars do
            local way = bar * Spacing
            table.insert(layout.place, { template = "placeables/GoldBar", at = { at[1], Height - Fall * (way - Top) ^ 2, at[3] + Swing + way } })
        end
    end)
end

local planks = {}
for name in pairs(require(Hazards .. "planking")["$assets"]) do
    if name:find "^planks_" then table.insert(planks, Hazards .. "planking/" .. name) end
end

--- A layout with holes, or with throwers, brings its own planks; a shark brings its water.
local function furnish(layout)
    local Hole, holes = "[O~%-]", {}
    layout.legend, layout.place = legend, layout.place or {}
    cellsOf(layout, Hole, function(lane, row, at)
        local goesOn = layout[lane + 2]:sub(row - 1, row - 1):find "[O~%-R]"
        table.insert(holes, { template = Hazards .. (goesOn and "planking/plank_hole_onward" or "planking/plank_hole"), at = at })
    end)
    if #holes > 0 or table.concat(layout):find "[lmr]" then
        layout.piece, layout.spawns = "rotten_pier", planks
        table.insert(layout.place, { template = Hazards .. "planking/plank_road", at = { 0, 0, 0 }, children = holes })
    end
    cellsOf(layout, "F", function(_, _, at)
        layout.spawns = { "placeables/sp_Ancient_Splash" }
        table.insert(layout.place, { template = Hazards .. "shark/flood", at = at })
        table.insert(layout.place, { template = "placeables/SplashTrigger", at = at, scale = { 1, 1, 9 } })
    end)
end

for _, set in ipairs { layouts, rigging } do
    for _, layout in pairs(set) do furnish(layout) end
end
for _, layout in pairs(rigging) do goldPastRopes(layout) end
return { Basic = layouts, Side1 = sidePath.kind("eras/pirates/side_gates/rope_gate", rigging) }
