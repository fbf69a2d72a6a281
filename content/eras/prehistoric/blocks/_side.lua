-- Side paths pay better than the main road, and ask a little more.
return {
    Side = {
        glade_slalom = {
            "..oooooo....X.....ooooooo.....",
            "......X..ooooooo.....X.....$..",
            "......X.....X........X........",
        },
        glade_hurdles = {
            ".....j........j........X......",
            "..oooJooooooooJooooooooSooo.$.",
            ".....j........j........X......",
        },
        glade_trunks = {
            "...../#########.........X.....",
            "........====#########...oo.$..",
            "...?.......X............X.....",
        },
        glade_dash = {
            ".......X.............X........",
            "..>ooooooooooooooooooooooo..$.",
            "..............X...............",
        },
    },
}
