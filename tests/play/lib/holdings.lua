-- What a player has and is owed, as plain data that can be compared and written to a file.
local holdings = {}

local GameStore, QueueKey = "com.quenlo.kestrelquest.game", "RewardManager.RewardQueue"

local function addAll(set, prefix, list)
    for _, item in ipairs(list or {}) do
        set[prefix .. item] = (set[prefix .. item] or 0) + 1
    end
end

--- `balances` leaves out those of 0; `things` counts stickers, skins, eras and special paths, as "era 2".
function holdings.ofPlayer(record)
    local owned = { balances = {}, things = {}, level = record.tML or 0 }
    for currency, account in pairs(record.cVs or {}) do
        owned.balances[currency] = account.b ~= 0 and account.b or nil
    end
    addAll(owned.things, "sticker ", record.uS)
    addAll(owned.things, "path ", record.uSPL)
    -- What everybody starts with is filled in at each launch, and need not be stored.
    addAll(owned.things, "era ", table.move(record.uEL or {}, 2, #(record.uEL or {}), 1, {}))
    local skins = record.sUD and record.sUD.cUS
    for character, unlocked in pairs(type(skins) == "table" and skins or {}) do
        addAll(owned.things, "skin ", unlocked)
        owned.things["skin " .. character .. "_default"] = nil
    end
    return owned
end

--- The stored rewards that have yet to be credited, as JSON.
function holdings.queue()
    return pref(GameStore, QueueKey) or "[]"
end

--- The running game's player, with how often each reward (as JSON) is `owed`, the `receipts` that the store has yet to
--- hear about, and the keys that are still to come.
function holdings.now()
    local record = json.decode(live_player())
    local all = holdings.ofPlayer(record)
    all.keyDue = not record.lBUD.kUDT:find "^0001" and record.lBUD.kUDT or nil
    all.areLessonKeysOwed = pref(GameStore, "LootBoxesTutorialController.AreKeysOwed") ~= nil
    all.owed, all.receipts = {}, {}
    for _, reward in ipairs(json.decode(holdings.queue())) do
        addAll(all.owed, "", { json.encode(reward) })
    end
    for _, receipt in ipairs(receipts()) do
        all.receipts[receipt.transactionId] = 1
    end
    return all
end

--- What one table of counts has more than another.
function holdings.surplus(counts, others)
    local more = {}
    for key, count in pairs(counts) do
        more[key] = count > (others[key] or 0) and count - (others[key] or 0) or nil
    end
    return more
end

return holdings
