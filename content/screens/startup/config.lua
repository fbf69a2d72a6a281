return StartupStateConfig {
    dbgMenu = "screens/developer/overlay",
    tutorialHand = "screens/tutorial/hand",
    tutorialBackgroundOverlay = "screens/tutorial/overlay",
    catalogIndex = "catalogs/index",
    lowShaderVariantCollection = "materials/variants",
    mediumShaderVariantCollection = "materials/variants",
    highShaderVariantCollection = "materials/variants",
}
