return assets {
    catalog = EraCatalog { entries = { asset "./eras/prehistoric", asset "./eras/ancient", asset "./eras/pirates" } },
    prehistoric = EraCatalogEntry { id = "EraPrehistoric", eraLevel = 1, jetPackPowerUpHeight = 10, eraPortalColor = "#8fdc4a" },
    ancient = EraCatalogEntry { id = "EraAncient", eraLevel = 2, jetPackPowerUpHeight = 10, eraPortalColor = "#ffc94a" },
    pirates = EraCatalogEntry { id = "EraPirates", eraLevel = 3, jetPackPowerUpHeight = 10, eraPortalColor = "#2fd6d0" },
}
