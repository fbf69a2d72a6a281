-- Beyond the sea gate: by boat through a strait, and then through a storm with Gorvo's ship alongside.
local shots = require "lib.levels.shots"
local staging = require "../voyage/_staging"

local template, departure, arrival = staging.template, staging.departure, staging.arrival
local Empty = ".............................."

local function at(z, assetPath, data) return { template = assetPath, at = { 0, 0, z }, data = data and { data } } end
local function event(z, name) return at(z, "placeables/EventTrigger", EventTriggerData { runnerEvent = name }) end

--- The ball leaves 1.8 s before the boat would reach the fish, and meets it about three rows out.
local function spitting(speed)
    return {
        PlaceableCannonFishData { warningDistance = 3.4 * speed, shootDistance = 1.8 * speed, projectileSpeed = 12, warningSpacing = 3.5 },
        -- One for all the signs, as they appear.
        SoundAtDistanceData { distance = 3.9 * speed, soundEvent = "Cannon_Warning" },
    }
end

local legend = {
    X = { template = template "marks/fang", meets = "pillar" },
    j = { template = template "marks/float", wide = template "marks/boom", meets = "hurdle" },
    J = { template = template "marks/float", wide = template "marks/boom", meets = "hurdle", gold = "arc" },
    -- A cannon fish, the water that its ball crosses, and a raft for the ball to smash.
    F = { template = template "cannon_fish/puffer", meets = "pillar", data = spitting },
    ["-"] = { meets = "pillar" },
    K = { template = template "cannon_fish/keg_raft", meets = "pillar" },
    -- Where a ball of Gorvo's comes down, and one to fire back.
    ["!"] = { template = template "cannon_balls/incoming_ball", meets = "pillar" },
    b = { template = template "cannon_balls/spare_ball" },
}

local sets = {
    SpecialIntro = {
        out_to_sea = {
            bend = { 0, -0.4 },
            ".................X......oooo..",
            ".oooo...........ooooooo.......",
            "......................X.......",
            place = { at(2, template "marks/sea_gate"), at(departure.leap, template "boarding") },
        },
    },
    Special = {
        open_water = {
            "......X..........oooooooo.....",
            "..ooooooo...--K-F.......X.....",
            "..........oooooooo......X.....",
        },
        puffer_shoal = {
            ".....--K-F.........oooooo.....",
            "...oooooooooooo......--K-F....",
            ".....----F.......X............",
        },
        over_the_boom = {
            "......j..........---K-F.......",
            "..ooooJooo....................",
            "......j......oooooooooooo..X..",
        },
    },
    SpecialIntro2 = {
        squall_ahead = {
            bend = { 0, -0.4 },
            ".....X......j......oooob......",
            "....oooooooooooo........!.....",
            "............j.....X...........",
        },
    },
    Special2 = {
        heavy_weather = {
            "......!...ooob.......!........",
            "..ooob.......!.......ooob.....",
            "......!..............!........",
        },
        under_fire = {
            ".....ooob....!..........!.....",
            ".....!.......oooob......!.....",
            ".............!......oooooob...",
        },
        in_the_teeth = {
            ".......j.......!...oooob......",
            "..oooooJoob....!.......!......",
            ".......j.....ooob......X......",
        },
    },
    SpecialOutro = {
        landfall = {
            bend = { 0, -0.4 },
            Empty, "....oooooooooooooo.......$....", Empty,
            place = {
                event(1, "SpecialPathOutro"), shots.from(42, "FollowEra3"), shots.from(arrival.exit - 6, "Behind"), event(arrival.exit, "SpecialPathExit"),
            },
        },
    },
}

for set, layouts in pairs(sets) do
    for _, layout in pairs(layouts) do
        layout.legend = legend
        layout.bend = layout.bend or set == "Special2" and { 0, -0.4 } or nil
    end
end
return sets
