-- Time is virtual, and data crosses into Lua and back unharmed.
local expect = require "lib.expect"

seconds(3)
expect.equal(clock(), "2024-01-10T12:00:03Z")
advance_clock(3600)
app "pause"
frames(59)
expect.equal(clock(), "2024-01-10T13:00:04Z")
expect.equal(stats().frames, 240)

expect.failure("timed out after 2 seconds", wait_until, function() end, 2)
expect.equal(stats().frames, 120)

local document = '{"big":638404848000000001,"list":[],"none":null,"object":{}}'
expect.equal(json.encode(json.decode(document)), document)
expect.equal(json.decode(document).none, json.null)

expect.failure("video", host, { video = "sometimes" })
