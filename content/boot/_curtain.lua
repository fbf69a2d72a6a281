-- Passes between screens that have nothing in common: over the last picture of the one, then off the other.
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Closing, Opening = 0.08, 0.14

return object "curtain" {
    ScreenCurtain {
        splash = "splash",
        stage = "stage",
        lastPicture = "lastPicture",
        change = "change",
        -- A run comes and goes in a white flash, and so does an upgrade; the settings lie on one backdrop.
        seamless = {
            MainState = { "RunnerState" },
            GameOverState = { "RunnerState" },
            RunnerState = { "GameOverState" },
            TimeMachineState = { "LootBoxRewardState", "RunnerState" },
            SettingsState = { "LegalTermsState" },
            LegalTermsState = { "SettingsState", "CountryState" },
            CountryState = { "LegalTermsState" },
        },
    },
    ui.screen "stage" {
        active = false, order = 900,
        [":CanvasGroup"] = { blocksRaycasts = false },
        ui.box "lastPicture" { fill = 0, UiRawImage {} },
        ui.box "cover" { fill = 0, CanvasGroup {}, ui.backdrop "backdrop" { color = "purple", plain = true } },
        timeline.director "change" {
            unscaled = true,
            timeline.hide { "lastPicture", at = Closing },
            timeline.fadeIn { "cover", duration = Closing, ease = "Linear" },
            timeline.fadeOut { "cover", at = Closing, duration = Opening, ease = "Linear" },
        },
    },
}
