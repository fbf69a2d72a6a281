-- Stickers fly onto a counter, and from there into their albums.
local album = require "../albums/_album"
local presentation = require "./_presentation"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local grow, shrink, play = presentation.grow, presentation.shrink, presentation.play
local Deliverable = "..:StickerRewardDeliverable"
local AlbumY, AlbumScale = 150, 220
local Cards = { "common", "rare", "epic", "legendary", "common" }

--- Fanned out from the middle, so that any number of them looks arranged.
local function pile()
    return each(#Cards, function(place)
        local number = #Cards + 1 - place
        local side = number // 2 * (number % 2 == 0 and 1 or -1)
        return ui.icon("card" .. number) {
            icon = Cards[number] .. "-sticker", size = 370 - 30 * math.abs(side), x = 135 * side, y = -14 * side * side, rotation = { 0, 0, -13 * side },
        }
    end)
end

local counting = timeline.director "counting" {
    timeline.bookmark { "Show", at = 0 },
    timeline.sound { "Reward_Out", at = 0.01 },
    presentation.arriving(true),
    grow("counter", 0.3),
    timeline.bookmark { "Receive", at = 0.75 },
    timeline.after(0.76, {
        shrink("hint", 0),
        presentation.leaving(0.05),
        presentation.flights("balance/icon", "Ui_Pop", 0.36, 0.05),
        timeline.signal { Deliverable, "UpdateAmount", at = 0.36, retroactive = true },
    }),
    timeline.bookmark { "CardsOut", at = 1.34 },
    timeline.bookmark { "End", at = 1.375 },
}

--- The sticker comes from the counter face down, turns over after `turnsAt` and is pasted at `lands`.
local function revealing(turnsAt, lands)
    local shown = turnsAt + 0.25
    return {
        timeline.fly { "revealed", from = "balance/icon", to = "revealPlace", duration = 0.25, ease = "OutCubic" },
        timeline.fly { "revealed", from = "revealPlace", to = "pastePlace", at = lands - 0.2, duration = 0.2, ease = "InCubic" },
        timeline.animate { "revealed", "scale", { { 0, 0.15 }, { 0.25, 0.9, "OutCubic" }, { turnsAt + 0.01, 0.9 }, { shown, 1.1 }, { lands - 0.2, 1.05 }, { lands, 0.55, "InCubic" }, { lands + 0.01, 0 } } },
        timeline.animate { "card", "rotation", { { turnsAt, { 0, 180, 0 } }, { shown, { 0, 0, 0 }, "OutBack" } } },
        timeline.sound { "Sticker_Flip", at = turnsAt },
        timeline.signal { Deliverable, "UnlockCurrentStickerOnPaste", at = lands, retroactive = true },
        timeline.sound { "Ui_Stamp", at = lands },
        play("pasted", lands),
        timeline.animate { "book", "scale", { { lands, 1 }, { lands + 0.05, 0.97 }, { lands + 0.2, 1, "OutBack" } } },
    }
end

local Lands = 1

local reveal = timeline.director "reveal" {
    timeline.group "Normal Sticker" { revealing(0.28, Lands) },
    timeline.group "Epic Sticker" {
        muted = true,
        revealing(0.42, Lands),
        timeline.wobble { "revealed", at = 0.12, duration = 0.3, by = { 0, 0, 12 } },
        play("special", 0.5),
        timeline.sound { "Ui_Sparkle", at = 0.45 },
    },
    timeline.group "Shine VFX" {
        each(album.stickerNames(), function(name) return timeline.pulse { name, at = Lands, to = 1.16, duration = 0.25 } end),
    },
}

return object {
    StickerRewardDeliverable {
        canvas = "canvas",
        countedTitle = "title/title",
        flyLootboxPosition = "origin",
        characterParentTransform = "character",
        skinUnlockedTimeline = "unlocked",
        stickersPile = each(#Cards, function(number) return "card" .. number end),
        currencyAmountText = "gain",
        hudCurrency = "balance",
        album2X2 = "small",
        album4X3 = "large",
        rewardedSticker = "card",
        flyPastePosition = "pastePlace",
        fromLootboxToCounterTimeline = "counting",
        showAlbumTimeline = "showAlbum",
        revealAndPasteStickerTimeline = "reveal",
        albumCompleteTimeline = "complete",
        hideAlbumTimeline = "hideAlbum",
    },
    presentation.canvas "canvas" {
        presentation.prize("Rewards.Stickers", "green", pile(), "Rewards.Sticker"),
        ui.safeArea "safe" { ui.box "corner" { presentation.counter "common-sticker", CanvasGroup {} }, presentation.hint() },
        presentation.flyingIcons "common-sticker",
        object "albumPlace" {
            position = { 0, AlbumY, 0 },
            scale = 0,
            object "book" {
                object "small" { from = album.view(album.Small), scale = AlbumScale, active = false },
                object "large" { from = album.view(album.Large), scale = AlbumScale, active = false },
            },
        },
        object "revealPlace" { position = { 0, AlbumY, 0 }, presentation.effect("sparkle", "special", { scale = 2.8 }) },
        object "pastePlace" { presentation.effect("sparkle", "pasted", { scale = 1.3 }) },
        object "revealed" { scale = 0, object "card" { from = album.revealedSticker(), scale = 520 } },
        ui.box "celebration" {
            presentation.showcase(GameLayers.OnTop),
            presentation.title("completeTitle", "Rewards.AlbumComplete", "yellow", 720),
            presentation.title("outfitTitle", "Rewards.NewOutfit", "pink"),
            ui.safeArea "outfitSafe" { copy(presentation.hint(), { name = "outfitHint" }) },
        },
    },
    counting,
    reveal,
    -- These two play twice as fast.
    timeline.director "showAlbum" {
        grow("albumPlace", 0, 0.7),
        timeline.change { "albumPlace", "rotation", from = { 0, 70, -14 }, to = { 0, 0, 0 }, duration = 0.7, ease = "OutCubic" },
        timeline.sound "Album_Page",
    },
    timeline.director "hideAlbum" {
        timeline.change { "albumPlace", "scale", at = 0.7, from = 1, to = 0, duration = 0.4, ease = "InBack" },
        timeline.sound { "Album_Page", at = 0.7 },
        timeline.hide "celebration",
        timeline.group "NoDuplicates" { timeline.fadeOut { "corner", at = 0.7, duration = 0.4 } },
    },
    timeline.director "complete" {
        timeline.show "celebration",
        timeline.hide "character",
        each({ "outfitTitle", "outfitHint", "spotlight" }, function(name) return timeline.change { name, "scale", from = 0, to = 0 } end),
        timeline.scale { false, name = "LootBoxReference", at = 1.1, to = 0, duration = 0.3, ease = "InBack" },
        grow("completeTitle", 0.05),
        timeline.sound "Ui_Success",
        play("special", 0.1),
        timeline.wobble { "albumPlace", at = 0.1, by = { 0, 0, 4 }, duration = 0.7 },
        shrink("completeTitle", 1.2),
        shrink("albumPlace", 1.15, 0.25),
    },
    timeline.director "unlocked" { presentation.entrance "outfitTitle", grow("outfitHint", 0.7, 0.2) },
}
