-- A configuration that arrives while a screen is open: the player pays and gets what is on show, and sees what is new.
local expect = require "lib.expect"
local machine = require "lib.time_machine"
local playEach = require "lib.cases"
local players = require "lib.players"
local rewards = require "lib.rewards"
local saves = require "lib.saves"

local Gems = "hard-currency"

--- Sends the shipped document with some changes. `lists` is as for `saves.withLists`.
local function send(change, lists)
    local document = json.decode(configuration().bundled)
    change(document)
    config(saves.withLists(json.encode(document), lists or {}))
end

local function download(...)
    send(...)
    seconds(0.5)
end

local function downloadLevels(cost)
    local levels = json.decode(configuration().levels)
    for _, level in ipairs(levels) do level.rA1 = cost end
    download(function(document) document.zr.ext.tMLO = { f = true } end, { levels = json.encode(levels) })
end

local cases = {}

function cases.boxes()
    players.launchAtHub()
    set_balance(Gems, 500)
    tap "lootBoxesButton"
    wait_screen "LootBoxesState"
    seconds(1)
    download(function(document)
        document.zr.ext.lBPP = { v = 300 }
        document.zr.ext.lBEP = { v = 0 }
    end)
    assert(not visible "epicPrice")
    expect.price(300)

    -- A finger that was down before the price changed buys nothing, even if it lifts in that frame.
    local prices = { 350, 400 }
    each_frame(function()
        local price = table.remove(prices, 1)
        if price then send(function(document) document.zr.ext.lBPP = { v = price } end) end
    end)
    tap "premiumPrice"
    expect.equal(balance(Gems), 500)
    seconds(0.5)
    tap "premiumPrice"
    expect.equal(balance(Gems), 100)
end

function cases.upgrade_under_way()
    machine.launch()
    machine.setParts(machine.needs(1))
    machine.open()
    tap "upgradeButton"
    downloadLevels(50)
    wait_screen(rewards.Screen)
    expect.equal(machine.parts(), "0 0 0 0 0 0")
end

--- It takes whatever the first box has brought.
function cases.upgrade_of_the_lesson()
    machine.launch { t = { dTs = { 0, 1, 2 } } }
    machine.setParts { 2, 0, 0, 0, 0, 1 }
    machine.open()
    wait_until(function() return visible "tutorialHand" end)
    downloadLevels(50)
    shot "lesson"
    tap "tutorialHand"
    wait_screen(rewards.Screen)
end

function cases.pack_on_order()
    players.launchAtHub()
    set_balance(Gems, 0)
    host { purchase = "ask" }
    tap "shopButton"
    wait_until(function() return visible "gems_handful" end)
    seconds(0.5)
    tap "gems_handful"
    wait_until(function() return visible "hostAccept" end)
    local ordered
    download(function(document)
        ordered = document.ext.sIts[1].pRs[1].a
        document.ext.sIts[1].pRs[1].a = 41
        document.zr.ext.oIC.oI[1].pA = 13
        document.zr.ext.sLC.s = { { t = "row", i = { "gems_handful", document.zr.ext.oIC.oI[1].vI } } }
    end)
    tap "hostAccept"
    seconds(1)
    shot "repriced"
    expect.text "41"
    expect.price(13)
    tap "closeButton"
    wait_screen(rewards.Screen)
    expect.equal(balance(Gems), ordered)
end

--- What the game cannot give is not sold, and the connection is not blamed for it.
function cases.packs_without_goods()
    players.launchAtHub()
    tap "shopButton"
    wait_until(function() return visible "gems_handful" end)
    download(function(document)
        document.ext.sIts[1].pRs[1].v = "running-box"
        document.ext.sIts[2].pRs[1].a = 777
        document.zr.ext.oIC.oI[1].oR = json.decode "[]"
    end)
    expect.text "777"
    assert(not visible "gems_handful")
    assert(not visible "keys_few")
    download(function(document) document.ext.sIts = json.decode "[]" end)
    expect.text "Come back later for more offers"
    host { network = false }
    seconds(0.5)
    expect.text "Go online for more offers"
end

playEach(cases)
