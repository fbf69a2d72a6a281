-- Half an hour of weaving, on several seeds: the track never ends, speeds up, branches, and leaves nothing behind.
local expect = require "lib.expect"
local relaunch = require "lib.relaunch"
local runs = require "lib.runs"

if not arg[1] then
    for seed = 1, 3 do
        local code, output = relaunch("run", "--seed", tostring(seed), "--data-dir", data_dir() .. "/" .. seed)
        assert(code == 0, output)
    end
    return
end

local Minute, Step = 60, 2.5
local Weave = { "left", "right", "right", "left" }
local seen, objects = {}, {}

launch()
no_crash(true)
runs.start()

for minute = 1, 30 do
    for step = 1, Minute / Step do
        local before = run()
        swipe(Weave[step % #Weave + 1])
        seconds(Step)
        local now = run()
        local covered = now.score - before.score
        assert(covered > 0.8 * Step * before.speed and covered < 2.5 * Step * now.speed + 20,
            ("covered %d from %s to %s"):format(covered, json.encode(before), json.encode(now)))
        seen[now.block_type] = true
    end
    objects[minute] = stats().scene_objects
end

expect.equal(run().speed, 24)
assert(seen.Side, "no side path was taken")
assert(objects[30] < 1.5 * objects[10], "scene objects pile up: " .. json.encode(objects))
