-- The flight of an offer's "key" to the header's counter, which the code binds.
local timeline = require "lib.timeline"

local flight = { Seconds = 0.7 }

function flight.director()
    return timeline.director "keyToHeader" {
        unscaled = true,
        timeline.sound "Ui_Key",
        timeline.fly { "key", name = "TweenPosition", duration = flight.Seconds, ease = "InOutCubic" },
        timeline.show { false, name = "HeaderKey", at = flight.Seconds },
    }
end

return flight
