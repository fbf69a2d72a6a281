-- One outfit of the showcase, standing on its origin.
local effects = require "lib.effects"
local timeline = require "lib.timeline"

local AlbumHeight, Swap = 1.55, 0.5

local function sign(name, sprite, scale)
    return object(name) { scale = scale, SpriteRenderer { sprite = sprite, materials = { "effects/materials/canvas_paint" }, sortingOrder = 8 } }
end

local function icons(name, side)
    return object(name) {
        active = false, position = { side * 1.1, 0, -0.5 },
        copy(sign("lock", "screens/character_selection/art/padlock", 0.85), { position = { -side * 0.3, 0.5, 0 } }),
        copy(sign("new", "screens/hub/art/new_outfit", 0.7), { position = { -side * 1.1, 3.3, 0 } }),
    }
end

--- Hidden until it is needed, when it pops up.
local function holder(name, scale)
    return object(name) {
        active = false, scale = scale,
        timeline.director { autoplay = true, timeline.change { ".", "scale", from = scale * 0.4, to = scale, duration = 0.28, ease = "OutBack" } },
    }
end

return object {
    layer = GameLayers.Showcase,
    BoxCollider { center = { 0, 1.75, 0 }, size = { 2.5, 4.5, 0.6 } },
    CharacterSelectionShowcaseItem {
        albumContainer = "album", characterContainer = "character",
        iconsLeft = "iconsLeft", iconsRight = "iconsRight",
        lockIcons = { "iconsLeft/lock", "iconsRight/lock" },
        notificationIcons = { "iconsLeft/new", "iconsRight/new" },
        showcaseItemWobbleTimeline = "wobble", swapItemTimeline = "swap",
        repositionTime = 0.32, repositionCurve = "OutCubic", repositionLightingCurve = "OutSine",
        backLightColor = "#a8a0d8",
    },
    object "body" {
        object "float" { position = { 0, AlbumHeight, 0 }, holder("album", 0.6) },
        copy(holder("character", 2.15), {
            layer = GameLayers.Showcase, rotation = { 0, 180, 0 },
            BoxCollider { center = { 0, 0.85, 0 }, size = { 1, 1.7, 0.2 } },
        }),
    },
    icons("iconsLeft", -1),
    icons("iconsRight", 1),
    effects.sparkle "flash" { position = { 0, AlbumHeight, -1 }, scale = 2.4, autoplay = false },

    timeline.director "hover" {
        autoplay = true, loop = true,
        timeline.animate { "float", "position", { { 0, { 0, AlbumHeight, 0 } }, { 1.4, { 0, AlbumHeight + 0.12, 0 }, "InOutSine" }, { 2.8, { 0, AlbumHeight, 0 }, "InOutSine" } } },
    },
    timeline.director "wobble" { timeline.wobble "body", timeline.sound "Ui_Denied" },
    timeline.director "swap" {
        timeline.wobble { "float", at = 0.1, duration = Swap - 0.1 },
        timeline.sound { "Ui_Unlock", at = Swap - 0.1 },
        timeline.control { "flash", at = Swap - 0.05, duration = 0.7 },
        timeline.signal { "..:CharacterSelectionShowcaseItem", "OnSwap", at = Swap },
    },
}
