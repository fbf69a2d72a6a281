-- Among the gulls, the gold rolls like a swell.
return {
    Jetpack = {
        sky_swell = {
            "....ooo.............ooo.......",
            "ooo.....ooo.....ooo.....oooooo",
            "............ooo...............",
        },
        sky_long_tack = {
            "....oooooooooo................",
            "ooo............oo..........ooo",
            "..................oooooooo....",
        },
        sky_gull_chase = {
            "..................ooooo.......",
            "oooo......ooooooo.......oooooo",
            ".....oooo.....................",
        },
    },
}
