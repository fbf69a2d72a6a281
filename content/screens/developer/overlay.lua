-- What a development build shows over every screen.
local ui = require "lib.ui"

local AboveEveryScreen = 1002
local Strip, Banner = "#ff405060", "#40c0ff60"

local function strip(side, pivot)
    local upright = side == "left" or side == "right"
    return ui.image(side) { at = side, size = 0, [upright and "tall" or "wide"] = 0, pivot = pivot, color = Strip }
end

local function readOut(name, y, part)
    return ui.label(name) { at = "bottomLeft", x = 130, y = y, size = { 360, 50 }, fontSize = 34, align = "Left", text = "", part }
end

return ui.screen {
    order = AboveEveryScreen,
    DeveloperMainPanelController {
        versionComponent = "version",
        safeAreaComponent = "safe",
        debugSafeAreaDisplay = "areas",
        dbgButton = "debug",
    },
    ui.box "areas" {
        DebugSafeAreaDisplay {
            bannerRectTransform = "banner",
            strips = "strips",
            leftSafeAreaRectTransform = "left",
            rightSafeAreaRectTransform = "right",
            topSafeAreaRectTransform = "top",
            bottomSafeAreaRectTransform = "bottom",
        },
        ui.box "strips" { strip("left", { 0, 0.5 }), strip("right", { 1, 0.5 }), strip("top", { 0.5, 1 }), strip("bottom", { 0.5, 0 }) },
        ui.image "banner" { at = "top", wide = 0, height = 0, color = Banner },
    },
    ui.safeArea "safe" {
        ui.roundButton "debug" { at = "bottomLeft", x = 12, y = 12, size = 100, color = "grey", glyph = "settings" },
        readOut("fps", 60, FPSComponent { fpsText = "." }),
        readOut("version", 12, VersionComponent { versionText = "." }),
    },
}
