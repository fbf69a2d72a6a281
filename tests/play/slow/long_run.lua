-- Half an hour on the autopilot, on several seeds: the track never ends, speeds up, branches, can always be passed,
-- shows no seams, pays what the prices assume, and leaves nothing behind.
local expect = require "lib.expect"
local proof = require "lib.proof"
local relaunch = require "lib.relaunch"
local runs = require "lib.runs"

if not arg[1] then
    for seed, way in ipairs { "side", "main", "side" } do
        local code, output = relaunch(way, "--seed", tostring(seed), "--data-dir", data_dir() .. "/" .. seed)
        assert(code == 0, output)
    end
    return
end

local Minutes, Minute, Step = 30, 60, 2.5
--- A player is reckoned to get 3 a second, and the autopilot misses less.
local LeastGoldPerSecond, MostGoldPerSecond = 3, 5
--- The fog closes at 116. What follows a branch is laid once the branch is taken, while it is still out of the picture.
local NearestAppearance, NearestBehindABranch = 110, 90
local BehindABranch = { Basic = true, Side = true, Side1 = true, Side2 = true }

local takesSidePaths = arg[1] == "side"
local seen, objects = {}, {}

launch()
autopilot { reaction = 0.35, side_paths = takesSidePaths }
runs.start()

for minute = 1, Minutes do
    for _ = 1, Minute / Step do
        local before = run()
        seconds(Step)
        local now, hit = run(), run_log().hits[1]
        assert(not hit, hit and proof.describe(hit))
        local covered = now.score - before.score
        assert(covered > 0.8 * Step * before.speed and covered < 2.5 * Step * now.speed + 20,
            ("covered %d from %s to %s"):format(covered, json.encode(before), json.encode(now)))
        seen[now.block_type] = true
    end
    objects[minute] = stats().scene_objects
end

expect.equal(run().speed, 24)
for _, kind in ipairs { "Side", "Side1", "Side2" } do expect.equal(seen[kind] == true, takesSidePaths) end
assert(objects[Minutes] < 1.5 * objects[10], "scene objects pile up: " .. json.encode(objects))

local goldPerSecond = run().gold / (Minutes * Minute)
assert(goldPerSecond > LeastGoldPerSecond and goldPerSecond < MostGoldPerSecond, "gold per second: " .. goldPerSecond)

local log = run_log()
assert(log.widest_gap < 0.05, "blocks lie apart by " .. log.widest_gap)
for blockType, distance in pairs(log.appearances) do
    assert(distance > (BehindABranch[blockType] and NearestBehindABranch or NearestAppearance),
        ("something of a %s block appeared %.0f ahead"):format(blockType, distance))
end
