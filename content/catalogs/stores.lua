-- The features that the game has in each store.

local everywhere = {
    hasConsentTool = true,
    hasPushNotifications = true,
    hasLocalReminders = true,
    hasSettingsNotifications = true,
    hasSettingsRewardedProbabilities = true,
    hasVideoGallery = true,
    hasLootboxProbabilityPopup = true,
    hasRateThisApp = true,
    hasGameWall = true,
    hasWebsite = true,
}

--- The game lives on purchases and adverts.
local free = {
    hasLoadingScreenIapText = true,
    hasIAP = true,
    hasRewardedVideos = true,
    hasBanners = true,
    hasInterstitials = true,
    hasCrossPromo = true,
    hasSettingsInterestBasedAds = true,
}

--- Players pay the store by the month, and the game sells nothing and shows no adverts.
local subscription = { hasSubscription = true }

local function store(id, features)
    return StoreConfigCatalogEntry(with({ id = id }, everywhere, features))
end

return StoreConfigCatalog {
    entries = {
        store("Android", free),
        store("iOS", free),
        store("iOS_CN", free),
        store("Amazon", free),
        store("Huawei", free),
        store("Bemobi", subscription),
        store("Gameloft", subscription),
    },
}
