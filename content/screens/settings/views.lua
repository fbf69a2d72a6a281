local page = require "./_page"
local ui = require "lib.ui"

--- Of the last country in sight, while the list goes on.
local FadeHeight = 120

local function signs(glyphsByKey)
    local list = {}
    for key, glyph in pairs(glyphsByKey) do
        list[#list + 1] = page.sign("settings." .. key, glyph)
    end
    return ui.box "signs" { list }
end

local Labelled = { clickButton = "button", buttonTextLocalizer = "words", signs = "signs" }

local buttonRow = ui.box "buttonRow" {
    active = false,
    SettingsButtonCellView(Labelled),
    page.row("button", "Ui_Press", {
        signs { legal_terms = "page", privacy_policy = "lock", interest_ads = "video", reward_prob = "star", help_support = "help" },
        page.words("words", 110, { dynamic = true }),
        page.arrow(),
    }),
}

local function switch(name, side, fill)
    return ui.image(name) {
        at = "right", x = -32, y = 3, size = { 176, 96 }, sprite = "track", zoom = 1.5,
        fill and ui.image "fill" { fill = 7, sprite = fill, zoom = 2 },
        ui.icon "knob" { at = side, size = 102, sprite = "knob" },
    }
end

local toggleRow = ui.box "toggleRow" {
    active = false,
    SettingsToggleCellView(with(Labelled, { enabledToggleGraphic = "switchedOn", disabledToggleGraphic = "switchedOff" })),
    page.row("button", "Ui_Toggle", {
        signs { music = "music", sfx = "sound", notifications = "bell" },
        page.words("words", 230, { dynamic = true }),
        switch("switchedOff", "left"),
        switch("switchedOn", "right", "fill_green"),
    }),
}

local Tiers = { "low", "medium", "high" }

local function tierButton(tier, place)
    local function look(color)
        return ui.image "key" {
            sprite = "button_" .. color, zoom = 0.8,
            ui.label "name" { fill = { 22, 26, 22, 8 }, fontSize = 42, key = "settings.quality_" .. tier },
        }
    end
    return ui.stateButton(tier) { at = "bottom", x = (place - 2) * 260, y = 24, size = { 248, 116 }, off = look "grey", on = look "blue" }
end

local qualityRow = ui.box "quality" {
    active = false,
    SettingsQualityCellView { clickButtonQuality = Tiers },
    ui.plate "plate" {
        fill = { 8, 5, 8, 5 },
        ui.label "words" { at = "top", y = -18, wide = 40, height = 72, style = "body", fontSize = 50, key = "settings.quality" },
        each(Tiers, tierButton),
    },
}

local countryRow = ui.box "countryRow" {
    active = false,
    CountryCellView {
        clickButton = "button",
        countryNameText = "name",
        countryNameEnabledText = "chosenName",
        selectedBackground = "chosen",
    },
    page.row("button", "Ui_Select", {
        ui.card "chosen" { color = "blue", ui.icon "tick" { at = "right", x = -30, y = 4, size = 70, glyph = "check" } },
        page.words("name", 0, { fill = { 44, 14, 44, 10 }, fontSize = 46, text = "" }),
        page.words("chosenName", 0, { fill = { 44, 18, 116, 10 }, fontSize = 46, style = "label", text = "" }),
    }),
}

local function legalRow(name, y, height, contents)
    return ui.box(name .. "Place") { at = "top", y = y, wide = -8, height = height, page.row(name, "Ui_Press", { contents, page.arrow() }) }
end

return assets {
    settings = page.screen {
        view = SettingsStateUiView,
        fields = { settingsScrollerUiView = "list", fpsButton = "fpsButton" },
        title = "settings.title",
        height = 1574, -- For all its rows.
        contents = {
            page.list(SettingsScrollerUiView { cellViewTemplates = { "buttonRow", "toggleRow", "quality" }, padding = { 8, 8 } }),
            buttonRow,
            toggleRow,
            qualityRow,
        },
        extra = ui.box "fpsButton" { at = "topLeft", size = 130, InvisibleRaycastTargetComponent {}, UiButton { transition = "None" } },
    },

    legal_terms = page.screen {
        view = LegalTermsStateUiView,
        fields = { eulaButton = "terms", countryButton = "country", selectedCountryNameText = "countryName" },
        title = "settings.legal_terms",
        pushed = true,
        height = 1110,
        contents = {
            ui.vignette "stage" { height = 300, color = "teal", ui.icon "shield" { y = 6, size = 230, icon = "shield" } },
            ui.label "intro" { at = "top", y = -320, wide = 16, height = 170, style = "body", key = "settings.legal_intro" },
            legalRow("terms", -510, 170, { page.sign("sign", "page"), page.words("words", 110, { key = "settings.terms" }) }),
            legalRow("country", -690, 200, {
                page.sign("sign", "globe"),
                ui.column "lines" {
                    fill = { 146, 24, 110, 18 }, gap = 0, stretch = true, sized = true,
                    ui.label "words" { height = 64, style = "body", fontSize = 50, align = "Left", wrap = false, key = "settings.country" },
                    ui.label "countryName" { height = 56, style = "body", fontSize = 42, align = "Left", wrap = false, color = "#1e8cf0", text = "" },
                },
            }),
        },
    },

    country = page.screen {
        view = CountryStateUiView,
        fields = { countryScrollerUiView = "list" },
        title = "settings.country",
        pushed = true,
        contents = {
            page.list(CountryScrollerUiView {
                countryCellUiView = "countryRow", cellSize = 130, padding = { 8, FadeHeight },
                animationScrollSpeed = 0.35, selectedOptionOffset = -4.5,
            }),
            ui.gradient "fade" {
                at = "bottom", y = -14, wide = -8, height = FadeHeight,
                colors = { ui.palette.cream .. "00", ui.palette.cream },
            },
            countryRow,
        },
    },
}
