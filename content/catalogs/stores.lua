return StoreConfigCatalog {
    entries = {
        StoreConfigCatalogEntry {
            id = "Android",
            hasLoadingScreenIapText = true,
            hasIAP = true,
            hasConsentTool = true,
            hasRewardedVideos = true,
            hasBanners = true,
            hasInterstitials = true,
            hasCrossPromo = true,
            hasPushNotifications = true,
            hasLocalReminders = true,
            hasSettingsNotifications = true,
            hasSettingsInterestBasedAds = true,
            hasSettingsRewardedProbabilities = true,
            hasVideoGallery = true,
            hasLootboxProbabilityPopup = true,
            hasRateThisApp = true,
            hasGameWall = true,
            hasWebsite = true,
        },
    },
}
