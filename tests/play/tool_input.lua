-- Taps go through the hit test, and only what is on the screen can be named.
local expect = require "lib.expect"

show "tests/playtest/stage"

for name, isVisible in pairs { open = true, ["ui/open"] = true, covered = true, crate = true, hidden = false, away = false, inside = false, below = false, behind = false, nothing = false } do
    expect.equal(name .. tostring(visible(name)), name .. tostring(isVisible))
end

tap "covered"
expect.equal(table.concat(texts(), ","), "open,covered")
expect.failure('no active "hidden"', tap, "hidden")
expect.failure("is not visible", tap, "away")

tap "open"
expect.text "open was tapped"

remove "lid"
swipe "up"
assert(not visible "coveredLabel", "a swipe that leaves a button is no click")
tap_at(0.5, 0.5)
expect.text "covered was tapped"
