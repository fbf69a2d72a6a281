-- Every screen by its id: what it is made of and, if it opens by itself, how often and when it may.

--- Without a list of moves a pop-up would be free to open on any of them, even into a run.
local function arrivalsAt(...)
    return each({ ... }, function(id) return { From = "*", To = id } end)
end

local function screen(id, parts)
    local entry = with({ id = id }, parts)
    if entry.pacing then
        entry.popUpConfig = PopUp { config = with({ Id = id, Transitions = arrivalsAt "MainState" }, entry.pacing) }
        entry.pacing = nil
    end
    return ScreenStateCatalogEntry(entry)
end

local Minute = 60
local Native = "screens/overlays/views/native"

return ScreenStatesCatalog {
    entries = {
        screen("StartupState", { uiView = "screens/startup/view", assets = { "screens/startup/config" } }),
        screen("GameIntroVideoState", { uiView = "screens/intro_video/view" }),
        screen("RunnerState", { uiView = "screens/runner/hud", worldView = "screens/runner/world", assets = { "screens/runner/config" } }),
        screen("PauseState", { uiView = "screens/pause/view" }),
        screen("SaveMeState", { uiView = "screens/save_me/view" }),
        screen("GameOverState", { uiView = "screens/game_over/view", worldView = "screens/game_over/world", assets = { "screens/game_over/config" } }),

        screen("MainState", { uiView = "screens/hub/view", worldView = "screens/hub/world", assets = { "screens/hub/config" } }),

        screen("TimeMachineState", { uiView = "screens/time_machine/view", worldView = "screens/time_machine/world" }),

        screen("LootBoxesState", {
            uiView = "screens/loot_boxes/view",
            assets = each({ "Runner", "NoRunner", "Tutorial", "Premium", "Epic" }, function(kind) return "screens/loot_boxes/offer_configs/" .. kind end),
        }),
        screen("LootBoxProbabilitiesState", { uiView = "screens/loot_boxes/odds" }),
        screen("CharacterSelectionState", {
            uiView = "screens/character_selection/view",
            worldView = "screens/character_selection/world",
            assets = { "screens/character_selection/config" },
        }),
        screen("RouletteState", { uiView = "screens/roulette/view", worldView = "screens/roulette/world", assets = { "screens/roulette/config" } }),
        -- It takes the light of its stage from the box-opening screen's settings.
        screen("RouletteRewardSequenceState", {
            uiView = "screens/roulette/sequence/view",
            worldView = "screens/roulette/sequence/world",
            assets = { "screens/roulette/sequence/config", "screens/rewards/config" },
        }),

        screen("ShopState", { uiView = "screens/shop/view", assets = { "screens/shop/config" } }),
        screen("ShopExplanationState", { uiView = "screens/shop/explanation" }),

        screen("SettingsState", { uiView = "screens/settings/views/settings" }),
        screen("LegalTermsState", { uiView = "screens/settings/views/legal_terms" }),
        screen("CountryState", { uiView = "screens/settings/views/country" }),

        screen("CustomDialogState", { uiView = "screens/dialogs/views/custom" }),
        screen("ExitGameState", { uiView = "screens/dialogs/views/exit_game" }),
        screen("NoInternetConnectionState", { uiView = "screens/dialogs/views/no_internet" }),
        screen("VideoNotAvailableState", { uiView = "screens/dialogs/views/video_not_available" }),

        screen("GameWallState", { uiView = "screens/overlays/views/game_wall" }),
        screen("NotificationAuthorizationState", { uiView = Native, pacing = {} }),
        screen("PlayVideoState", { uiView = "screens/overlays/views/play_video" }),
        screen("UserSupportMessagePendingState", { uiView = "screens/overlays/views/support_message" }),
        screen("UserSupportState", { uiView = Native }),
        screen("VideoGalleryState", { uiView = "screens/overlays/views/film" }),

        -- Whoever goes home after every run meets all that this allows, on top of the videos (catalogs/configuration.lua).
        screen("InterstitialState", {
            uiView = Native,
            pacing = {
                FirstStartSilenceDuration = 20 * Minute,
                FirstStartSilenceSessionCount = 1,
                ShowSessionSilenceDuration = 5 * Minute,
                ShowLastShowSilenceDuration = 30 * Minute,
                DailyCap = 6,
            },
        }),
        screen("RestoreState", {
            uiView = "screens/restore/view",
            worldView = "screens/restore/world",
            assets = { "screens/character_selection/config" },
            pacing = {},
        }),
        screen("ComplianceState", { uiView = Native, pacing = {} }),
        -- No screen has this id, so its showings are never counted: a cap or a silence after one would do nothing.
        screen("UserSupport", { pacing = {} }),
        -- It explains what the lessons have just shown, and would cover the first outfit, so a new player has it later.
        screen("NewsState", {
            uiView = Native,
            pacing = { FirstStartSilenceDuration = 15 * Minute, FirstStartSilenceSessionCount = 1, DailyCap = 1 },
        }),
        screen("RateThisAppState", { uiView = "screens/overlays/views/rate_this_app", pacing = { DailyCap = 1 } }),
        screen("LootBoxRewardState", {
            uiView = "screens/rewards/view",
            worldView = "screens/rewards/world",
            assets = { "screens/rewards/config" },
            pacing = {},
        }),
    },
}
