-- The time machine in its corner, with its level on the screen and Kestrin on top.
local effects = require "lib.effects"
local entryPoint = require "./_entry_point"
local layout = require "./_layout"
local timeMachine = require "lib.props.time_machine"
local ui = require "lib.ui"

local CanvasSide = 200
local screen = timeMachine.screen

return object "machineCorner" {
    position = layout.machine,
    rotation = { 0, layout.machineTurn, 0 },
    entryPoint("machineTouch", { size = { 2.2, 2.15, 1.2 }, type = "TimeMachine" }),
    entryPoint("kestrinTouch", { size = { 0.95, 3.35, 0.8 }, type = "TimeMachine" }),
    object "machine" {
        from = timeMachine.object { vials = true },
        ui.touchFeedback { glow = { "hull" } },
        object "kestrin" { from = require "characters.kestrin.model", position = timeMachine.perch, rotation = { 0, 190, 0 }, scale = 1.1 },
        object "display" {
            position = { screen.position[1], screen.position[2], screen.position[3] - 0.02 },
            object "levelCanvas" {
                scale = 2 * screen.radius / CanvasSide,
                RectTransform { sizeDelta = { CanvasSide, CanvasSide } },
                Canvas { renderMode = "World", defaultMaterial = "ui/style/material" },
                ui.icon "halo" { size = CanvasSide, sprite = "glow", color = "#3d7cff" },
                ui.label "level" { size = { 160, 130 }, text = "1", style = "gold", fontSize = 120 },
                ui.image "levelSign" {
                    active = false, size = 130, sprite = "screens/hub/art/era1", material = "screens/hub/sign_colors/material",
                    ui.recolored("screens/hub/sign_colors/config", 0),
                },
            },
        },
        object "upgradeReady" {
            active = false,
            effects.glow "aura" { position = { 0, 1.7, 0.55 }, scale = 1.25 },
            effects.twinkle "glints" { position = { 0, 1.5, -1.1 }, shape = "Disc", aim = { 90, 0, 0 } },
        },
    },
}
