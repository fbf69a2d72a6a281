-- Full speed: long walls that commit the runner to a lane, and a move every second or less.
return {
    Basic = {
        labyrinth = {
            speeds = { 20, 24 },
            ".....=====..ooooooo...X.......",
            ".....X....ooo..====...........",
            "...oooooo......====...X..ooo..",
        },
        phalanx = {
            speeds = { 20, 24 },
            "....j.......X...............X.",
            "....j......oJo......j.....ooo.",
            "...oJo......X......oJo......X.",
        },
        chariot_lane = {
            speeds = { 20, 24 },
            "....X.X.X.X.X.......s.....X...",
            "..ooooooSooooo......s.....X...",
            "....X.X.X.X.X.....ooSoooooo.?.",
        },
        pentathlon = {
            speeds = { 20, 24 },
            "....s......j.....X..ooo...X...",
            "..ooSo.....j....ooo..X..oooo..",
            "....s.....oJo....X...X....X...",
        },
        colossus = {
            speeds = { 18, 24 },
            "........X.....X..====####.....",
            "........X.=====####...X....X..",
            "...../######..X.......X....X..",
        },
        hydra = {
            speeds = { 20, 24 },
            "..ooo....X....X....X....ooo...",
            ".......oooo...X..oooo...X...?.",
            "....X....X...oooo..X....X.....",
        },
        scylla = {
            speeds = { 20, 24 },
            "....ooSoo.....=======.........",
            "......=====...ooooJoo.....X...",
            "......=====...=======...oooo..",
        },
        seven_hills = {
            speeds = { 20, 24 },
            "..../###....X...../###........",
            "......X..../###.....X.....j...",
            "......X.....X.............X...",
        },
        catacombs = {
            speeds = { 22, 24 },
            "....X........s.........X......",
            "..ooSo.......X.......ooSoo....",
            "....X......ooSoo.......X......",
        },
        discus = {
            speeds = { 22, 24 },
            "...oJo......X....X....X...ooo.",
            "....X....ooooo...X...ooo...X..",
            "....j.......X...ooo...X....X..",
        },
        great_aqueduct = {
            speeds = { 20, 24 },
            "......X...####..####....X.....",
            ".../######..X.....X...ooJo....",
            "......X.....X.....X.........$.",
        },
        marathon = {
            speeds = { 22, 24 },
            "...X...j......X....s......X...",
            "..ooo..j.....ooo...s......X...",
            "...X..oJo.....X...oSoo..oooo..",
        },
        thunderbolt = {
            speeds = { 22, 24 },
            "....X...ooo...X....X....X.....",
            "..oooo...X...ooo...X...ooo....",
            "....X....X....X...ooo...X.....",
        },
    },
}
