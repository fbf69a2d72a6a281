-- The first minute. This era is built to a plan: pairs, avenues and steps, with gold down the middle of them.
return {
    Basic = {
        avenue = {
            speeds = { 12, 16 },
            "....X...X...X............j....",
            "..oooooooooooo.......X.oooo.?.",
            "....X...X...X........X....j...",
        },
        garden_walk = {
            speeds = { 12, 14 },
            "..ooooooo....ooooooo..........",
            "......j.........j........X....",
            "...........X....j......ooooo..",
        },
        procession = {
            speeds = { 12, 14 },
            "......s.....X....s............",
            "...ooooooooooooooSooo.....?...",
            "............X..........X......",
        },
        temple_steps = {
            speeds = { 12, 16 },
            "....../====......j.........X..",
            "...ooo/####...oooo....X.......",
            "....../====......j..oooJoo..?.",
        },
        potters_row = {
            speeds = { 12, 14 },
            "....X..X..X......oooooooo.....",
            "..............X............?..",
            "..ooooooooo.......X..X..X.....",
        },
        two_conduits = {
            speeds = { 12, 16 },
            "..../######.............j.....",
            ".......X...........X....j.....",
            "..............oo/######...?...",
        },
        stoa = {
            speeds = { 12, 14 },
            ".....=========...X....j....X..",
            "........X...........ooooo.....",
            "...oooooooooooo........X......",
        },
        laurel_leap = {
            speeds = { 12, 16 },
            ".............X................",
            "....oooJooo.......X.......?...",
            ".......X.......ooooooo..j.....",
        },
        sundial = {
            speeds = { 12, 14 },
            "...oooooo.......s.............",
            "......X.........X......oooooo.",
            "......j....X.oooSooo.....X....",
        },
        toll_gate = {
            speeds = { 12, 16 },
            "....X..............ooooooo....",
            "........X......j......X.....?.",
            "....oooSooo....X......X....j..",
        },
        olive_press = {
            speeds = { 12, 14 },
            "............===.......j.......",
            "...ooooo....===.....ooJoo...?.",
            "......X...ooooooo.........X...",
        },
        milestones = {
            speeds = { 12, 16 },
            "....X.......ooooo.....X.......",
            "..oooooo.....X.......ooJooo...",
            "........X.........X..?....X...",
        },
    },
}
