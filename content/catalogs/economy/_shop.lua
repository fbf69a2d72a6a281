-- What the shop sells, and how it is laid out. A pack's name is the text "Pack." and its id.
local names = require "texts.catalogs"
local reward = require "./_reward"

local function gems(amount)
    return reward.currency("hard-currency", amount)
end

local shop = { storePrefix = "com.quenlo.kestrelquest" }

--- For money; `dollars` is what the desktop's simulated store asks. The shop suggests packs by their first reward.
shop.storePacks = {
    { id = "gems_handful", dollars = 0.99, rewards = { gems(40) } },
    { id = "gems_pouch", dollars = 2.99, rewards = { gems(130) } },
    { id = "gems_bag", dollars = 4.99, rewards = { gems(230) } },
    { id = "gems_chest", dollars = 9.99, rewards = { gems(500) } },
    { id = "gems_cart", dollars = 19.99, rewards = { gems(1100) } },
    { id = "gems_vault", dollars = 49.99, rewards = { gems(3000) } },
    {
        id = "centurion_offer",
        dollars = 3.99,
        rewards = { reward.unlock "brolo_roman", gems(150), reward.currency("keys", 5) },
    },
}

--- For hard currency, with or without a connection. The two without a price are cells that sell nothing.
shop.offlinePacks = {
    { id = "keys_few", price = 12, rewards = { reward.currency("keys", 3) } },
    { id = "keys_ring", price = 35, rewards = { reward.currency("keys", 10) } },
    { id = "keys_hoard", price = 75, rewards = { reward.currency("keys", 25) } },
    { id = "gold_stack", price = 15, rewards = { reward.currency("gold-bars", 1000) } },
    { id = "gold_heap", price = 65, rewards = { reward.currency("gold-bars", 5000) } },
    { id = "offline" },
    { id = "restore_purchases" },
}

local function heading(key, explanation)
    assert(names["Shop.Section." .. key], ("texts/catalogs.lua lacks 'Shop.Section.%s'"):format(key))
    return with({ t = "separator", lK = "Shop.Section." .. key }, explanation)
end

local function row(...)
    return { t = "row", i = { ... } }
end

local Keys = row("keys_few", "keys_ring", "keys_hoard")
local Gold = row("gold_stack", "gold_heap")

--- Tests tap the gems without scrolling.
shop.onlineLayout = {
    heading("Offer", { pT = "Shop.Section.Offer", pC = "Shop.Section.OfferExplained" }),
    row "centurion_offer",
    heading "Gems",
    row("gems_handful", "gems_pouch", "gems_bag"),
    row("gems_chest", "gems_cart", "gems_vault"),
    heading "Keys", Keys,
    heading "Gold", Gold,
}

shop.offlineLayout = {
    { t = "offline", i = { "offline" } },
    heading "Keys", Keys,
    heading "Gold", Gold,
}

return shop
