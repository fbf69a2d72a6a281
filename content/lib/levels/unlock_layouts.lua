-- The scripted layouts of the two unlock runs. The gate that is unlocked has whatever the era's open gate has.
return function(openGate)
    local RowsBehindRunner = 9
    local middleLane = ("."):rep(RowsBehindRunner) .. openGate[2]:sub(RowsBehindRunner + 1)
    return {
        gate_unlock = with(openGate, {
            [2] = middleLane, type = "SpecialCrossroad", shape = "CrossroadUnlock", piece = "gate_unlock", speeds = { 14, 14 },
        }),
        welcome = {
            speeds = { 12, 12 },
            "......oooo......X.....oooo....",
            ".oooo.....X.ooo...ooo....X..$.",
            "....X.........oooo....j.......",
        },
    }
end
