-- Side paths pay better than the main road, and ask a little more.
return {
    Side = {
        rose_walk = {
            "...oooJoooo......X............",
            "......j....ooooooooooJoooo..$.",
            "......j..........X...j........",
        },
        garden_wall = {
            ".........X.......X............",
            "......./============....$.....",
            "..ooo/##############oooooo....",
        },
        lemon_lane = {
            "......X.........X.....ooooo...",
            "..>ooooooooSooooooooo.....?...",
            "......X.........X.............",
        },
        nymphs_dance = {
            "........oooooooo.....X........",
            "..ooooo....X....ooo..X........",
            ".....X.....X.......ooooooo..$.",
        },
    },
}
