-- Beyond the sea gate.
return {
    SpecialIntro = {
        out_to_sea = {
            "..............ooooo...........",
            "....ooooooooo.......oooooo....",
            "..............................",
        },
    },
    Special = {
        open_water = {
            "........X.........oooooooo....",
            "..oooo.......oooo.....X.......",
            ".......ooooo..........X.......",
        },
    },
    SpecialIntro2 = {
        squall_ahead = {
            "..............................",
            "....oooooooooooooooooooooo....",
            "..............................",
        },
    },
    Special2 = {
        heavy_weather = {
            ".......X..........j...........",
            "..oooooSooooooooooJooooooo....",
            ".......X..........j...........",
        },
    },
    SpecialOutro = {
        landfall = {
            "..............................",
            "....oooooooooooooo....$.......",
            "..............................",
        },
    },
}
