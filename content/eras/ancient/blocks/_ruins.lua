-- The volcano rumbles, columns come down and the arena's dummies are loose.
local picture = require "lib.levels.picture"
local track = require "lib.track"
local traffic = require "lib.levels.traffic"

local Hazards = "eras/ancient/hazards/"

--- It lands up to fifteen rows earlier and rolls to its place, so keep those clear.
local function rock(name)
    return { template = Hazards .. "rocks/" .. name, meets = "pillar", data = function(speed) return { traffic.pace(-0.5, speed) } end }
end

--- It stands in the row before, behind a "G", and takes all three lanes.
local function column(fromOppositeSide)
    local template = Hazards .. "columns/rolling_column"
    return {
        template = template, wide = template, meets = "hurdle", offset = { 0, 0, -picture.rowLength },
        data = { RollingColumnData { startTriggerDistance = 20, speed = 3, fallFromOppositeSide = fromOppositeSide } },
    }
end

--- Ends in its own lane, after jumps that are each -1 for left or 1 for right.
local function doll(jumps)
    local LastJump, BetweenJumps = 1.6, 0.55
    local lanes = 0
    for _, side in ipairs(jumps) do lanes = lanes + side end
    return {
        template = Hazards .. "cart_doll", meets = "pillar", offset = { -lanes * track.laneWidth, 0, 0 },
        data = function(speed)
            local actions = each(jumps, function(side, index)
                local seconds = LastJump + BetweenJumps * (#jumps - index)
                return { execute = true, direction = side < 0 and "Left" or "Right", triggerDistance = seconds * speed }
            end)
            return { traffic.pace(0.25, speed), CartDollData { moveActions = actions } }
        end,
    }
end

local legend = {
    -- The big rock also covers the lane to its left, which is marked "+".
    v = rock "volcano_rock",
    V = rock "big_volcano_rock",
    ["+"] = { meets = "pillar" },
    G = { template = Hazards .. "columns/ruined_gate", data = function(speed) return { TimelineAtDistanceData { distance = 20 + speed } } end },
    c = column(false),
    C = column(true),
    -- Dolls that come from the left, from the right, and that feint to the right and back.
    l = doll { 1 },
    r = doll { -1 },
    z = doll { 1, -1 },
    W = { template = Hazards .. "waymark", meets = "pillar" },
    b = { template = Hazards .. "gold_amphora" },
}

local layouts = {
    first_ember = {
        speeds = { 12, 16 },
        ".....j...................v....",
        "...ooo...........v.....oooo...",
        "......X...ooSooo.....X..b.....",
    },
    great_ball_of_fire = {
        speeds = { 14, 18 }, camera = "BehindFar",
        "......oooo..............+.....",
        "................v.......V.....",
        "......X....X..oooo....ooSoo...",
    },
    rockfall = {
        speeds = { 18, 24 }, camera = "BehindFar",
        "....oooo........v......ooJoo..",
        ".......j......oooo.......+....",
        "................v........V....",
    },
    timber = {
        speeds = { 16, 18 },
        "....X.....c......X....W....j..",
        "...ooo...Gc...ooo...oooo......",
        "....X.....c...........X....b..",
    },
    falling_forum = {
        speeds = { 16, 18 },
        "...X......X....X......C.......",
        "...ooo....X...ooo....GC...?...",
        "........oooo..........C.......",
        place = traffic.savePoint(20, 24),
    },
    column_and_banner = {
        speeds = { 16, 18 },
        "....ooooo.....X......C....X...",
        "......s......ooo....GC........",
        "......X.......X......C....b...",
        place = traffic.savePoint(19, 23),
    },
    loose_dummy = {
        speeds = { 14, 18 },
        "...j...oooo...........r.......",
        ".........r......j...oooo......",
        "................X......X..b...",
    },
    sparring_partners = {
        speeds = { 16, 24 },
        "........z.......X.....ooSoo...",
        "......oooo......l.......r.....",
        ".........X....ooo.............",
    },
    gladiator_school = {
        speeds = { 18, 24 },
        "......W.......oooo............",
        "....oooo........z.......l.....",
        "......X....X....X.....ooSoo?..",
    },
    this_way_to_the_pottery = {
        speeds = { 12, 20 },
        "......W....X....X......s......",
        "....oooo........W....ooSoo....",
        "......X......ooo.......s......",
        place = traffic.chain(Hazards .. "gold_amphora", 3, 1, 18),
    },
}

for _, layout in pairs(layouts) do layout.legend = legend end
return { Basic = layouts }
