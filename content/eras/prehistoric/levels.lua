local era = require "lib.levels.era"

return era.levels {
    legend = { b = { template = "eras/prehistoric/chase/bones/bone" } },
    spawned = { "eras/prehistoric/chase/bones/thrown_bone" },
}
