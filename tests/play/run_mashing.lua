-- Impatient fingers: every button round a run is tapped twice, and the back key is pressed while its screen leaves.
local expect = require "lib.expect"
local players = require "lib.players"
local runs = require "lib.runs"

--- A double tap and the back key, all within the transition that the first tap starts.
local function mash(button)
    tap(button)
    if visible(button) then
        tap(button)
    end
    back()
    assert(not settled(), "the transition was over too soon")
    wait_until(settled)
end

local function expectStack(ids)
    expect.equal(table.concat(stack(), " "), ids)
end

players.launchAtHub()
set_balance("hard-currency", 100)
set_balance("keys", 2)
set_balance("running-box", 2)

-- A run that is paused while it loads can be continued, or ended.
for wait = 0, 2 do
    for button, nextScreen in pairs { continueButton = "RunnerState", quitButton = "GameOverState" } do
        start_run()
        wait_screen "RunnerState"
        frames(wait)
        app "focus_lost"
        app "focus_gained"
        wait_until(settled)
        if screen() == "PauseState" then
            mash(button)
            expectStack(nextScreen)
        end
        if screen() == "RunnerState" then
            runs.wait_for_running()
            wait_until(function() return run().score > 5 end, 5, "the run to get going")
        end
    end
end

runs.start()
app "focus_lost"
app "focus_gained"
wait_screen "PauseState"
app "focus_lost"
app "focus_gained"
expectStack "RunnerState PauseState"
shot "pause"
mash "continueButton"
expectStack "RunnerState"
runs.wait_for_offer()
mash "payButton"
expect.equal(balance "hard-currency", 95)
expectStack "RunnerState"
local finishes = #runs.events("run", "finish")
runs.wait_for_offer()
-- The taps go on where the next screen has a button that starts a run.
for _ = 1, 4 do
    tap_at(0.5, 0.1)
    back()
    seconds(0.2)
end
wait_until(settled)
expectStack "GameOverState"
expect.equal(#runs.events("run", "finish"), finishes + 1)

local starts = #runs.events("run", "start")
mash "playButton"
runs.wait_for_running()
expect.equal(#runs.events("run", "start"), starts + 1)
mash "pauseButton"
expectStack "RunnerState PauseState"
mash "quitButton"
expectStack "GameOverState"
seconds(3)
local boxes = balance "running-box"
mash "runnerBoxUiView.ActiveButton"
expectStack "GameOverState LootBoxRewardState"
expect.equal(balance "running-box", boxes - 1)
