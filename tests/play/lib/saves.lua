-- Where the game keeps what it saves, and the downloads that replace its configuration.
local saves = {
    PlayerStore = "com.quenlo.orvane.persistence",
    GameStore = "com.quenlo.kestrelquest.game",
    Player = "0",
    RewardQueue = "RewardManager.RewardQueue",
    Lists = { levels = "KVMN4_TIME_MACHINE_LEVELS", rewards = "KVMN4_REWARDS", stickers = "KVMN4_STICKERS" },
}

--- Serves those of the texts `levels`, `rewards` and `stickers` that are given. Returns the document with the entry
--- that names them, which is put in as text because the document need not be readable.
function saves.withLists(document, lists)
    local entries = {}
    for _, name in ipairs { "levels", "rewards", "stickers" } do
        if lists[name] then
            local served = serve(("/%s/%.0f"):format(name, elapsed() * 1000), lists[name])
            table.insert(entries, { t = saves.Lists[name], u = served.url, sha = served.sha })
        end
    end
    return (document:gsub("^{", function() return ('{"cIsCs":%s,'):format(json.encode(entries)) end))
end

--- Enough for anything that is on offer.
function saves.enrich()
    for _, currency in ipairs { "keys", "running-box", "hard-currency" } do set_balance(currency, 200) end
    for resource = 1, 6 do set_balance("resource-" .. resource, math.random(4) == 1 and 4 or 40) end
end

return saves
