local era = require "lib.levels.era"

return era.levels {
    legend = { b = { template = "eras/prehistoric/chase/bones/bone" } },
    spawned = { "eras/prehistoric/chase/bones/thrown_bone" },
    sequences = { tutorial = { "lesson_start_12", "lesson_moves_12", "lesson_in_the_air_12", "lesson_alone_12" } },
}
