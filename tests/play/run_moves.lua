-- Each move, against the real obstacles of the layout that teaches it.
local expect = require "lib.expect"
local runs = require "lib.runs"

local function waitFor(state, timeout)
    wait_until(function() return run().state == state end, timeout, state)
end

--- Crashes into the layout's first obstacle to learn when it comes, then runs again until `lead` seconds before that.
local function approach(block, lead)
    runs.start { block = block }
    local started = elapsed()
    runs.wait_for_crash()
    local untilCrash = elapsed() - started
    runs.start { block = block }
    seconds(untilCrash - lead)
end

launch()

approach("first_hop_14", 0.35)
swipe "up"
expect.equal(run().state, "Jump")
seconds(0.3)
shot "jump"
waitFor("Run", 0.5)
seconds(0.1)
expect.heard("Step", "Jump", "Land")

approach("first_duck_12", 0.35)
swipe "down"
expect.equal(run().state, "Slide")
seconds(0.3)
shot "slide"
waitFor("Run", 0.6)
expect.heard "Slide"

runs.start { block = "up_the_trunk_12" }
wait_until(function() return run().height > 1.1 end, 30, "the top of the ramp")
seconds(0.5)
expect.equal(run().state, "Run")
shot "roof"
waitFor("FreeFall", 3)
waitFor("Run", 0.5)

runs.start { block = "narrows_12" }
seconds(0.6) -- between the two walls
swipe "left"
seconds(0.3)
expect.equal(run().lane, 0)
expect.equal(run().state, "Run")
shot "stumble"
swipe "right"
waitFor("Dead", 0.3)
seconds(0.5)
shot "side_crash"
expect.heard("Bump", "Crash")
