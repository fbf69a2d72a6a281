-- A heap of what boxes hold, over the list of offers.
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local ListHeight, HeaderHeight = 1090, 170
--- The seconds for which the key counter trembles before a key arrives.
local KeyLead = 0.6

local Prizes = { "resource-1", "gold-bars", "resource-2", "star", "resource-3", "hard-currency", "resource-4" }

local function counter(name, x, icon)
    return ui.currency(name) { at = "left", x = x, size = { 290, 84 }, icon = icon, ui.pressable(name .. "Button") { sound = "Ui_Pop" } }
end

local function prize(icon, index)
    local degrees = (index - (#Prizes + 1) / 2) * 27
    local angle = math.rad(degrees)
    return ui.icon(icon) { x = 400 * math.sin(angle), y = 250 * math.cos(angle) - 70, size = 130, icon = icon }
end

local HeapY = -50

local heap = ui.box "heap" {
    y = HeapY, size = { 1000, 520 },
    each(Prizes, prize),
    ui.icon "left" { x = -215, y = -160, size = 230, icon = "running-box" },
    ui.icon "right" { x = 215, y = -160, size = 230, icon = "premium-box" },
    ui.icon "middle" { y = -105, size = 340, icon = "epic-box" },
    timeline.director "glitter" {
        autoplay = true, loop = true, unscaled = true, duration = 3,
        timeline.stagger(Prizes, 0.14, function(icon) return timeline.pulse { icon, to = 1.2, duration = 0.5 } end),
    },
}

local moving = { top = { "header", "ribbon" }, pop = { "heap" } }

--- Screens that come over this one and go again, while it stays as it is.
local Overlays = each(
    { "ExitGame", "Interstitial", "LootBoxProbabilities", "NoInternetConnection", "PlayVideo", "VideoNotAvailable" },
    function(name) return { stateName = name .. "StateController" } end
)

return ui.screen {
    LootBoxesStateUiView {
        hardCurrencyButton = "gemsButton",
        keysButton = "keysCounterButton",
        closeButton = "close",
        probabilitiesButton = "odds",
        scroller = "list",
        hardCurrency = "gems",
        keysCurrency = "keysCounter",
        receiveKeyTimeline = "receiveKey",
        notEnoughCurrencyTimeline = "shortage",
        playTimelineBeforeKeyReceivedTime = KeyLead,
    },
    MusicStateComponent { onEnterMusicState = "Music/Hub" },
    StateTransitionComponent {
        defaultIn = { transition = "enter" },
        defaultOut = { transition = "leave" },
        transitionsIn = ui.alsoAfterRewards(Overlays),
        transitionsOut = Overlays,
    },
    ui.backdrop "backdrop" { color = "purple" },
    ui.safeArea "safe" {
        ui.box "display" {
            fill = { 0, ListHeight, 0, HeaderHeight },
            ui.shine "shine" { y = HeapY - 60, size = 1100, color = "#ffe27ac0" },
            ui.cloudBank "clouds" { y = HeapY - 120 },
            heap,
            ui.ribbon "ribbon" { at = "top", size = { 640, 150 }, key = "lootboxes.title" },
        },
        ui.cloudBank "lowClouds" { at = "bottom", y = 440, color = "purple" },
        ui.box "header" {
            at = "top", wide = 0, height = HeaderHeight,
            counter("keysCounter", 70, "keys"),
            counter("gems", 420, "hard-currency"),
            ui.roundButton "odds" { at = "right", x = -170, size = 110, glyph = "help" },
            ui.roundButton "close" { at = "right", x = -28, size = 124, color = "red", glyph = "close", sound = "Ui_Back" },
        },
        ui.box "window" {
            at = "bottom", wide = 0, height = ListHeight,
            RectClip {},
            ui.box "list" { size = { 1040, ListHeight }, InvisibleRaycastTargetComponent {}, RecyclingList { spacing = 16, padding = { 24, 24 } } },
        },
    },
    timeline.director "enter" { ui.screenIn(moving) },
    timeline.director "inAfterRewards" { duration = ui.AfterTaps, ui.screenIn(moving) },
    timeline.director "leave" { ui.screenOut(moving) },
    timeline.director "shortage" { timeline.sound "Ui_Denied", timeline.shake "gems" },
    timeline.director "receiveKey" {
        unscaled = true,
        timeline.wobble { "keysCounter/icon", by = { 0, 0, 14 }, duration = KeyLead },
        timeline.pulse { "keysCounter", at = KeyLead + 0.02, to = 1.25, duration = 0.35 },
        timeline.sound { "Ui_Sparkle", at = KeyLead + 0.02 },
    },
}
