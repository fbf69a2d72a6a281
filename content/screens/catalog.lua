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

return ScreenStatesCatalog {
    entries = {
        screen("StartupState", { uiView = "screens/startup/view", assets = { "screens/startup/config" } }),

        screen("InterstitialState", {
            pacing = { ShowSessionSilenceDuration = 2 * Minute, ShowLastShowSilenceDuration = 4 * Minute, DailyCap = 12 },
        }),
        screen("RestoreState", { pacing = {} }),
        screen("ComplianceState", { pacing = {} }),
        screen("UserSupport", { pacing = { ShowLastShowSilenceDuration = 10 * Minute } }),
        screen("NewsState", { pacing = { DailyCap = 1 } }),
        screen("RateThisAppState", { pacing = { DailyCap = 1 } }),
        screen("LootBoxRewardState", { pacing = {} }),
    },
}
