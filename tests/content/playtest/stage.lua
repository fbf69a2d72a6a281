-- For the playtest's own tests: each button, when clicked, shows a label that says so.
local ui = require "lib.ui"

local function button(name, options)
    local showLabel = { target = name .. "Label", method = "SetActive", argument = true }
    return {
        ui.button(name)(with(options, { text = name, calls = { showLabel } })),
        ui.label(name .. "Label") { at = "top", size = { 900, 120 }, active = false, text = "<b>" .. name .. "</b> was tapped" },
    }
end

return scene {
    object "camera" { position = { 0, 0, -10 }, Camera { isMain = true } },
    object "crate" { BoxCollider {} },
    object "behind" { position = { 0, 0, -20 } },
    ui.screen "ui" {
        button("open", { y = 400 }),
        button("covered", {}),
        ui.image "lid" { size = { 600, 200 }, color = "#00000080", blocks = true },
        button("hidden", { y = -400, active = false }),
        button("away", { x = 2000 }),
        ui.box "shrunk" { scale = 0, button("inside", {}) },
        ui.box "list" { y = 700, size = { 600, 100 }, RectClip {}, button("below", { y = -200 }) },
    },
}
