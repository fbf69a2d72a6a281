-- A new player who does what the hand shows gets through the whole tutorial, and every step of it is reported.
local expect = require "lib.expect"
local road = require "lib.road"
local runs = require "lib.runs"

--- As "1 show, 1 complete, ...".
local function reported(tutorial)
    local steps = {}
    for index, event in ipairs(runs.events("tutorials", tutorial)) do
        steps[index] = ("%d %s"):format(event.p3, event.p1)
    end
    return table.concat(steps, ", ")
end

road.walk()

expect.contains(reported "run", "1 show, 1 complete, 2 show, 2 complete, 3 show")
expect.contains(reported "run", "7 complete, 8 show, 8 complete, 8 finished")
-- The wait for the key starts twice: as its screen is created, and as that comes to the front.
expect.equal(reported "box", "1 show, 1 complete, 2 complete, 2 complete, 3 complete, 4 show, 4 complete, 5 show, 5 complete, 6 show, 6 complete")
expect.equal(reported "time-machine", "1 show, 1 complete, 2 show, 2 complete, 2 finished")
expect.contains(reported "character-selection", "3 show, 3 complete, 4 show, 4 complete, 5 show, 5 precomplete, 5 finished")
