-- It has no words: the language is still loading while it shows.
local splash = require "./_splash"
local ui = require "lib.ui"

return ui.screen {
    StartupStateUiView { loadingBarFill = "bar/fill" },
    splash { last = true },
    ui.bar "bar" { at = "bottom", y = 190, size = { 760, 72 } },
}
