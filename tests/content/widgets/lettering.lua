-- A text whose finish depends on the language, and one that is translated.
local ui = require "lib.ui"

local function language(code, finish)
    return { languageCode = code, fontReference = "ui/style/font", materialReference = finish }
end

return object {
    ui.label "model" {
        color = "#ff0000",
        align = "Left",
        TextBaseStyleComponent {},
        TrackedProperties { localizedAssets = { language("en", "ui/style/plain"), language("ru", "ui/style/outlined_grey") } },
    },
    ui.label "styled" { TextStyleComponent { baseStyleObject = "model" } },
    ui.label "golden" {
        color = "#0000ff",
        TextStyleComponent { baseStyleObject = "model", useGradientColor = true, baseStyleGradient = TextGradient {} },
    },
    ui.label "translated" { dynamic = true },
}
