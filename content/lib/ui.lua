-- The UI kit: ui.button "play" { at = "bottom", y = 80, text = "Play" }. docs/screens.md shows all of it, and
-- lib/ui/element.lua lists the options that every helper takes.
return strict(with(
    { palette = require "ui._palette" },
    require "lib.ui.basics",
    require "lib.ui.controls",
    require "lib.ui.meters",
    require "lib.ui.frames",
    require "lib.ui.popup",
    require "lib.ui.transitions"
))
