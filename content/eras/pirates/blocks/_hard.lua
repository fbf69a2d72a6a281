-- A full gale: a move every second or less, and seldom a choice.
return {
    Basic = {
        broadside = {
            speeds = { 20, 24 },
            "...........X.....ooSo.....X...",
            "...oJo.....X.......X.....ooo..",
            "....j.....oooo............X...",
        },
        reef_passage = {
            speeds = { 20, 24 },
            "...oooo...X....X....X...oooo..",
            ".....X..oooo...X..oooo...X....",
            ".....X....X...ooo...X....X...?",
        },
        keelhaul = {
            speeds = { 20, 24 },
            "....s.......s.......X......X..",
            "....X.....ooSoo.....s.....ooo.",
            "..ooSoo.....X.....ooSo.....X..",
        },
        ship_to_ship = {
            speeds = { 20, 24 },
            "..o/####....X....X............",
            "......=#######...X......j...?.",
            "......X...=#######.....oJo....",
        },
        cutlass = {
            speeds = { 20, 24 },
            ".....X....X...ooJo.......X....",
            ".....X..oooo....X......ooSoo..",
            "...oooo...X..............X....",
        },
        gun_deck = {
            speeds = { 18, 24 },
            "....=======.......ooooSooo....",
            "..ooooooSoo.......=======.....",
            "....=======.......=======...$.",
        },
        maelstrom = {
            speeds = { 22, 24 },
            "....X....X....X....ooo...X....",
            "...ooo...X...ooo...X....ooo...",
            "....X...ooo...X....X.....X....",
        },
        mutiny = {
            speeds = { 20, 24 },
            "....s.......X.............X...",
            "....j......oJo.....j....oooo..",
            "..ooSo......s.....oJo.....X...",
        },
        yardarm = {
            speeds = { 20, 24 },
            "......X.....X.....X......s....",
            "......j.....j.....X.....oSoo..",
            ".../#####..#####..ooo....s....",
        },
        powder_trail = {
            speeds = { 22, 24 },
            "....j......j......X......X....",
            "...oJo....oJo.....j......X....",
            "....X............oJoooooooo.$.",
        },
        the_strait = {
            speeds = { 22, 24 },
            "....=====...=====......ooooo..",
            "....=====..oooSooo.....X......",
            "..ooooooo...=====......X....?.",
        },
        no_quarter = {
            speeds = { 22, 24 },
            "....j...........X...ooSo......",
            "...oJo....X...oooo....X.....X.",
            ".........ooo....X.....s.......",
        },
        topgallant = {
            speeds = { 18, 24 },
            "......====####......X.........",
            ".../#####=..X.....oooo...X....",
            "......====..X.......X...ooo...",
        },
        dead_reckoning = {
            speeds = { 20, 24 },
            "....X..oooSo....X....X........",
            "..oooo....X...oooo...X.....X..",
            "....X...........X...ooooo..j..",
        },
    },
}
