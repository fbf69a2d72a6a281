-- Flown with the jetpack: the gold draws the patterns of the mosaics below.
return {
    Jetpack = {
        sky_meander = {
            "....ooooo...........ooooo.....",
            "ooo.......oo....ooo.......oooo",
            ".............oo...............",
        },
        sky_wave = {
            "......................ooooo...",
            "oooo...........oooooo.......oo",
            ".....ooooooooo................",
        },
        sky_laurel = {
            "..........oooo................",
            "oo.....oo......ooo......oooooo",
            "...ooo.............oooo.......",
        },
    },
}
