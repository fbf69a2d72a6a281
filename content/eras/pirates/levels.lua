local era = require "lib.levels.era"

--- A lookout's arrow turns by as many degrees from pointing to the right.
local function lookout(degrees)
    return { template = "eras/pirates/hazards/lookout", meets = "pillar", data = { ReversibleData { rotationDegrees = degrees } } }
end

return era.levels {
    legend = { ["}"] = lookout(0), ["{"] = lookout(180) },
    spawned = require("./voyage/_staging").spawned,
}
