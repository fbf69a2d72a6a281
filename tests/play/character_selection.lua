-- Every character and skin can be browsed, equipped and run with; a locked skin is its album, and cannot be chosen.
local expect = require "lib.expect"
local players = require "lib.players"
local runs = require "lib.runs"

local Screen = "CharacterSelectionState"
local Cast = {
    { "brolo", "cyber", "roman" }, { "sefine", "pirate" }, { "dorbo", "gladiator" },
    { "pello", "dino" }, { "wenzo", "explorer" }, { "firsa", "diver" },
}

local function exits() return runs.events("character-selection", "screen-exit") end
local function isShowing(name) return table.concat(texts(), "|"):find(name, 1, true) end

local function enter()
    tap "character0"
    wait_screen(Screen)
    seconds(0.5)
end

--- The menu lists everybody but the one on show.
local function switchTo(wanted)
    local shown
    for number, character in ipairs(Cast) do
        if visible(character[1] .. "_default") or visible(character[1] .. "_" .. character[2]) then shown = number end
    end
    if shown == wanted then return end
    tap(visible "friendsBadge/dot" and "friendsBadge/dot" or "characterSelectionButton")
    seconds(0.5)
    tap("friend" .. (wanted > shown and wanted - 1 or wanted))
    seconds(0.5)
end

local function turn(direction)
    swipe(direction)
    seconds(0.4)
end

players.launchAtHub()
give { StickerIds = { "sticker-0005", "sticker-0010", "sticker-0011", "sticker-0015" } }
enter()
switchTo(2)
assert(not visible "rotateSkinsRightButton", "the row's first skin has nothing before it")
tap "sefine_pirate/iconsLeft/lock"
seconds(0.5)
assert(isShowing "Sefine" and not visible "rotateSkinsLeftButton", "a tap brings the last skin to the middle")
shot "album"
sounds()
tap "selectButton"
seconds(2)
expect.equal(screen(), Screen)
expect.heard "Ui_Denied"
expect.text "Find the stickers in boxes to unlock this!"

-- Neither the album nor an empty place answers. The one behind it does, where the album leaves off.
sounds()
for _, place in ipairs { { 0.5, 0.5 }, { 0.24, 0.53 }, { 0.5, 0.75 } } do
    tap_at(table.unpack(place))
    seconds(0.4)
end
expect.text "Pirate Sefine"
expect.equal(table.concat(sounds()), "")
tap_at(0.11, 0.6)
seconds(0.4)
expect.text "Classic Sefine"
tap "selectButton"
seconds(0.3)
tap "exitButton"
wait_screen "MainState"
seconds(2)
expect.equal(#exits(), 1)

queue_reward { Skins = { "brolo_roman" } }
go_to_hub()
wait_until(function() return visible "tryOutfit" end)
seconds(3)
tap "tryOutfit"
wait_screen(Screen)
wait_until(function() return isShowing "Emperor Brolo" end)
seconds(0.5)
turn "right"
turn "right"
expect.text "Classic Brolo"
back()
wait_screen "MainState"

for number, character in ipairs(Cast) do
    local skins = { character[1] .. "_default" }
    for index = 2, #character do
        skins[index] = character[1] .. "_" .. character[index]
        give { Skins = { skins[index] } }
    end
    for index, skin in ipairs(skins) do
        enter()
        switchTo(number)
        if index > 1 then turn "left" end
        if skin == "brolo_cyber" then shot "showcase" end
        tap "selectButton"
        wait_screen "MainState"
        expect.equal(player().sUD.cES[character[1]], skin)
        start_run {}
        wait_until(run)
        seconds(0.5)
        assert(visible(("SFX_%sRunnerWorldView"):format(character[1])), "the runner is not " .. character[1])
        go_to_hub()
        wait_screen "MainState"
    end
end
