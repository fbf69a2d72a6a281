-- The developer's panel. Nothing in the game shows it: make it `active` here.
local ui = require "lib.ui"

local Readings = {
    { "previousBlockText", "Was" }, { "nextBlockText", "Block" }, { "speedText", "Speed" }, { "animationText", "Move" },
    { "dizzyDuration", "Dizzy" }, { "magnetDuration", "Magnet" }, { "shieldDuration", "Shield" },
    { "jetpackDuration", "Jetpack" }, { "speedBoostDuration", "Boost" },
}
local Buttons = {
    { "OnNoCrashMode", "No crash" }, { "OnSpeedSlower", "Slower" }, { "OnSpeedNormal", "Normal" },
    { "OnSpeedFaster", "Faster" }, { "OnPauseUnpauseToggle", "Freeze" }, { "OnRecenter", "Centre" },
}

local links = { uiParent = "buttons", noCrashModeButton = "OnNoCrashMode/face/plate", pauseUnpauseButton = "OnPauseUnpauseToggle/face/plate" }
for _, reading in ipairs(Readings) do
    links[reading[1]] = reading[1]
end

return ui.box "debugPanel" {
    active = false,
    HudDebugInfo(links),
    ui.column "readings" {
        at = "left", x = 24, size = { 560, 460 }, gap = 0,
        each(Readings, function(reading)
            return ui.box(reading[2]) {
                size = { 560, 48 },
                ui.label "title" { at = "left", size = { 170, 48 }, fontSize = 32, align = "Left", text = reading[2] },
                ui.label(reading[1]) { fill = { 170, 0, 0, 0 }, fontSize = 32, align = "Left", text = "" },
            }
        end),
    },
    ui.row "buttons" {
        at = "bottom", y = 40, size = { 1060, 110 }, gap = 8,
        each(Buttons, function(button)
            return ui.pressable(button[1]) {
                size = { 168, 110 },
                calls = { { target = "debugPanel:HudDebugInfo", method = button[1] } },
                ui.image "plate" { sprite = "rounded", color = "#0e162b85" },
                ui.label "label" { fontSize = 32, text = button[2] },
            }
        end),
    },
}
