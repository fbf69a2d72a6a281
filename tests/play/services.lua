-- What the native side says reaches the running game, and leaving the game saves the player last of all.
local expect = require "lib.expect"

local PlayerStore = "com.quenlo.orvane.persistence"

local function callsDuring(action, ...)
    local before = #calls()
    action(...)
    return table.move(calls(), before + 1, #calls(), 1, {})
end

local function lastEvent(id)
    local found
    for _, event in ipairs(events()) do
        found = event.eid == id and event or found
    end
    return found
end

launch()
wait_until(function() return lastEvent "app-loading-time" end)

message("GameWallPlugin", "OnInstantRewardClaim", '{"virtualCurrencyAmount":25}')
frames(1)
for _, leaving in ipairs { "focus_lost", "pause" } do
    local made = callsDuring(app, leaving)
    expect.equal(made[#made].args[1], PlayerStore)
    expect.equal(player().cVs["gold-bars"].b, 25)
end
app "resume"
app "focus_gained"

config "no document"
frames(1)
expect.equal(lastEvent("parse-error").p1, "grid")

config(json.encode { activeEventGroups = { "ads" }, ext = { rVC = { tMOVC = { dC = 0 } } } })
frames(2)
local refusal = lastEvent "video-opportunity-fail"
expect.equal(refusal.p1, "resource-fill")
expect.equal(refusal.p2, "placement-disabled")
