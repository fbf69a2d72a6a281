-- Behind the great gate: a road of gold.
return {
    SpecialIntro = {
        beyond_the_gate = {
            "..............................",
            "....oooooooooooooooooooooo....",
            "..............................",
        },
    },
    Special = {
        golden_road = {
            "......ooooooo..........X......",
            "..ooo.....X...oooo.....X......",
            "..........X........oooooooo...",
        },
    },
    Special2 = {
        golden_hurdles = {
            "......j...........s...........",
            "..ooooJoooooooooooSooooooo....",
            "......j...........s...........",
        },
    },
    SpecialOutro = {
        road_home = {
            "..............................",
            "....oooooooooooo....$.........",
            "..............................",
        },
    },
}
