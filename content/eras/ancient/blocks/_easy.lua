-- The first minute. This era is built to a plan: pairs, avenues and steps, with gold down the middle of them.
return {
    Basic = {
        avenue = {
            speeds = { 12, 16 },
            "....X...X...X.........oooooo..",
            "..oooooooooooo.......X........",
            "....X...X...X........X........",
        },
        garden_walk = {
            speeds = { 12, 14 },
            "..ooooJoo.......j.............",
            "......j......oooJooo.....X....",
            "................j......ooooo..",
        },
        procession = {
            speeds = { 12, 14 },
            "......s..........s............",
            "...oooSooooooooooSooo.....?...",
            "......s..........s............",
        },
        temple_steps = {
            speeds = { 12, 16 },
            "....../====...................",
            "...ooo/####...oooo....X.......",
            "....../====.........oooooo....",
        },
        potters_row = {
            speeds = { 12, 14 },
            "....X..X..X......oooooooo.....",
            "..............X...............",
            "..ooooooooo.......X..X..X.....",
        },
        two_conduits = {
            speeds = { 12, 16 },
            "..../######...................",
            ".......X...........X..........",
            "..............oo/######...$...",
        },
        stoa = {
            speeds = { 12, 14 },
            ".....=========........j.......",
            "........X...........ooJoo.....",
            "...oooooooooooo...............",
        },
        laurel_leap = {
            speeds = { 12, 16 },
            ".......X..........j...........",
            "....oooJooo.......X.......?...",
            ".......X.......oooJooo........",
        },
        sundial = {
            speeds = { 12, 14 },
            "...oooooo.......s.............",
            "......X.........X......oooooo.",
            "......j......oooSooo.....X....",
        },
        toll_gate = {
            speeds = { 12, 16 },
            "........X..........oooSooo....",
            "........X.............X.......",
            ".....oooSooo..........X.......",
        },
        olive_press = {
            speeds = { 12, 14 },
            "............===...............",
            "...ooJoo....===.....ooJoo.....",
            "..........ooooooo.........X...",
        },
        milestones = {
            speeds = { 12, 16 },
            "....X.......ooooo.....X.......",
            "..oooooo.....X.......oooooo...",
            "........X.........X.......X...",
        },
    },
}
