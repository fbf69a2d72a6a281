#pragma once

#include "model/config/catalogs/Catalog.h"

namespace Quenlo::Orvane {
class PopUp;
}

namespace Quenlo::Vantrel {

/// What the screen with this id is made of.
class ScreenStateCatalogEntry final : public CatalogEntry {
    QN_TYPE(ScreenStateCatalogEntry, CatalogEntry);

    Engine::AssetReference UiView;
    Engine::AssetReference WorldView;
    /// Loaded and unloaded with the screen.
    std::vector<Engine::AssetReference> Assets;
    /// Only for a screen that opens by itself.
    std::shared_ptr<Orvane::PopUp> PopUpConfig;
    /// The world view is a scene, not a template.
    bool IsWorldSceneView = false;

    static void Describe(FieldTable<ScreenStateCatalogEntry>& table);
};

class ScreenStatesCatalog final : public Catalog<ScreenStateCatalogEntry> {
    QN_TYPE(ScreenStatesCatalog, Catalog<ScreenStateCatalogEntry>);
};

} // namespace Quenlo::Vantrel
