-- Cannons roll down the pier, and crabs cross it.
local traffic = require "lib.levels.traffic"

local Hazards = "eras/pirates/hazards/"

local legend = {
    c = traffic.oncoming(Hazards .. "runaway_cannon", "hurdle"),
    -- Crabs, from the next lane on the left and on the right, where they wait: keep that place clear.
    l = traffic.crossing(Hazards .. "crab", "hurdle", -1),
    r = traffic.crossing(Hazards .. "crab", "hurdle", 1),
    b = { template = Hazards .. "gold_keg" },
}

local layouts = {
    loose_cannon = {
        speeds = { 12, 18 },
        "......oooo....X......c........",
        "........c....ooo...oooo..oSoo.",
        "...X..........X......c....b...",
    },
    rolling_broadside = {
        speeds = { 20, 24 },
        ".......c.........X....c.......",
        "....oo.c.ooo.....X....c.......",
        ".......c.......ooo....c....?..",
    },
    crab_walk = {
        speeds = { 12, 18 },
        ".....oooo........r............",
        ".......r.....ooSo......l......",
        "...........X.........oooo.....",
        place = traffic.chain(Hazards .. "gold_keg", 2, 1, 27),
    },
    crab_quadrille = {
        speeds = { 16, 24 },
        ".......r.....X.....ooooooJo...",
        ".......r....oooo...X.......l..",
        ".....oooo....X.....X.....l..b.",
    },
}

for _, layout in pairs(layouts) do layout.legend = legend end
return { Basic = layouts }
