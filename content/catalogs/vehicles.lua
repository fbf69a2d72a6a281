return VehicleCatalog {
    entries = {
        VehicleCatalogEntry { id = "PrehistoricMotorbike", vehicleViewAssetReference = "vehicles/motorbikes/player/config" },
        VehicleCatalogEntry { id = "GorvoPrehistoricMotorbike", vehicleViewAssetReference = "vehicles/motorbikes/gorvo/config" },
        VehicleCatalogEntry { id = "PirateShip", vehicleViewAssetReference = "vehicles/boat/player/config" },
    },
}
