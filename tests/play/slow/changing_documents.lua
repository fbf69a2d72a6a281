-- The monkey plays while the backend sends one random but legal configuration after another, the first before the launch
-- and the others at any moment. Whatever comes, the books balance, every screen can be left, a new player's lessons can
-- be finished, and in the end nothing is owed.
-- Arguments: the frames to play, and the number of the first game. A game's number decides all of it.
local aims = require "lib.aims"
local documents = require "lib.documents"
local files = require "lib.files"
local holdings = require "lib.holdings"
local monkey = require "lib.monkey"
local random = require "lib.random"
local relaunch = require "lib.relaunch"
local tour = require "lib.tour"

local FramesInAGame = 20000
local Players = { "new", "veteran", "veteran" }
--- In game seconds.
local LongestPause, LongestDebt = 12, 120
local RoundsOfLessons = 60
local ActsForAnAim = 30

--- When the next document comes.
local nextTime = LongestPause

local function deliverDocuments(shipped)
    config(documents.draw(shipped))
    each_frame(function()
        if elapsed() < nextTime then return end
        -- Often a few at once, so that they also come between a payment and what it pays for.
        nextTime = elapsed() + LongestPause * math.random() ^ 3
        config(documents.draw(shipped))
    end)
end

--- Under the finger that is about to touch, or into the animation that it sets off.
local function surprise()
    nextTime = math.min(nextTime, elapsed() + 2 * math.random() ^ 4)
end

--- With keys and boxes at hand, since a configuration may make the player wait for days.
local function finishLessons()
    for _ = 1, RoundsOfLessons do
        for _, button in ipairs { "playButton", "lootBoxesButton", "timeMachineButton", "character0" } do
            if monkey.isPastTutorial() then return end
            tour.visit(button)
            if #player().t.dTs > 2 then
                set_balance("keys", 3)
                set_balance("running-box", 3)
            end
        end
    end
    error("the lessons do not end: " .. json.encode(player().t))
end

local function isRewardOwed() return holdings.queue() ~= "[]" end

--- With all packs on sale again, whatever was bought can be handed over.
local function collectDebts(shipped, isAnythingOwed)
    nextTime = math.huge
    config(shipped.bundled)
    local deadline = elapsed() + LongestDebt
    repeat
        assert(elapsed() < deadline, "something that was paid for does not arrive")
        seconds(1)
        tour.goHome()
    until not isAnythingOwed()
end

local aim

local function chaseMoney()
    if math.random(8) == 1 then surprise() end
    if not aim or math.random(ActsForAnAim) == 1 then aim = random.oneOf(aims) end
    aims.pursue(aim)
end

local function playGame(shipped, kind, frameCount)
    deliverDocuments(shipped)
    monkey.play(frameCount, kind, chaseMoney)
    resize(540, 960)
    no_crash(false)
    host { network = true, interstitial = false, news = false, consent = "given", video = "reward", purchase = "buy" }
    -- Some players have to get by with the document that came last.
    if math.random(2) == 1 then nextTime = math.huge end
    if kind == "new" then finishLessons() else tour.walk() end
    collectDebts(shipped, isRewardOwed)
end

--- A pending purchase is paid by the next launch.
local function relaunchAndCollect(shipped)
    launch()
    collectDebts(shipped, function() return isRewardOwed() or #receipts() > 0 end)
end

local step, frameCount = (arg[1] or ""):match "^(%a+) ?(%d*)$"
if step then
    local shipped = json.decode(files.read(data_dir() .. "/../shipped.json"))
    if step == "collect" then return relaunchAndCollect(shipped) end
    return playGame(shipped, step, tonumber(frameCount))
end

launch()
wait_until(live_player, nil, "the game to load")
files.write(data_dir() .. "/shipped.json", json.encode(configuration()))

local total, first = tonumber(arg[1]) or 18000, tonumber(arg[2]) or 1
local count, failures = math.max(#Players, total // FramesInAGame), 0
for number = first, first + count - 1 do
    local folder = ("%s/game%d"):format(data_dir(), number)
    for _, step in ipairs { ("%s %d"):format(Players[number % #Players + 1], total // count), "collect" } do
        local code, output = relaunch(step, "--data-dir", folder, "--seed", tostring(number))
        print(("game %d, %s, ended with %d:\n%s"):format(number, step, code, output))
        if code ~= 0 then
            failures = failures + 1
            break
        end
    end
end
assert(failures == 0, failures .. " games failed")
