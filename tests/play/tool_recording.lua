-- A recording notices what is in the picture for a moment only. A change that stays is a cut.
local expect = require "lib.expect"

show "tests/playtest/stage"
record()
frames(12)
show "tests/playtest/flash"
frames(1)
remove "flash"
frames(12)
local seen = changes()
expect.equal(seen.flash.frame, 13)
expect.equal(seen.flash.frames, 2)
assert(seen.flash.amount > 0.1, seen.flash.amount)
assert(seen.plainest.amount > 0.001, seen.plainest.amount)

remove "ui"
frames(12)
seen = changes()
expect.equal(seen.cut.frame, 27)
expect.equal(seen.flash.amount, 0)
expect.equal(seen.plainest.amount, 0)

stop_recording()
expect.failure("nothing is being recorded", changes)
