-- The game is killed again and again, mostly just as money moves, and relaunched. Each launch takes up the ledger where
-- the killed one left it, so nothing may be lost or doubled in between, and each must lead to a hub that can be used.
-- Arguments: the number of kills. The seed picks the play.
local aims = require "lib.aims"
local files = require "lib.files"
local holdings = require "lib.holdings"
local ledger = require "lib.ledger"
local monkey = require "lib.monkey"
local random = require "lib.random"
local relaunch = require "lib.relaunch"

local KillsPerPlayer = 20
local Players = { "veteran", "veteran", "veteran", "new" }
--- The game seconds that a launch spends on its aim at most.
local Patience = 60
local BooksFile = data_dir() .. "/books.json"

local function checkSaveWasReadable()
    assert(not io.open(data_dir() .. "/save.damaged-1.db"), "the save was damaged")
    assert(not pref("com.quenlo.orvane.persistence", "PersistenceManager::Unreadable.0"), "the player is unreadable")
end

local function takeUp(onChange)
    monkey.watchScreens()
    local books = files.read(BooksFile)
    ledger.open(books and json.decode(books), function(now, movements)
        files.write(BooksFile, json.encode(now))
        onChange(now, movements)
    end)
    launch()
    checkSaveWasReadable()
end

local function isAtHub()
    return screen() == "MainState" and settled()
end

local function proveHubUsable()
    repeat monkey.act() until isAtHub()
    repeat monkey.act() until screen() ~= "MainState"
end

--- The ledger must be open, so that it has its turn first.
local function killIn(frameCount, reason)
    each_frame(function()
        frameCount = frameCount - 1
        if frameCount > 0 then return end
        print(("killed: %s on %s"):format(reason, screen() or "nothing"))
        kill()
    end)
end

local function hasCome(aim, books, movements)
    return aim.awaitsReceipt and next(books.receipts) or aim.mark and json.encode(movements):find(aim.mark, 1, true)
end

local function liveUntilKilled()
    local aim, isArmed = random.oneOf(aims), false
    monkey.changeHost()
    takeUp(function(books, movements)
        if isArmed and hasCome(aim, books, movements) then
            isArmed = false
            killIn(random.oneOf { 1, 1, 2, 3, math.random(10), math.random(200) }, "after " .. aim[1])
        end
    end)
    if aim[1] == "start-up" then killIn(math.random(60), aim[1]) end
    proveHubUsable()

    if aim.mark and math.random(3) == 1 then
        print(("killed: inside the frame of %s on any"):format(aim[1]))
        kill_at_call(aim.mark)
    else
        isArmed = true
    end
    killIn(aim.mark and Patience * 60 or math.random(Patience * 20), "any frame")
    while true do aims.pursue(aim) end
end

--- Whatever the kills have left owing reaches the player in the end.
local function collectDebts()
    takeUp(function() end)
    proveHubUsable()
    local deadline = elapsed() + 900
    while holdings.queue() ~= "[]" or #receipts() > 0 do
        assert(elapsed() < deadline, "still owed: " .. holdings.queue() .. json.encode(receipts()))
        monkey.act()
    end
end

local step, kind = (arg[1] or ""):match "^(%a+) ?(%a*)$"
if step then
    if kind ~= "" then monkey.seedPlayer(kind) end
    return step == "live" and liveUntilKilled() or collectDebts()
end

local moments, screens = {}, {}

local function play(folder, childStep)
    local seed = tostring(math.random(1 << 30))
    local code, output = relaunch(childStep, "--data-dir", folder, "--seed", seed)
    assert(code == 0, ("%q with seed %s in %s:\n%s"):format(childStep, seed, folder, output))
    return output
end

local function count(output)
    local moment, where = output:match ".*killed: ([^\n]*) on (%a+)"
    moments[moment], screens[where] = (moments[moment] or 0) + 1, (screens[where] or 0) + 1
end

local Kills = tonumber(arg[1]) or 5
for first = 1, Kills, KillsPerPlayer do
    local number = first // KillsPerPlayer
    local folder = ("%s/player%d"):format(data_dir(), number)
    for life = first, math.min(Kills, first + KillsPerPlayer - 1) do
        count(play(folder, life == first and "live " .. Players[number % #Players + 1] or "live"))
    end
    play(folder, "collect")
end
print(("%d kills\nmoments: %s\nscreens: %s"):format(Kills, monkey.describe(moments), monkey.describe(screens)))
