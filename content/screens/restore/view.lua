-- The choice between two games. The game is muted while it is up, so it has no sounds of its own.
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Apart, SetSeconds = 268, 0.8

local function side(name, x)
    return ui.pressable(name) {
        x = x, y = -40, size = { 520, 1100 },
        ui.box(name .. "Mark") {
            y = 480, size = 300, scale = 0,
            ui.icon(name .. "Rays") { size = 420, sprite = "rays", color = "#fff3a0" },
            ui.icon "star" { size = 170, icon = "star" },
        },
    }
end

local function action(name, x, color, heading, key)
    return {
        ui.label(name .. "Heading") { at = "bottom", x = x, y = 232, size = { 500, 80 }, key = heading, fontSize = 60 },
        ui.button(name) { at = "bottom", x = x, y = 56, size = { 490, 168 }, color = color, key = key },
    }
end

local function timelinesOf(name)
    return { selectedTimeline = name .. "Selected", takenOverTimeline = name .. "TakenOver", portalLoopTimeline = name .. "Loop", setTimeline = name .. "Set" }
end

local function directors(name, other)
    local function mark(which, from, to)
        return timeline.change { which .. "Mark", "scale", from = from, to = to, duration = 0.25, ease = to > 0 and "OutBack" or "InCubic" }
    end
    return {
        timeline.director(name .. "Selected") { mark(name, 0, 1) },
        timeline.director(name .. "TakenOver") { mark(name, 0, 1), mark(other, 1, 0) },
        timeline.director(name .. "Loop") { loop = true, timeline.spin { name .. "Rays", duration = 12 } },
        timeline.director(name .. "Set") {
            duration = SetSeconds + 0.05,
            mark(name, 0.8, 1.4),
            timeline.change { other .. "Mark", "scale", from = 0, to = 0 },
            ui.screenOut { bottom = { "actions" } },
            timeline.signal { "..:RestoreStateUiView", "OnRestoreSequenceFinishedCallback", at = SetSeconds },
        },
    }
end

return ui.screen {
    RestoreStateUiView {
        oldOrNewGameButton = "left", currentGameButton = "right",
        newGameButton = "startAnew", continueGameButton = "continue",
        savedGameButton = "loadSaved", continueGameOnSavedButton = "keepCurrent",
        oldOrNewGame = timelinesOf "left", currentGame = timelinesOf "right",
    },
    side("left", -Apart),
    side("right", Apart),
    ui.safeArea "safe" {
        ui.ribbon "title" { at = "top", y = -40, size = { 960, 164 }, key = "restore.title" },
        ui.box "actions" {
            ui.box "withoutProgress" {
                action("startAnew", -Apart, "blue", "restore.new_game", "restore.start"),
                action("continue", Apart, "green", "restore.saved_game", "restore.continue"),
            },
            ui.box "withProgress" {
                active = false,
                action("loadSaved", -Apart, "blue", "restore.saved_game", "restore.load"),
                action("keepCurrent", Apart, "green", "restore.current_game", "restore.continue"),
            },
        },
    },
    directors("left", "right"),
    directors("right", "left"),
}
