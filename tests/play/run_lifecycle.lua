-- A run from its start to its crash: what it shows, reports, credits and saves.
local expect = require "lib.expect"
local runs = require "lib.runs"

launch()
expect.equal(run(), nil)
no_crash(true)
runs.start()

local start = runs.events("run", "start")[1]
expect.equal(start.data.runSequenceNumber, 1)
expect.equal(start.data.characterId, "brolo")
expect.equal(run().era, "EraPrehistoric")
expect.equal(run().speed, 12)

swipe "left"
wait_until(function() return run().lane == -1 end, 1, "the lane to change")
swipe "right"
wait_until(function() return run().lane == 0 end, 1, "the lane to change back")
wait_until(function() return run().gold > 0 end, 60, "some gold")
expect.text(tostring(run().gold))
shot "running"

no_crash(false)
local crash = runs.wait_for_crash()
frames(2)

local finishes, credits = runs.events("run", "finish"), runs.events("gc", "run")
expect.equal(#finishes, 1)
expect.equal(finishes[1].data.blockId, crash.block)
assert(not finishes[1].data.obstacleId:find "[( ]", "the obstacle is not named after its template")
expect.equal(#runs.events("run-info", "run-summary"), 1)
expect.equal(#credits, 1)
expect.equal(credits[1].p3, crash.gold)
expect.equal(finishes[1].p5, "crash")
expect.equal(player().cVs["gold-bars"].b, crash.gold)

-- The next run starts afresh, and the last one's record has been saved.
runs.start { speed = 18 }
expect.equal(run().speed, 18)
expect.equal(runs.events("run", "start")[2].data.runSequenceNumber, 2)
expect.equal(player().hS, crash.score)
