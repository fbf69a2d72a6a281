-- A second run on a folder goes on from the first, however that ended, and a failure says where it happened.
local expect = require "lib.expect"
local relaunch = require "lib.relaunch"

local steps = {}

function steps.killed()
    set_pref("test", "colour", "teal")
    advance_clock(60)
    kill()
end

function steps.second()
    expect.equal(pref("test", "colour"), "teal")
    expect.equal(pref("test", "shape"), nil)
    expect.equal(clock(), "2024-01-10T12:01:00Z")
end

function steps.later()
    expect.equal(clock(), "2030-05-01T00:00:00Z")
end

function steps.stuck()
    wait_until(function() end, 0.1)
end

function steps.crashed()
    show "tests/playtest/broken"
end

if arg[1] then
    return steps[arg[1]]()
end

for _, run in ipairs { { "killed" }, { "second" }, { "later", "--time", "2030-05-01T00:00:00Z" } } do
    local code, output = relaunch(table.unpack(run))
    assert(code == 0, output)
end

for step, reason in pairs { stuck = "timed out", crashed = "the game crashed" } do
    local code, output = relaunch(step)
    expect.equal(code, 1)
    expect.contains(output, reason)
    expect.contains(output, ("tool_relaunch.lua:%d:"):format(debug.getinfo(steps[step]).linedefined + 1))
    expect.contains(output, "picture: ")
end
