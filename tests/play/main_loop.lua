-- The whole round: hub, run, pause, a continue for a video and one for gems, game over, another run, and home.
local expect = require "lib.expect"
local players = require "lib.players"
local relaunch = require "lib.relaunch"
local runs = require "lib.runs"

local Gems, FirstBoxPrice, SecondBoxPrice = 50, 5, 60

--- What an offer to go on has reported at one of its stages: "options number" for each time.
local function stages(group, name)
    local found = {}
    for _, event in ipairs(runs.events(group, name)) do
        if event.p2 == "continue-run" then
            table.insert(found, event.p1 .. " " .. event.p3)
        end
    end
    return table.concat(found, ", ")
end

local function progress()
    local saved = player()
    return json.encode { saved.hS, balance "gold-bars", balance "running-box", balance "hard-currency" }
end

local function play()
    config(json.encode { activeEventGroups = { "video-offers", "no-video-offers" } })
    host { video = "reward" }
    players.launchAtHub()
    set_balance("hard-currency", Gems)
    tap "playButton"
    runs.collect(FirstBoxPrice)

    tap "pauseButton"
    wait_screen "PauseState"
    local score = run().score
    seconds(2)
    expect.equal(run().score, score)
    tap "continueButton"
    wait_until(function() return run().score > score end, 3, "the run to go on")

    runs.wait_for_offer()
    tap "watchAdButton"
    runs.wait_for_running()
    expect.equal(balance "hard-currency", Gems)

    -- The second crash costs the second price, although the first was not paid.
    runs.wait_for_offer()
    tap "payButton"
    runs.wait_for_running()
    expect.equal(balance "hard-currency", Gems - 10)
    expect.equal(#runs.events("run", "finish"), 0)

    runs.wait_for_offer()
    local crash = run()
    assert(crash.gold < FirstBoxPrice + SecondBoxPrice, "the run was too rich for this script")
    wait_screen "GameOverState"
    expect.text(tostring(crash.score))
    expect.text(tostring(crash.gold))
    expect.equal(balance "running-box", 1)
    expect.equal(balance "gold-bars", crash.gold - FirstBoxPrice)
    expect.equal(player().hS, crash.score)

    expect.equal(stages("video-offers", "popup-show"), "both 1, both 2, both 3")
    expect.equal(stages("video-offers", "popup-click"), "both 1")
    expect.equal(stages("video-offers", "complete"), "both 1")
    expect.equal(stages("no-video-offers", "popup-click"), "both 2")
    expect.equal(stages("no-video-offers", "complete"), "both 2")
    expect.equal(runs.events("gc", "continue-run")[1].p3, -10)
    expect.equal(runs.events("gc", "run")[1].p3, crash.gold)

    -- A shorter run leaves the record as it is.
    tap "playButton"
    runs.wait_for_running()
    expect.equal(runs.events("run", "start")[2].p5, "GameOver")
    runs.quit()
    wait_screen "GameOverState"
    tap "exitButton"
    wait_screen "MainState"
    local finishes = runs.events("run", "finish")
    expect.equal(#finishes, 2)
    expect.equal(finishes[1].p5 .. " " .. finishes[2].p5, "crash quit")
    expect.equal(player().hS, crash.score)
end

if arg[1] then
    if arg[1] == "play" then
        play()
    else
        launch()
        wait_screen "MainState"
    end
    print("progress " .. progress())
    io.stdout:flush()
    kill()
end

local function progressAfter(step)
    local code, output = relaunch(step)
    assert(code == 0, output)
    return assert(output:match "progress (%S+)")
end

local played = progressAfter "play"
expect.equal(progressAfter "come back", played)
