-- The first minute. This era is built to a plan: pairs, avenues and steps, with gold down the middle of them.
return {
    Basic = {
        avenue = {
            speeds = { 12, 16 },
            "....X...X...X............j....",
            "..ooooooSooooo.......X.oooo.?.",
            "....X...X...X........X....j...",
        },
        garden_walk = {
            speeds = { 12, 14 },
            "..ooooooo....ooooooo.....X....",
            "......j.........j.............",
            "...........X....j......ooSoo..",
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
            "....../====.........oooSoo..?.",
        },
        potters_row = {
            speeds = { 12, 14 },
            "....X..X..X......oooooooo.....",
            "..............X............?..",
            "..ooooooooo.......X..X..X.....",
        },
        two_conduits = {
            speeds = { 12, 16 },
            "..../######.............s.....",
            ".......X..........ooooooSoo.?.",
            "................/======.......",
        },
        stoa = {
            speeds = { 12, 14 },
            ".....=========...X....j....X..",
            "........X...........ooooo.....",
            "...oooooSoooooo........X......",
        },
        laurel_leap = {
            speeds = { 14, 16 },
            ".............X..........j.....",
            "....oooJooo.......X.......?...",
            ".......X.......ooooooo........",
        },
        sundial = {
            speeds = { 12, 14 },
            "...oooooo.....................",
            "......X................oooooo.",
            "......j....X.oooSooo.....X....",
        },
        toll_gate = {
            speeds = { 12, 16 },
            "....X..............ooooooo....",
            "........X......j......X.....?.",
            "....ooooooo....X......X....j..",
        },
        olive_press = {
            speeds = { 12, 14 },
            "............===.......s.......",
            "...ooooo....===.....ooSoo...?.",
            "......X...ooooooo.........X...",
        },
        milestones = {
            speeds = { 12, 16 },
            "....X.......ooooo.....X...X...",
            "..oooooo.....X.......ooJooo...",
            "........X.........X..?........",
        },
    },
}
