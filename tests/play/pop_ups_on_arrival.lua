-- Screens still work after an ad, the news or the consent dialog has cut into their arrival, and no reward cuts into a run.
local expect = require "lib.expect"
local playEach = require "lib.cases"
local players = require "lib.players"
local rewards = require "lib.rewards"
local roulette = require "lib.roulette"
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

local cases = {}

function cases.ad_over_hub()
    launchWithAdBetween("GameOverState", "MainState")
    runs.earn(0)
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
    local gold = runs.earn(3)
    sitThrough("InterstitialState", "GameOverState")
    expect.equal(balance "running-box", 1)
    expect.equal(balance "gold-bars", gold)
    wait_until(function() return visible(Offer) end, 2, "the offer")
    seconds(1)
    shot "game_over_after_ad"
    back()
    wait_screen("MainState", 3)
end

function cases.ad_over_a_run()
    launchWithAdBetween("*", "RunnerState")
    tap "playButton"
    sitThrough("InterstitialState", "RunnerState")
    runs.wait_for_running()
    app "focus_lost"
    wait_screen("PauseState", 3)
end

function cases.ad_over_settings()
    launchWithAdBetween("*", "SettingsState")
    tap "settingsButton"
    sitThrough("InterstitialState", "SettingsState")
    seconds(1)
    -- A second tap would bring the version back.
    tap "identity"
    seconds(0.5)
    assert(not table.concat(texts()):find "Kestrel Quest")
end

function cases.ad_over_outfits()
    launchWithAdBetween("*", "CharacterSelectionState")
    tap "character0"
    sitThrough("InterstitialState", "CharacterSelectionState")
    seconds(1)
    assert(visible "selectButton" and visible "exitButton", "the buttons have gone with the ad")
end

function cases.ad_over_a_new_outfit()
    launchWithAdBetween("*", rewards.Screen)
    queue_reward { Skins = { "brolo_roman" } }
    go_to_hub()
    sitThrough("InterstitialState", rewards.Screen)
    wait_until(function() return visible "tryOutfit" end, 10, "the button")
    tap "tryOutfit"
    wait_screen "CharacterSelectionState"
end

function cases.ad_over_prize()
    launchWithAdBetween("*", roulette.Sequence)
    push(roulette.Screen)
    wait_screen(roulette.Screen)
    swipe "left"
    sitThrough("InterstitialState", roulette.Sequence)
    seconds(2)
    rewards.tap()
    seconds(0.5)
    expect.equal(screen(), roulette.Sequence)
end

function cases.reward_after_a_run()
    -- Without a list of moves a pop-up may open anywhere.
    config(json.encode { ext = { pUC = { sSWD = 0, mSWD = 0 }, ps = { { id = "LootBoxRewardState" } } } })
    players.launchAtHub()
    no_crash(true)
    runs.start()
    queue_reward { Currencies = { keys = 1 } }
    tap "pauseButton"
    wait_screen "PauseState"
    seconds(2)
    back()
    wait_screen "RunnerState"
    seconds(2)
    expect.equal(#stack(), 1)
    runs.collect(3)
    runs.quit()
    wait_until(function() return screen() == "GameOverState" end, 5, "game over")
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
    seconds(0.5)
    tap "hostAccept"
    wait_screen "GameOverState"
    seconds(1)
    shot "game_over_after_consent"
    tap "playButton"
    runs.wait_for_running()
end

function cases.as_shipped()
    -- For a new player the news waits a quarter of an hour, and an ad some minutes more.
    host { news = true, interstitial = true }
    players.launchAtHub()
    seconds(14 * 60)
    go_to_hub()
    seconds(2)
    expect.equal(screen(), "MainState")
    seconds(60)
    go_to_hub()
    sitThrough("NewsState", "MainState")
    seconds(5 * 60)
    go_to_hub()
    sitThrough("InterstitialState", "MainState")
    host { consent = "ask" }
    seconds(20)
    go_to_hub()
    wait_screen "ComplianceState"
    seconds(0.5)
    tap "hostAccept"
    wait_screen "MainState"
end

playEach(cases)
