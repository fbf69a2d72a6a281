-- Behind the great gate: the motorbike chase. "b" is a bone to throw. A speed pad lets the player close in on Gorvo,
-- unless it lies on his own line.
local chase = require "../chase/_layout"
local common = require "lib.levels.common_layouts"
local shots = require "lib.levels.shots"
local staging = require "../chase/_staging"

local intro, leap = staging.intro, staging.leap
local Empty = ".............................."

local function at(z, template, data) return { template = template, at = { 0, 0, z }, data = data and { data } } end
local function event(z, name) return at(z, "placeables/EventTrigger", EventTriggerData { runnerEvent = name }) end

--- With the motorbike waiting behind it. The shot of the ride begins as soon as the cut scene has ended, `handOver` behind
--- its place; or a little later, if a long frame has skipped the point at which the camera moves in.
local function leadToBike(gate, handOver)
    return with(gate, {
        Empty, "...oooooooooooo...............", Empty,
        place = {
            at(intro.zoom, "eras/prehistoric/chase/chase_intro"),
            shots.from(intro.finish + handOver, "Behind25"), shots.from(intro.finish + 11, "Behind25"),
        },
    })
end

return {
    SpecialCrossroad = with(common.SpecialCrossroad, {
        gate_open = leadToBike(common.SpecialCrossroad.gate_open, 2),
        fast_gate_open = leadToBike(common.SpecialCrossroad.fast_gate_open, 4),
    }),

    Special = chase {
        first_bones = {
            "....X...ooob.......X..........",
            "...ooo......X.......oooob.....",
            "............X..oob.......X....",
            gorvo = "-------<<<<<<<<--->>>>>-------",
        },
        log_jam = {
            ".......j.........oooob..X.....",
            "..oooooJoob....X........X.....",
            ".......j.......X...ooooooooo..",
            gorvo = "------------<<<<<<<->>>>>>>---",
        },
        low_bridges = {
            "......s...oob.....X......X....",
            "..ooooSoo.........X.....ooob..",
            "......s....X..oooooooob.......",
            gorvo = "----------<<<-->>>>>>>--------",
        },
        chicane = {
            ".....X......oooob.....X.......",
            ".....X.......X.......ooooob...",
            "..ooooob.....X........X.......",
            gorvo = "-->>>>>--<<<<<<<--------------",
        },
        big_air = {
            "....X..R......oooo.....X......",
            "..ooo..Rooooooo.........ooob..",
            "....X..R...............X......",
            gorvo = "------------------------------",
        },
        change_in_the_air = {
            "....j..R.......oooo.....X.....",
            "....J..R.................ooob.",
            "....j..Rooooooo.........X.....",
            gorvo = "------------------------------",
        },
    },

    Special2 = chase {
        closing_in = {
            "...>.oooooob.......j......X...",
            "..........X.....oooJoob.......",
            "..........X........j..........",
            gorvo = "-------<<<<<<-------->>>------",
        },
        his_own_boost = {
            "........X.......>..ooooob.....",
            "..oob...X.......ooo...........",
            "....>.oooooob...X.......X.....",
            gorvo = "--->>>>>>>>>------------------",
        },
        bone_yard = {
            ".......j....ob...X...s........",
            "..ob...J.........ob..Sooo.....",
            ".......j..>.oob......s........",
            gorvo = "------------<<<---------->>---",
        },
        over_the_top = {
            "...X...R...............X.>....",
            "...ooo.Roooooo.........j......",
            "...X...R.....oooooooo...ooob..",
            gorvo = "------------------->>>>-------",
        },
        one_more_jump = {
            "..X....R......ooooo....X......",
            "..ooob.Roooooo...........ooob.",
            ".....X.R...............s......",
            gorvo = "------------------------------",
        },
    },

    SpecialOutro = {
        lava_leap = {
            bend = { 0, -0.25 },
            Empty, ".....ooo......................", Empty,
            place = {
                at(0, "eras/prehistoric/chase/chase_outro"),
                event(1, "SpecialPathOutro"),
                at(leap.pad, "placeables/SpeedPad", SpeedPadData { TriggerEffect = false }),
                at(leap.bone, "eras/prehistoric/chase/bones/last_bone"),
                event(leap.bigJump, "BigJump"),
                at(leap.rampLip - 3, "placeables/SlowMoTrigger", SlowMoTriggerData { timeScale = 0.3, bendingTime = 0.2, duration = 2 }),
                shots.from(leap.rampLip + 4, "Behind"),
                event(leap.exit, "SpecialPathExit"),
            },
        },
    },
}
