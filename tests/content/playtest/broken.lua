-- Throws when it is laid out, because its font is none.
local ui = require "lib.ui"

return ui.screen {
    ui.row "row" { sized = true, ui.label "label" { text = "?", [":UiText"] = { font = Font { data = bytes "./broken.lua", material = "ui/style/material" } } } },
}
