-- One run through every portal and special path: it never stalls, shows no seams, leaves nothing behind, and pays its
-- gold once. Argument: the minutes to run, such as 60. Memory is printed every ten.
local expect = require "lib.expect"
local machine = require "lib.time_machine"
local proof = require "lib.proof"
local runs = require "lib.runs"

local Minutes, Minute = tonumber(arg[1]) or 10, 60
--- No cut scene holds the character for longer, in seconds.
local LongestStandstill = 8
local ReportEvery, LongRun = 10, 60

local seen, figures = {}, {}
local last, lastMove

local function runASecond()
    seconds(1)
    local now = run()
    if now.state == "Dead" then
        error(proof.describe(run_log().hits[1]))
    end
    lastMove = now.score > last.score and elapsed() or lastMove
    assert(elapsed() - lastMove < LongestStandstill, "the run stalls: " .. json.encode(now))
    assert(now.gold >= last.gold and now.score >= last.score, json.encode { last, now })
    seen[now.era], seen[now.era .. " " .. now.block_type], last = true, true, now
end

--- Their number swings with the era and the blocks in sight.
local function mostObjects(fromMinute, toMinute)
    local most = 0
    for minute = fromMinute, toMinute do most = math.max(most, figures[minute].scene_objects) end
    return most
end

local function creditedGold()
    return player().cVs["gold-bars"].cC
end

machine.launch { uEL = { 1, 2, 3 }, uSPL = { 1, 2, 3 }, tML = 12 }
autopilot { portals = true, special_paths = true, side_paths = true }
tap "playButton"
runs.wait_for_running()
last, lastMove = run(), elapsed()

for minute = 1, Minutes do
    for _ = 1, Minute do runASecond() end
    figures[minute] = stats()
    if minute % ReportEvery == 0 then
        print(("minute %d: %.1f MB, %d scene objects, in %s"):format(
            minute, figures[minute].rss_mb, figures[minute].scene_objects, last.era))
    end
end
assert(run_log().widest_gap < 0.05, "blocks lie apart by " .. run_log().widest_gap)

if Minutes >= LongRun then
    for _, era in ipairs(eras()) do
        assert(seen[era .. " Portal"] and seen[era .. " SpecialOutro"], "not all of " .. era .. " was run")
    end
    assert(mostObjects(Minutes - 19, Minutes) < 1.25 * mostObjects(1, 20), "scene objects pile up")
end

expect.equal(creditedGold(), 0)
wait_until(function() return visible "pauseButton" end)
runs.quit()
local gold = run().gold
wait_screen "GameOverState"
seconds(20)
go_to_hub()
wait_screen "MainState"
expect.equal(creditedGold(), gold)
expect.equal(#runs.events("gc", "run"), 1)
print(("%d gold, %d boxes, a score of %d, %d hits"):format(gold, balance "running-box", player().hS, #run_log().hits))
