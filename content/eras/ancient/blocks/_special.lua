-- Behind the triumphal arch: the emperor's tribute.
return {
    SpecialIntro = {
        through_the_arch = {
            "..............................",
            "....oooooooooooooooooooooo....",
            "..............................",
        },
    },
    Special = {
        tribute = {
            ".......X.......oooooooo.......",
            "..ooooooooooo.....X......ooo..",
            ".......X..........X...........",
        },
    },
    Special2 = {
        treasury = {
            "........X.......X.............",
            "..oo/###############ooooooo...",
            "........X.......X.............",
        },
    },
    SpecialOutro = {
        back_to_town = {
            "..............................",
            "....oooooooooooo....$.........",
            "..............................",
        },
    },
}
