return StartupStateConfig {
    dbgMenu = "screens/developer/overlay",
    catalogIndex = "catalogs/index",
    lowShaderVariantCollection = "materials/variants",
    mediumShaderVariantCollection = "materials/variants",
    highShaderVariantCollection = "materials/variants",
}
