-- What boxes and the roulette pay. Each entry is { weight, currency, amount }, and a box draws once from each pool of
-- its list. The likeliest entry comes last, since a draw gives that one a chance less than its weight.
local reward = require "./_reward"

local Gold, Keys, Gems = "gold-bars", "keys", "hard-currency"
local Common, Rare, Epic, Legendary = "common-sticker", "rare-sticker", "epic-sticker", "legendary-sticker"

--- The entries, after one for each of the six resources.
local function withResources(weight, amount, entries)
    local all = each(6, function(resource) return { weight, "resource-" .. resource, amount } end)
    return table.move(entries, 1, #entries, #all + 1, all)
end

local Pools = {
    -- Three draws give a key in every third box or so. With those from the time machine, whoever plays on for hours now
    -- and then waits for one.
    running = { { 3, Gems, 3 }, { 10, Keys, 1 }, { 15, Gems, 1 }, { 22, Gold, 60 }, { 50, Gold, 25 } },
    running_sticker = { { 10, Legendary, 1 }, { 20, Epic, 1 }, { 30, Rare, 1 }, { 40, Common, 2 } },

    medium = withResources(10, 14, { { 15, Keys, 2 }, { 25, Gold, 400 } }),
    medium_sticker = { { 15, Legendary, 1 }, { 25, Epic, 1 }, { 30, Rare, 2 }, { 30, Common, 3 } },

    big = withResources(10, 50, { { 15, Keys, 6 }, { 25, Gold, 1500 } }),
    big_sticker = { { 30, Legendary, 2 }, { 35, Epic, 3 }, { 35, Rare, 5 } },

    tm_different = { { 25, Gold, 100 }, { 35, Gems, 3 }, { 40, Keys, 1 } },
    tm_stickers = { { 20, Legendary, 1 }, { 25, Epic, 1 }, { 25, Rare, 2 }, { 30, Common, 2 } },
}

for resource = 1, 6 do
    local id = "resource-" .. resource
    Pools["resource_" .. resource] = { { 10, id, 7 }, { 20, id, 6 }, { 30, id, 4 }, { 40, id, 5 } }
end

--- The rarest entry is the jackpot.
local Roulette = withResources(60, 4, {
    { 10, Gems, 50 }, { 30, Gems, 10 }, { 70, Gems, 5 }, { 90, Gems, 2 },
    { 30, Keys, 3 }, { 100, Keys, 1 },
    { 20, Gold, 500 }, { 60, Gold, 200 }, { 100, Gold, 100 }, { 130, Gold, 50 },
})

local list = {}

local function add(category, pool, entries)
    for _, entry in ipairs(entries) do
        local weight, currency, amount = table.unpack(entry)
        table.insert(list, { cI = category, pI = pool, w = weight, r = reward.currency(currency, amount) })
    end
end

for pool, entries in pairs(Pools) do
    add("lootbox", pool, entries)
end
add("roulette", nil, Roulette)
return list
