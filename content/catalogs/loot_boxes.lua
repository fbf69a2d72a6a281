local function box(id, currency)
    return LootBoxCatalogEntry {
        id = id,
        backendId = currency,
        currencyType = currency,
        worldViewConfig = "screens/rewards/boxes/configs/" .. currency,
    }
end

return LootBoxCatalog {
    entries = {
        box("RunningBox", "running-box"),
        -- The running box's row in the list while the player has none, and during the tutorial.
        box("NoRunningBox", "running-box"),
        box("TutorialBox", "running-box"),
        box("PremiumBox", "premium-box"),
        box("EpicBox", "epic-box"),
        box("TimeMachineBox", "time-machine-box"),
        box("TimeMachineThickBox", "time-machine-thick-box"),
    },
}
