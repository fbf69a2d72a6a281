-- When a crash is followed by an offer to go on, what it offers, and how it is turned down.
local expect = require "lib.expect"
local players = require "lib.players"
local runs = require "lib.runs"

--- The ways to go on that the next crash leads to.
local function offerAfterCrash()
    wait_until(function() return settled() and screen() ~= "RunnerState" end, 120, "a crash")
    if screen() == "GameOverState" then
        return "none"
    end
    return (visible "payButton" and "pay" or "") .. (visible "watchAdButton" and "video" or "")
end

local function expectFinishes(count)
    wait_screen("GameOverState", 5)
    expect.equal(#runs.events("run", "finish"), count)
end

-- Until the first box has been opened gems are not asked for, and the back key gives up.
config(json.encode { activeEventGroups = { "video-offers", "ads" } })
players.launchAtHub "RunnerFinished"
set_balance("hard-currency", 15)
runs.start()
expect.equal(offerAfterCrash(), "none")
expect.contains(json.encode(runs.events("ads", "video-opportunity-fail")), "continue-run")
host { video = "reward" }
runs.start()
expect.equal(offerAfterCrash(), "video")
assert(not visible "hardCurrencyCounter")
back()
expectFinishes(2)

-- A video that has gone meanwhile is explained, and the player then has the whole countdown again.
finish_tutorial()
runs.start()
expect.equal(offerAfterCrash(), "payvideo")
shot "save_me"
back()
host { network = false }
seconds(3)
tap "watchAdButton"
wait_until(function() return settled() and #stack() == 3 end, 2, "a notice")
seconds(6)
tap "okButton"
wait_screen "SaveMeState"
seconds(4)
assert(screen() == "SaveMeState" and settled())
expectFinishes(3)

-- A video that is skipped ends the run.
host { network = true, video = "skip" }
runs.start()
expect.equal(offerAfterCrash(), "payvideo")
tap "watchAdButton"
expectFinishes(4)
expect.equal(runs.events("video-offers", "fail")[1].data.failReason, "no-reward")

-- The price doubles, and the last gem may be spent. The tune goes on where it stopped.
host { network = false }
runs.start()
for _, left in ipairs { 10, 0 } do
    expect.equal(offerAfterCrash(), "pay")
    sounds()
    tap "payButton"
    runs.wait_for_running()
    assert(music() and not table.concat(sounds(), " "):find "Music_", "the tune begins anew")
    expect.equal(balance "hard-currency", left)
end
expect.equal(offerAfterCrash(), "none")
expectFinishes(5)

-- However little of the track a configuration lets it clear, what the runner hit is gone.
config(json.encode { zr = { ext = { rCUD = { r = { 0 } } } } })
set_balance("hard-currency", 5)
runs.start()
expect.equal(offerAfterCrash(), "pay")
tap "payButton"
wait_until(function() return screen() == "RunnerState" and run().state == "Revive" end)
swipe "up"
seconds(0.3)
expect.equal(run().state, "Jump")
expect.equal(offerAfterCrash(), "none")
expectFinishes(6)

-- An ad may come between the end of a video and the run that it has saved.
host { network = true, video = "reward", interstitial = true }
local ad = { id = "InterstitialState", sTSIds = { { f = "PlayVideoState", t = "SaveMeState" } } }
config(json.encode { ext = { pUC = { sSWD = 0, mSWD = 0 }, ps = { ad } } })
runs.start()
expect.equal(offerAfterCrash(), "video")
tap "watchAdButton"
wait_until(function() return screen() == "InterstitialState" end, nil, "the ad")
runs.wait_for_running()
