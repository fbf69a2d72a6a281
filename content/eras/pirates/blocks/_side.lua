-- The smugglers' ways pay better than the main pier.
return {
    Side = {
        x_marks_the_spot = {
            "..ooooo....X.......ooooooo..$.",
            "......ooooooo...ooo...X.......",
            ".....X......ooooo.....X.......",
        },
        contraband = {
            "......X......====###....ooSo$.",
            "..oo/##########====.......s...",
            "......X......====..X....?.....",
        },
        pieces_of_eight = {
            ".....X.......s........X.......",
            "..oooooooooooSooooooooooooo.$.",
            ".....X.......s........X.......",
        },
        following_wind = {
            "..>oooooooooooo.......X.......",
            "........X......oooooooJoooo.$.",
            "........X......X......X.......",
        },
    },
}
