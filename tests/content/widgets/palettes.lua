local ui = require "lib.ui"

return ui.gradientMap(each({ "green", "blue", "orange", "pink" }, function(name)
    local tint = ui.palette.tints[name]
    return { ui.palette.ink, ui.palette.ink, tint.dark, tint.deep, tint.base, tint.light }
end))
