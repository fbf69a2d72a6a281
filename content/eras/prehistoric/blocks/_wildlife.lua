-- The valley's own inhabitants get in the way.
local sidePath = require "lib.levels.side_path"
local track = require "lib.track"
local traffic = require "lib.levels.traffic"

local Hazards = "eras/prehistoric/hazards/"

--- From there on the runner cannot touch the largest foot any more.
local PastFoot = -1.2

local function foot(fields)
    return with({
        template = Hazards .. "giants/dino_foot", meets = "pillar",
        data = function(speed)
            return { DinoFootData { animateIn = true, animateOut = true, showDistance = 1.7 * speed, hideDistance = PastFoot, cameraShakeDuration = 0.3 } }
        end,
    }, fields)
end

local legend = {
    -- A giant's foot covers its lane and the one to the right, which is marked "+". "L" is a leg that only stands there.
    F = foot { scale = 2, offset = { track.laneWidth / 2, 0, 0 } },
    ["+"] = { meets = "pillar" },
    f = foot {},
    L = foot { template = Hazards .. "giants/dino_leg", data = { DinoFootData { animateOut = true, showDistance = 60, hideDistance = PastFoot } } },
    e = {
        template = Hazards .. "falling_egg", meets = "pillar",
        data = function(speed) return { FallingEggData { warningDistance = 2.7 * speed, activationDistance = 1.6 * speed } } end,
    },
    p = { template = Hazards .. "feral_plant", meets = "pillar", data = function(speed) return { FeralPlantData { distance = 1.4 * speed } } end },
    T = traffic.oncoming(Hazards .. "triceratops", "pillar"),
    -- Tortoises, from two lanes to the left and to the right.
    l = traffic.crossing(Hazards .. "tortoise", "hurdle", -2),
    r = traffic.crossing(Hazards .. "tortoise", "hurdle", 2),
    b = { template = Hazards .. "gold_gourd" },
}

local layouts = {
    first_footfall = {
        speeds = { 12, 16 }, camera = "BehindFar",
        "...X....F.....j....oooo.......",
        "...ooo..+....oooo....F....X...",
        ".......oooo..........+....b...",
    },
    giant_steps = {
        speeds = { 16, 24 }, camera = "BehindFar",
        ".......F......ooo......F......",
        ".......+.......F.......+......",
        ".....oooo......+.....oooo..?..",
    },
    under_the_herd = {
        speeds = { 16, 22 }, camera = "BehindFar",
        "......L...oooo....f.....L.....",
        "....oooo....L...oooo....f.....",
        "......L.....f.....L...oooo....",
    },
    egg_drop = {
        speeds = { 12, 16 },
        ".....oooo..X...e...j..........",
        "......e......oooo..j....e.....",
        "...............e.....oooo..b..",
    },
    hatching_season = {
        speeds = { 16, 24 },
        "......e.....e...oooo..........",
        "......e...oooo....e.....e.....",
        "....oooo....e.....e...oooo....",
    },
    egg_and_spoon = {
        speeds = { 14, 20 },
        ".......e.......j.......e......",
        ".....oooo....ooJoo.....e......",
        ".......e.............oooo..?..",
    },
    hungry_garden = {
        speeds = { 12, 18 },
        "......p....ooooooSoo....p.....",
        "....oooo.......p........ooo...",
        "......p....X...p........p.....",
        place = traffic.chain(Hazards .. "gold_gourd", 2, 1, 21),
    },
    snapdragons = {
        speeds = { 18, 24 },
        "......p.....p.......s...p.....",
        "....oooo....p.....ooSoo.......",
        "......p...oooo......s.........",
    },
    weeds_by_the_trunk = {
        speeds = { 14, 20 },
        "........p....p.......ooSoo....",
        "...../#######..........p......",
        "........p....p.........p......",
    },
    right_of_way = {
        speeds = { 12, 18 },
        "...j...oooo...........T.......",
        ".........T......Jooooooo......",
        ".........X........b...X...j...",
    },
    stampede = {
        speeds = { 18, 24 },
        "......T.......ooo......T......",
        "......T........T.....ooSo.....",
        "....oooo...X...T.......T......",
    },
    tortoise_crossing = {
        speeds = { 12, 20 },
        "...............X........X.....",
        "...ooor......ooooo.....l...?..",
        "......^....X...r.....oooo.....",
    },
}

--- Whoever planted these gourds has gone, and only the weeds are left to guard them.
local gourdPatch = {
    bumper_crop = {
        speeds = { 14, 24 },
        "......p.......p..bb....p......",
        "....bbb....p...........p...$..",
        "......p....p....oooo...oo.....",
    },
    snack_time = {
        speeds = { 14, 24 },
        "......p....bbb.....p......p...",
        "......p.......p...ooSoo...p.$.",
        "..oooo....p...p......bb.......",
    },
    second_helping = {
        speeds = { 14, 24 },
        "...j....bb.....p....p......X..",
        "...Joo.....p..oooo..p.bb......",
        ".......p...p........ooo....X$.",
    },
}

for _, set in ipairs { layouts, gourdPatch } do
    for _, layout in pairs(set) do layout.legend = legend end
end
return { Basic = layouts, Side2 = sidePath.kind("eras/prehistoric/side_gates/gourd_gate", gourdPatch) }
