-- Every part of a reward is shown in its turn and credited once, and the screen ends however it is tapped.
local expect = require "lib.expect"
local machine = require "lib.time_machine"
local players = require "lib.players"
local rewards = require "lib.rewards"

local function lastSkips()
    local reports = rewards.skips()
    return reports[#reports]
end

local function isUnlocked(skin)
    return json.encode(player().sUD.cUS):find(skin, 1, true) ~= nil
end

players.launchAtHub()

-- Watched to the end of every animation. It completes one album and starts another.
set_balance("keys", 4)
set_balance("hard-currency", 10)
give { StickerIds = rewards.stickers(41, 42, 43) }
assert(not isUnlocked "wenzo_explorer")
rewards.open({
    Currencies = { ["gold-bars"] = 30, keys = 3, ["hard-currency"] = 1200, ["resource-1"] = 1 },
    StickerIds = rewards.stickers(44, 5, 10),
}, "RunningBox", "GameOver")
expect.equal(balance "keys", 7)
seconds(0.4)
expect.text "5"

local function collect(title, gain, picture)
    wait_until(function() return rewards.isShowing(title) end, 10, title)
    seconds(1.2)
    expect.text(gain)
    shot(picture)
    rewards.tap()
end

collect("Gold!", "+30", "gold")
collect("Keys!", "+3", "keys")
collect("Gems!", "+1,200", "gems")
wait_until(function() return rewards.isShowing "1,210" end, 1)
collect("New stickers!", "+3", "stickers")
wait_until(function() return visible "pedestal/character" end, 10, "the album's outfit")
seconds(3)
assert(visible "pedestal/character", "the outfit did not wait for a tap")
shot "album_outfit"
rewards.tap()
collect("Time machine part!", "+1", "resources")
rewards.finish(function() frames(1) end)
expect.equal(screen(), "MainState")
expect.equal(balance "keys", 7)
expect.equal(balance "hard-currency", 1210)
assert(isUnlocked "wenzo_explorer")
-- The ordinary tap on the resources counts as a skip.
expect.equal(lastSkips(), "1/13")

-- Hurried through. The gold buys no box, one or several; the stickers complete an album, or are duplicates.
local ways = {
    { "RunningBox", "GameOver", gold = 1, stickers = { 45, 46, 47, 48 }, step = rewards.tap },
    { "RunningBox", "GameOver", "video", gold = 100, stickers = { 1, 2, 3, 4, 17 }, step = back },
    { "EpicBox", "Lootbox", gold = 2000, stickers = { 18, 29 }, step = function() seconds(0.4) rewards.tap() end },
    { "TimeMachineBox", "TimeMachine", gold = 5, stickers = { 18 }, step = function() seconds(0.85) back() end },
}
for number, way in ipairs(ways) do
    local keys = balance "keys"
    rewards.open({
        Currencies = { ["gold-bars"] = way.gold, keys = 1, ["resource-2"] = 2, ["resource-6"] = 1 },
        StickerIds = rewards.stickers(table.unpack(way.stickers)),
        Skins = { "brolo_roman" },
    }, table.unpack(way))
    rewards.finish(way.step)
    expect.equal(#rewards.skips(), number + 1)
    expect.equal(balance "keys", keys + 1)
end

-- With nothing to show, it closes by itself.
for _, box in ipairs { {}, { "PremiumBox", "GameOver" } } do
    local closed = #rewards.skips()
    push(rewards.Screen, { Skins = { "unknown" } }, table.unpack(box))
    wait_until(function() return #rewards.skips() > closed and settled() end, 5)
    expect.equal(lastSkips(), "0/1")
end

-- Each arrival at the hub presents one of the queued rewards.
queue_reward { Currencies = { keys = 1 } }
queue_reward { Currencies = { ["hard-currency"] = 1 } }
go_to_hub()
for _, title in ipairs { "Key!", "Gem!" } do
    wait_screen(rewards.Screen)
    wait_until(function() return rewards.isShowing(title) end, 5, title)
    assert(not visible "afloat/left", "several are pictured for one")
    rewards.finish(rewards.tap)
    expect.equal(screen(), "LootBoxesState")
    back()
end
wait_screen "MainState"

-- Tapping on at the end buys no other box, upgrades nothing and starts no run.
machine.setParts(machine.needs(1))
for _, way in ipairs { { "Lootbox", "LootBoxesState" }, { "TimeMachine", machine.Screen }, { "GameOver", "MainState" } } do
    rewards.open({ Currencies = { keys = 1 } }, "EpicBox", way[1])
    repeat
        tap_at(0.5, 0.08)
        seconds(0.3)
    until screen() ~= rewards.Screen
    tap_at(0.5, 0.08)
    seconds(0.3)
    tap_at(0.5, 0.08)
    -- An upgrade takes its time.
    seconds(3)
    expect.equal(screen(), way[2])
end

-- An outfit is left only by its button.
rewards.open { Skins = { "pello_dino" } }
seconds(2)
rewards.tap()
back()
expect.equal(screen(), rewards.Screen)
shot "outfit"
tap "tryOutfit"
wait_until(function() return screen() ~= rewards.Screen end, 2)
