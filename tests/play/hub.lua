-- A player who is past the tutorial turns the era wheel, opens what the hub offers, and is shown the prize wheel.
local expect = require "lib.expect"
local runs = require "lib.runs"

--- Covers the hub and uncovers it again.
local function stepOut()
    back()
    wait_screen "ExitGameState"
    tap "keepPlayingButton"
    wait_screen "MainState"
end

local function expectEraChanges(count, from, to)
    stepOut()
    local changes = runs.events("era-selection", "screen-exit")
    expect.equal(#changes, count)
    expect.equal(changes[count].p1 .. " " .. changes[count].p2, from .. " " .. to)
end

set_pref("com.quenlo.orvane.persistence", "0", json.encode { t = { dTs = { 0, 1, 2, 3, 4 } }, uEL = { 1, 2, 3 }, nR = 5 })
config(json.encode { activeEventGroups = { "video-offers" } })
launch()
sound_level()
wait_screen "MainState"
seconds(1)
shot "hub"
assert(sound_level() > 0.005, "the hub has no music")
expect.text "1"

-- It starts in the latest era. The left arrow leads on, round to the first.
tap "leftEraSelection"
expectEraChanges(1, "EraPirates", "EraPrehistoric")
expectEraChanges(1, "EraPirates", "EraPrehistoric")
tap "rightEraSelection"
seconds(1)
-- At the edge of its picture, and held down until the button has shrunk.
next_frame_takes(0.1)
tap_at(0.81, 0.64)
expectEraChanges(2, "EraPrehistoric", "EraAncient")

-- Three quick steps are a full round, and a fourth is refused.
seconds(1)
for _ = 1, 4 do
    tap "leftEraSelection"
end
expectEraChanges(2, "EraPrehistoric", "EraAncient")

-- The prize wheel is announced once for each time that it comes.
assert(not visible "rouletteBox")
host { video = "skip" }
wait_until(function() return visible "rouletteBox" end)
stepOut()
expect.equal(#runs.events("video-offers", "object-show"), 1)
seconds(1)
tap "rouletteBox"
wait_until(function() return runs.events("video-offers", "fail")[1] end)
expect.equal(#runs.events("video-offers", "object-click"), 1)
wait_screen "MainState"

host { network = false }
tap "videoGalleryButton"
wait_screen "NoInternetConnectionState"
tap "okButton"
wait_screen "MainState"

assert(not visible "gameWallButton")
host { network = true, gameWall = true }
wait_until(function() return visible "gameWallButton" end)
tap "gameWallButton"
wait_until(function() return screen() == "GameWallState" end)
wait_screen "MainState"
