-- Random taps, swipes, back keys, interruptions and host outcomes. Nothing may crash or hang, or take a balance below 0.
-- Arguments: the frames to play, and "new" for a player who starts with the tutorial. The seed picks the play.
local players = require "lib.players"

local Frames = tonumber(arg[1]) or 20000
local IsNewPlayer = arg[2] == "new"
-- In game seconds.
local LongestTransition, LongestStay = 20, 900
local Currencies = { "gold-bars", "keys", "hard-currency", "running-box" }

local function oneOf(list) return list[math.random(#list)] end

local function interrupt(away, back)
    app(away)
    advance_clock(oneOf { 0, 30, 4000 })
    frames(math.random(3))
    app(back)
end

local function changeHost()
    host {
        network = math.random(5) > 1,
        banner = math.random(2) == 1,
        interstitial = math.random(4) == 1,
        video = oneOf { "no_fill", "reward", "reward", "skip" },
        purchase = oneOf { "buy", "cancel", "fail", "pending" },
    }
end

local function enrich()
    set_balance(oneOf(Currencies), math.random(0, 300))
end

--- Left alone, the monkey would spend most of its time going from one run into the next, all in the first era.
local function takeShortCut()
    if IsNewPlayer or not settled() then
        return
    elseif screen() == "GameOverState" then
        go_to_hub()
    elseif screen() == "RunnerState" and run() then
        crash()
    elseif screen() == "MainState" and math.random(8) == 1 then
        start_run { era = oneOf(eras()), special_path = math.random(2) == 1 }
    end
end

local Actions = {
    { 60, function() tap_at(math.random(), math.random()) end },
    -- Most buttons lie along the top and the bottom.
    { 25, function() tap_at(math.random(), oneOf { 0.06, 0.1, 0.16, 0.92, 0.96 }) end },
    { 14, function() swipe(oneOf { "up", "down", "left", "right" }) end },
    { 3, back },
    { 6, function() frames(math.random(90)) end },
    { 0.5, function() interrupt("pause", "resume") end },
    { 0.5, function() interrupt("focus_lost", "focus_gained") end },
    { 1, changeHost },
    { 4, takeShortCut },
    { IsNewPlayer and 0 or 0.3, enrich },
}

local function actAtRandom()
    local total = 0
    for _, action in ipairs(Actions) do total = total + action[1] end
    local draw = math.random() * total
    for _, action in ipairs(Actions) do
        draw = draw - action[1]
        if draw < 0 then return action[2]() end
    end
end

if IsNewPlayer then
    launch()
    wait_screen "GameIntroVideoState"
else
    players.launchAtHub()
end

local visits, current, arrival, lastSettled = {}, nil, 0, elapsed()
while elapsed() * 60 < Frames do
    actAtRandom()
    if screen() ~= current then
        current, arrival = screen(), elapsed()
        visits[current] = (visits[current] or 0) + 1
    end
    lastSettled = settled() and elapsed() or lastSettled
    assert(elapsed() - lastSettled < LongestTransition, "a transition does not end")
    assert(elapsed() - arrival < LongestStay, "the screen cannot be left")
    for _, currency in ipairs(Currencies) do
        assert(balance(currency) >= 0, currency .. " fell below 0")
    end
end
print(json.encode(visits))
