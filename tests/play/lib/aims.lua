-- What to steer the monkey to, which by itself seldom gets to where money moves.
local monkey = require "lib.monkey"
local random = require "lib.random"

--- The player goes in by the hub's `door` and favours `buttons`; the moment has come with a currency event that has the
--- `mark`.
local aims = {
    { "purchase", door = "shopButton", buttons = "/card$", mark = "confirmPurchaseProcessed", awaitsReceipt = true },
    { "pack", door = "shopButton", buttons = "/card$", mark = "OfflinePurchase", isOffline = true },
    { "box", door = "lootBoxesButton", buttons = "/card/", mark = '"bounty-box"' },
    { "contents", door = "lootBoxesButton", buttons = "/card/", mark = '"open-box"' },
    { "roulette", door = "rouletteBox", buttons = "spin", mark = '"roulette"' },
    { "upgrade", door = "timeMachineButton", buttons = "upgrade", mark = '"eid":"upgrade"', needsParts = true },
    { "parts", door = "timeMachineButton", buttons = "/choices/", mark = '"resource-fill"' },
    { "continue", door = "playButton", buttons = "pay", mark = '"continue-run"' },
    { "run's end", door = "playButton", buttons = "quit", mark = '"eid":"run"' },
    { "any frame" },
    { "any frame" },
    { "start-up" },
}

local function prepare(aim)
    host { network = not aim.isOffline, video = random.oneOf { "reward", "ask" }, purchase = random.oneOf { "buy", "ask" } }
    set_balance("hard-currency", math.max(balance "hard-currency", 100))
    set_balance("running-box", math.max(balance "running-box", 1))
    if aim.needsParts then monkey.giveParts() end
end

--- One act towards it.
function aims.pursue(aim)
    if not aim.door or not settled() or math.random(10) == 1 or not monkey.isPastTutorial() then
        monkey.act()
    elseif monkey.answerHost "/hostAccept" then
        return
    elseif screen() == "MainState" then
        prepare(aim)
        seconds(0.2)
        monkey.tryTap(aim.door)
    elseif screen() == "RunnerState" and aim.door == "playButton" then
        seconds(1)
    else
        -- The monkey may have switched it on again, and cards for money would then be tapped without end.
        if aim.isOffline then host { network = false } end
        if not monkey.pressButton(aim.buttons) then random.oneOf { back, monkey.act }() end
    end
end

return aims
