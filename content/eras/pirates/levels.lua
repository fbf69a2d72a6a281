local era = require "lib.levels.era"

return era.levels {
    spawned = require("./voyage/_staging").spawned,
}
