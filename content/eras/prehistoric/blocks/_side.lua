-- Side paths pay better than the main road, and ask a little more.
return {
    Side = {
        glade_slalom = {
            "..oooooo....X.....ooooooo.....",
            "......X..oooSooo.....X.....$..",
            "......X.....X........X........",
        },
        glade_hurdles = {
            ".....s........j........X......",
            "..oooSoooooooooooooooooooo..$.",
            ".....s........j........X......",
        },
        glade_trunks = {
            "...../#########.........X.....",
            "........====#########...oo.$..",
            "...?.......X............X.....",
        },
        glade_dash = {
            ".......X.............X........",
            "..>ooooooooooooooooooJooo..$..",
            "..............X...............",
        },
    },
}
