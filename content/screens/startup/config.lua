return StartupStateConfig {
    catalogIndex = "catalogs/index",
    lowShaderVariantCollection = "materials/variants",
    mediumShaderVariantCollection = "materials/variants",
    highShaderVariantCollection = "materials/variants",
}
