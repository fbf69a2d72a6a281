return CatalogIndex {
    currencyCatalog = "catalogs/currencies",
    lootBoxCatalog = "catalogs/loot_boxes",
    characterCatalog = "catalogs/characters",
    skinCatalog = "catalogs/skins",
    vehicleCatalog = "catalogs/vehicles",
    eraCatalog = "catalogs/eras/catalog",
    timeMachineRewardCatalog = "catalogs/time_machine_rewards",
    albumsCatalog = "catalogs/albums",
    stickerPackCatalog = "catalogs/sticker_packs",
    iapCatalog = "catalogs/packs/catalog",
    storeConfigCatalog = "catalogs/stores",
    cdnConfigurations = "catalogs/cdn_items",
}
