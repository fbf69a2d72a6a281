-- Double-entry books of all that a player owns, closed after every frame. A balance moves only as the game's currency
-- events say, and each of those has its other half: a price, which was on show, has its goods, a credit the stored reward
-- that it settles, and a reward its payment. The stored player must agree with the live one, so a kill can come at any
-- time.
local earnings = require "lib.earnings"
local holdings = require "lib.holdings"
local priceTags = require "lib.price_tags"

local ledger = {}

--- A change that no event, reward or receipt announces is found within this many frames.
local FramesBetweenAudits = 20

--- The accounts of the frame being closed. Each must come to 0.
local accounts

local function post(account, amount)
    accounts[account] = (accounts[account] or 0) + amount
end

local function payOut(event)
    post(event.p1:find "sticker" and "new stickers" or "rewards of " .. event.p1, -event.p3)
end

local function moveBox(event)
    if event.p3 < 0 then
        post("contents of " .. event.p1, event.p3)
        post("keys turned", event.p1 == "running-box" and event.p2 ~= "instant" and -event.p3 or 0)
    elseif event.p2 == "level-up" then
        post("prizes for levels", -event.p3)
    else
        post("payments for " .. event.p1, -event.p3)
    end
end

local function moveKeys(event)
    if event.p3 < 0 then
        post("keys turned", event.p3)
    elseif event.p2 == "roulette" then
        earnings.claim "spin"
    elseif event.p2 == "keys-video" then
        earnings.claim "video"
    else
        payOut(event)
    end
end

local function convert(event)
    if event.p2 == "resource-fill" then
        post("payments for parts", event.p1 == "hard-currency" and 1 or -1)
    elseif event.p2 ~= "duplicates" then
        post("payments for " .. event.p2, 1)
    elseif event.p1 ~= "gold-bars" then
        -- Duplicates are reported, but never enter their rarity's balance.
        post("balance of " .. event.p1, event.p3)
        post("stickers", -event.p3)
    end
end

--- The other half of each kind of currency event.
local Causes = {
    ["open-box"] = payOut,
    ["bounty-box"] = moveBox,
    keys = moveKeys,
    conversion = convert,
    upgrade = function(event) post("payments for levels", event.p1 == "resource-1" and 1 or 0) end,
    -- Without an item, it is a script's gift.
    dbg = function(event) post("payments for packs", event.p2 == "OfflinePurchase" and 1 or 0) end,
    roulette = function() earnings.claim "spin" end,
    ["resources-offer"] = function() earnings.claim "video" end,
    ["continue-run"] = earnings.payForContinue,
    run = function(event) earnings.creditRun(event.p3) end,
}

local function postEvent(event)
    post("balance of " .. event.p1, -event.p3)
    assert(Causes[event.eid], "money moved for an unknown cause: " .. event.eid)(event)
end

local function postQueued(reward, count, before)
    if reward.sT == "Iap" then
        for _, skin in ipairs(reward.s) do
            assert(not before.things["skin " .. skin], skin .. " was sold to its owner")
        end
        post("payments for packs", -count)
    else
        post("contents of " .. reward.sC, count)
    end
end

local function postSettled(reward, count, after)
    for currency, amount in pairs(reward.c) do
        post("rewards of " .. currency, amount * count)
    end
    local stickerList = configuration().stickers
    for _, id in ipairs(reward.sI) do
        local isGiven = stickerList:find(id, 1, true) or stickerList:find("common-sticker", 1, true)
        post("stickers", isGiven and count or 0)
    end
    for kind, ids in pairs { sticker = reward.sI, skin = reward.s } do
        for _, id in ipairs(ids) do
            -- A common one takes the place of a sticker that the list has lost since.
            local isReplaced = kind == "sticker" and not stickerList:find(id, 1, true)
            assert(after.things[kind .. " " .. id] or isReplaced, ("the %s %s was not handed over"):format(kind, id))
        end
    end
end

local function postThings(before, after)
    local lost = next(holdings.surplus(before.things, after.things))
    assert(not lost, ("%s was lost"):format(lost))
    for thing in pairs(holdings.surplus(after.things, before.things)) do
        assert(after.things[thing] == 1, thing .. " is owned twice")
        if thing:find "^sticker" then
            post("stickers", -1)
            post("new stickers", 1)
        elseif not thing:find "^skin" then
            post("prizes for levels", -1)
        end
    end
end

--- The wait for a free key begins when the last one is turned. One of no length is over in the same frame.
local function hasWaitBegun(movements)
    for _, event in ipairs(movements) do
        if event.eid == "keys" and event.p3 < 0 and event.p4 == 0 then return true end
    end
    return false
end

local function postChanges(before, after, movements)
    for currency, amount in pairs(before.balances) do
        post("balance of " .. currency, -amount)
    end
    for currency, amount in pairs(after.balances) do
        assert(amount >= 0, currency .. " fell below 0")
        post("balance of " .. currency, amount)
    end
    for reward, count in pairs(holdings.surplus(after.owed, before.owed)) do
        postQueued(json.decode(reward), count, before)
    end
    for reward, count in pairs(holdings.surplus(before.owed, after.owed)) do
        postSettled(json.decode(reward), count, after)
    end
    for _ in pairs(holdings.surplus(before.receipts, after.receipts)) do
        post("payments for packs", 1)
    end
    local isKeyAwaited = before.keyDue or hasWaitBegun(movements)
    post("rewards of keys", isKeyAwaited and not after.keyDue and 1 or 0)
    if before.areLessonKeysOwed and not after.areLessonKeysOwed then
        post("rewards of keys", json.decode(configuration().sections).pLBTVs.t)
    end
    post("payments for levels", before.level - after.level)
    post("prizes for levels", after.level - before.level)
    postThings(before, after)
end

local function close(before, after, movements)
    accounts = {}
    postChanges(before, after, movements)
    for _, event in ipairs(movements) do
        postEvent(event)
    end
    for account, sum in pairs(accounts) do
        if sum ~= 0 then
            local evidence = json.encode { before = before, after = after, events = movements }
            error(("the %s: off by %d in %s"):format(account, sum, evidence))
        end
    end
end

local function checkStoredPlayer()
    local stored = json.encode(holdings.ofPlayer(player() or {}))
    local live = json.encode(holdings.ofPlayer(json.decode(live_player())))
    assert(stored == live, ("the stored player has %s, but the live one %s"):format(stored, live))
end

--- Keeps the books from the next frame on, starting with the given holdings or else the first that it sees.
--- `onChange(holdings, movements)` hears of each frame that moved something, with its currency events.
function ledger.open(opening, onChange)
    local books, framesToAudit, lastQueue, lastReceipts = opening, 0, nil, nil
    new_events()
    each_frame(function()
        local events, movements = new_events(), {}
        for _, event in ipairs(events) do
            event.data = nil
            if event.gid == "gc" then table.insert(movements, event) end
        end
        earnings.watch(events)
        priceTags.watch(movements)

        local queue, receiptCount = holdings.queue(), #receipts()
        local isQuiet = #movements == 0 and queue == lastQueue and receiptCount == lastReceipts
        framesToAudit = framesToAudit - 1
        if isQuiet and framesToAudit > 0 or not live_player() then return end
        framesToAudit, lastQueue, lastReceipts = FramesBetweenAudits, queue, receiptCount

        local now = holdings.now()
        if books then close(books, now, movements) end
        checkStoredPlayer()
        books = now
        if not isQuiet then onChange(now, movements) end
    end)
end

return ledger
