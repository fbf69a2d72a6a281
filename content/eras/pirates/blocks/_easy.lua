-- Fair weather: one thing at a time, with the gold to steer by. "}" and "{" are lookouts, who point along it.
return {
    Basic = {
        cast_off = {
            speeds = { 12, 14 },
            "...oooooo.......}.............",
            ".......X...oooooooo.....s...?.",
            "............X...X....oooSoo...",
        },
        mind_the_boom = {
            speeds = { 12, 14 },
            "............X....s.......?....",
            "......s.......ooooooo.........",
            "..ooooSooo.............X......",
        },
        channel_buoys = {
            speeds = { 12, 16 },
            ".....X....ooooo....X....?.....",
            "..ooooo.....X....ooSoo....X...",
            ".....X......X...........oooo..",
        },
        all_aboard = {
            speeds = { 12, 16 },
            "..ooo/#####....j......X....j..",
            "...../=====.....ooooooSoo...?.",
            "...../=====....X..............",
        },
        rolling_kegs = {
            speeds = { 12, 14 },
            "..........X...j...............",
            "......j....oooooo....ooSoo..?.",
            "...oooooo..........X...j......",
        },
        loading_bay = {
            speeds = { 12, 16 },
            ".......====.......oooJoooo....",
            "....oooooooo....====..........",
            ".......====.....====...X......",
        },
        port_tack = {
            speeds = { 12, 14 },
            "....X.......oooooooooSooo.....",
            "......oooo....{......X......?.",
            "..ooo...{.....X..........j....",
        },
        walk_the_plank = {
            speeds = { 12, 16 },
            "........X.......X........?....",
            "..oo/##########........ooJoo..",
            "........X.......X........j....",
        },
        hop_and_hatch = {
            speeds = { 14, 16 },
            "..........X...................",
            "...oooooo......j.......X....?.",
            "......X.....oooJoo...ooooo....",
        },
        two_berths = {
            speeds = { 12, 16 },
            "..../######...........X....X..",
            "........j.......j.....j.......",
            "............../########..?....",
        },
        slack_water = {
            speeds = { 12, 14 },
            "..ooooo.....X.......ooooo.....",
            "........oooo...s..............",
            "......X.....oooSoo.....X......",
        },
        customs_house = {
            speeds = { 12, 16 },
            ".......................?......",
            ".......X.......X....ooooSooo..",
            "....oooooooooooooo......X.....",
        },
    },
}
