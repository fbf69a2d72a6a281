-- The first minute: one thing at a time, and the gold shows the way.
return {
    Basic = {
        first_hop = {
            speeds = { 12, 14 },
            "......j.....X..........X......",
            "......j......ooooooo....oooo..",
            "..oooooooo.......X........?...",
        },
        first_duck = {
            speeds = { 12, 14 },
            ".......s.....oooooooo...j.....",
            "...ooooSooo.......X...........",
            "..............X.......X.......",
        },
        gentle_slalom = {
            speeds = { 12, 16 },
            "..ooooo......X...........X....",
            "......X...ooooo....X..........",
            "............j......ooooooo..?.",
        },
        up_the_trunk = {
            speeds = { 12, 16 },
            ".........X.......?......j.....",
            "...ooo/######.......ooooJoo...",
            ".........X.......X......j.....",
        },
        gateposts = {
            speeds = { 12, 14 },
            "......X...j...X....j.ooooo..?.",
            "...oooooo.....X....j...X......",
            "......X....oooooo.............",
        },
        egg_hunt = {
            speeds = { 12, 14 },
            "......j................j......",
            "......j......ooooo............",
            "..ooooo...X....j.....ooooo..$.",
        },
        washing_day = {
            speeds = { 12, 16 },
            "..........X....s...........?..",
            "......X.....ooooooo....s......",
            "...oooSoo......X....oooSoo....",
        },
        roadside_trunk = {
            speeds = { 12, 16 },
            "..../########..?......j....X..",
            "..........j......j....X.......",
            "......X...........oooooooo....",
        },
        over_and_under = {
            speeds = { 12, 16 },
            ".....j........s........?......",
            "...ooJoo...oooSooo.....j......",
            ".........X....s......ooooo....",
        },
        narrows = {
            speeds = { 12, 14 },
            "......======....j......X......",
            "....oooooooo.......ooooJoo..?.",
            "......======....X.........j...",
        },
        wide_berth = {
            speeds = { 12, 16 },
            ".................oooooooo..j..",
            ".......X.....j.......X........",
            "....oooooo....X......X....?...",
        },
        stepping_up = {
            speeds = { 12, 16 },
            ".....j.........=====.....?....",
            "...oooo...../#######....s.....",
            ".....j....X.............Sooo..",
        },
    },
}
