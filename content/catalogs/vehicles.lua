return VehicleCatalog {
    entries = {
        VehicleCatalogEntry { id = "PrehistoricMotorbike" },
        VehicleCatalogEntry { id = "GorvoPrehistoricMotorbike" },
        VehicleCatalogEntry { id = "PirateShip" },
    },
}
