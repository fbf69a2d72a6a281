-- Buying for money and for gems, with and without a connection.
local expect = require "lib.expect"
local players = require "lib.players"
local rewards = require "lib.rewards"

local Gems = "hard-currency"

local function openShop(firstOffer)
    wait_screen "MainState"
    tap "shopButton"
    wait_screen "ShopState"
    wait_until(function() return visible(firstOffer) end)
    seconds(0.5)
end

local function leaveAndCollect()
    tap "closeButton"
    wait_screen(rewards.Screen)
    rewards.finish(rewards.tap)
    wait_screen "LootBoxesState"
    back()
end

local function buyAndAnswer(answer)
    tap "gems_pouch"
    wait_until(function() return visible(answer) end)
    seconds(0.5)
    tap(answer)
    seconds(0.5)
end

--- The shipped document, in which the packs that this script buys have amounts and prices of their own.
local function stock()
    local document = json.decode(configuration().bundled)
    local gems = { gems_handful = 40, gems_pouch = 130, centurion_offer = 120 }
    for _, pack in ipairs(document.ext.sIts) do
        for _, reward in ipairs(pack.pRs) do
            if reward.v == Gems then reward.a = gems[pack.id] or reward.a end
        end
    end
    local offers = { keys_few = { price = 12, keys = 3 }, keys_ring = { price = 35, keys = 10 } }
    for _, pack in ipairs(document.zr.ext.oIC.oI) do
        local offer = offers[pack.vI]
        if offer then pack.pA, pack.oR[1].a = offer.price, offer.keys end
    end
    return document
end

players.launchAtHub()
config(json.encode(stock()))
set_balance(Gems, 0)
host { purchase = "ask" }
openShop "gems_pouch"
shot "shop_online"

tap "info"
wait_screen "ShopExplanationState"
shot "shop_explanation"
tap "ok"
wait_screen "ShopState"

-- Only a completed purchase gives anything.
for _, answer in ipairs { "hostDecline", "hostFail", "hostPending" } do
    buyAndAnswer(answer)
end
back()
wait_screen "MainState"
seconds(1)
expect.equal(screen(), "MainState")
expect.equal(balance(Gems), 0)

-- What is bought is sold again only if it can be had twice. Until it is collected it cannot be spent, but it never reads
-- as missing.
host { purchase = "buy" }
openShop "gems_handful"
for _, pack in ipairs { "gems_handful", "centurion_offer", "centurion_offer" } do
    tap(pack)
    seconds(2)
end
expect.text "Owned"
expect.text "0 +160"
shot "shop_owned"
host { network = false }
wait_until(function() return visible "keys_few" and not visible "gems_handful" end)
seconds(0.5)
tap "keys_few"
seconds(0.7)
expect.text "Collect your gems first: leave the shop"
shot "shop_collect_first"
host { network = true }
tap "closeButton"
wait_screen(rewards.Screen)
expect.equal(balance(Gems), 40)
rewards.finish(rewards.tap)
expect.equal(screen(), "LootBoxesState")
expect.equal(balance(Gems), 40)
back()
wait_screen(rewards.Screen)
expect.equal(balance(Gems), 160)
go_to_hub()
wait_screen "MainState"
set_balance(Gems, 40)

-- The list follows the connection, and gems buy without one.
openShop "gems_handful"
host { network = false }
wait_until(function() return visible "keys_few" and not visible "gems_handful" end)
seconds(0.5)
expect.text "Go online for more offers"
tap "keys_hoard"
seconds(0.7)
expect.text "You need more gems"
expect.equal(balance(Gems), 40)
shot "shop_offline"

-- A double tap is one purchase, and taps on two cards are two.
set_balance(Gems, 82)
tap "keys_ring"
tap "keys_ring"
expect.equal(balance(Gems), 47)
assert(not visible "shortage", "the refusal outlasts a purchase")
tap "keys_few"
expect.equal(balance(Gems), 35)
expect.text "35"
local keys = balance "keys"
leaveAndCollect()
expect.equal(balance "keys", keys + 10)
wait_screen(rewards.Screen)
rewards.finish(rewards.tap)
expect.equal(balance "keys", keys + 13)
back()
wait_screen "MainState"

-- A visit without a connection takes nothing off the store's shelves.
openShop "keys_few"
back()
host { network = true }
seconds(2)
openShop "gems_handful"

back()
wait_screen "MainState"
set_balance("keys", 1)
set_balance("running-box", 1)
tap "lootBoxesButton"
wait_screen "LootBoxesState"
seconds(1)
tap "open"
wait_screen(rewards.Screen)
rewards.finish(rewards.tap)
go_to_hub()
set_balance(Gems, 12)
local document = stock()

-- A price in gems that lies below the edge comes up before it is paid.
local sections = document.zr.ext.sLC.s
document.zr.ext.sLC.s = { sections[1], sections[2], sections[3], sections[4], { t = "row", i = { "keys_few" } } }
config(json.encode(document))
openShop "keys_few"
tap "keys_few"
seconds(1)
expect.equal(balance(Gems), 12)
back()

-- The countdown gives way to the free key, and an offer that has a line to itself sells like any other.
document.zr.ext.sLC.s = { { t = "offer", i = { "keys_few" } } }
config(json.encode(document))
openShop "card"
assert(table.concat(texts()):find "%d%d:%d%d:%d%d", "no countdown")
expect.text "A few keys"
expect.text "3"
wait_until(function() return balance "keys" == 1 end, json.decode(configuration().sections).lBKRD.v, "the free key")
seconds(1)
expect.text "1"
shot "shop_single_offer"
tap "card"
expect.equal(balance(Gems), 0)

-- A tile with a picture of gems says so when it sells something else.
leaveAndCollect()
document.zr.ext.sLC.s = { { t = "row", i = { "gems_handful", "gems_pouch" } } }
document.ext.sIts[1].pRs = { { t = "CURRENCY", v = "keys", a = 3 }, { t = "CURRENCY", v = Gems, a = 41 } }
config(json.encode(document))
openShop "gems_handful"
expect.text "3  41"
expect.text "130"
shot "shop_other_goods"

-- What does not fit beside the others goes below, and what has no price is no offer.
document.zr.ext.sLC.s = { { t = "row", i = { "gold_stack", "restore_purchases", "gold_heap", "keys_few" } } }
config(json.encode(document))
wait_until(function() return visible "keys_few" end)
seconds(1)
for _, button in ipairs(buttons()) do
    assert(not button.path:find "restore_purchases", "a pack without a price has a card")
    if button.path:find "gold_" or button.path:find "keys_few" then
        assert(button.x > 0.2 and button.x < 0.8, button.path .. " hangs over the edge")
    end
end
shot "shop_wide_row"

-- An empty store leaves no headings behind when the connection returns, and an empty shop no cards.
local items = document.ext.sIts
document.ext.sIts = {}
document.zr.ext.sLC.s = { { t = "separator", lK = "Shop.Section.Gems" }, { t = "row", i = { "gems_handful" } } }
config(json.encode(document))
wait_until(function() return visible "keys_few" end)
host { network = false }
seconds(0.5)
host { network = true }
seconds(0.5)
assert(visible "keys_few" and not table.concat(texts(), "\n"):find "Gems")
document.ext.sIts = items
config(json.encode(document))
wait_until(function() return visible "gems_handful" end, 5, "the store's goods, which are back")
document.ext.sIts = {}
document.zr.ext.oSLC = { s = {} }
config(json.encode(document))
wait_until(function() return not visible "gems_handful" end)
expect.text "Come back later for more offers"
shot "shop_empty"
