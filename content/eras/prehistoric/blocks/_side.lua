-- Side paths pay better than the main road, and ask a little more.
return {
    Side = {
        glade_slalom = {
            "..oooooo....X.....ooooooo.....",
            "......X..oooJooo.....X.....$..",
            "......X.....X........X........",
        },
        glade_hurdles = {
            ".....j........j........X......",
            "..oooJoooooooooooooooooSooo.$.",
            ".....j........j........X......",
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
