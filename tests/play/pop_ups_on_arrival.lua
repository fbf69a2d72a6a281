-- The hub and game over still work after an ad, the news or the consent dialog has cut into their arrival.
local expect = require "lib.expect"
local playEach = require "lib.cases"
local players = require "lib.players"
local runs = require "lib.runs"

local Offer = "runnerBoxUiView.ActiveButton"

local function launchWithAdBetween(from, to)
    local ad = { id = "InterstitialState", dC = 1, sTSIds = { { f = from, t = to } } }
    config(json.encode { ext = { pUC = { sSWD = 0, mSWD = 0 }, ps = { ad } } })
    host { interstitial = true }
    players.launchAtHub()
    seconds(2)
end

local function sitThrough(popUp, below)
    wait_until(function() return screen() == popUp end, 10, popUp)
    wait_screen(below)
end

local function endRun(gold)
    start_run()
    runs.collect(gold)
    runs.quit()
    return run().gold
end

local cases = {}

function cases.ad_over_hub()
    launchWithAdBetween("GameOverState", "MainState")
    endRun(0)
    wait_screen "GameOverState"
    tap "exitButton"
    sitThrough("InterstitialState", "MainState")
    seconds(1)
    shot "hub_after_ad"
    tap "playButton"
    runs.wait_for_running()
    expect.equal(#runs.events("run", "start"), 2)
end

function cases.ad_over_game_over()
    launchWithAdBetween("*", "GameOverState")
    set_balance("keys", 1)
    set_balance("gold-bars", 5)
    local gold = endRun(3)
    sitThrough("InterstitialState", "GameOverState")
    expect.equal(balance "running-box", 1)
    expect.equal(balance "gold-bars", gold)
    wait_until(function() return visible(Offer) end, 2, "the offer")
    seconds(1)
    shot "game_over_after_ad"
    back()
    wait_screen("MainState", 3)
end

function cases.consent_before_game_over()
    players.launchAtHub()
    no_crash(true)
    runs.start { consent = true }
    host { consent = "ask" }
    seconds(2)
    runs.quit()
    wait_screen "ComplianceState"
    expect.equal(#stack(), 1)
    tap "hostAccept"
    wait_screen "GameOverState"
    seconds(1)
    shot "game_over_after_consent"
    tap "playButton"
    runs.wait_for_running()
end

function cases.as_shipped()
    host { news = true, interstitial = true }
    players.launch()
    sitThrough("NewsState", "MainState")
    -- An ad waits until the session is two minutes old.
    seconds(120)
    go_to_hub()
    sitThrough("InterstitialState", "MainState")
    host { consent = "ask" }
    seconds(20)
    go_to_hub()
    wait_screen "ComplianceState"
    tap "hostAccept"
    wait_screen "MainState"
end

playEach(cases)
