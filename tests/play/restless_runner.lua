-- Whoever swipes all the time is carried smoothly past merges, forks and ropes: neither the runner nor the view leaps.
local machine = require "lib.time_machine"
local runs = require "lib.runs"

local Seconds = 60
local Swipes = { "left", "right", "left", "right", "up", "down" }

--- In units a second: across the lanes, and in a dive. A swing along the road is a little faster than the block.
local LaneSpeed, FallSpeed, Haste = 9.4, 12.5, 1.2
--- What rounding adds, and by how much a landing on a deck may lift the feet.
local Slack, Lift = 0.05, 0.5
--- The world is moved back by more than this now and then.
local Recentring = 1000
--- In degrees a second. A leap of the view by one degree is 60.
local FastestTurn = 130

local function turnBetween(from, to) return math.abs((to - from + 180) % 360 - 180) end

local function expectSmoothMotion()
    local before, at = run(), elapsed()
    each_frame(function()
        local now, time = run(), elapsed() - at
        if before and now and before.block == now.block and time > 0 then
            local place = ("in %s from z = %.2f to %.2f, %s"):format(now.block, before.z, now.z, now.state)
            local x, y, z = now.place[1] - before.place[1], now.place[2] - before.place[2], now.place[3] - before.place[3]
            local way = math.sqrt(x * x + z * z)
            assert(way > Recentring or way < math.sqrt((Haste * now.speed) ^ 2 + LaneSpeed ^ 2) * time + Slack, "a leap " .. place)
            assert(math.abs(y) < FallSpeed * time + Lift, "a leap up or down " .. place)
            local turn = turnBetween(before.eye.heading, now.eye.heading) / time
            assert(turn < FastestTurn, ("the view turns by %.0f a second "):format(turn) .. place)
        end
        before, at = now, elapsed()
    end)
end

machine.launch { uEL = { 1, 2, 3 } }
no_crash(true)
expectSmoothMotion()
for _, case in ipairs {
    { "EraPrehistoric", "merge_left_24" }, { "EraPrehistoric", "fast_fork_right_24" },
    { "EraPirates", "swing_for_it_18" }, { "EraPirates", "top_men_24" },
} do
    runs.start { era = case[1], block = case[2], speed = tonumber(case[2]:match "%d+$") }
    local ending = elapsed() + Seconds
    while elapsed() < ending do
        swipe(Swipes[math.random(#Swipes)])
        frames(math.random(40))
    end
end
