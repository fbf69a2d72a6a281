#pragma once

#include "core/tasks/Task.h"
#include "screen_base/BaseStateViews.h"

#include <memory>
#include <vector>

namespace Quenlo {
class AssetLoader;
}

namespace Quenlo::Vantrel {

class ScreenStateCatalogEntry;

/// What a screen is made of, once it is loaded.
struct ScreenMachineStateLoadOperationResult {
    /// In the order of the catalog entry.
    std::vector<std::shared_ptr<Object>> Assets;
    Ref<Engine::SceneObject> UiViewTemplate;
    /// A template, or the live view of a scene.
    Ref<BaseStateWorldView> WorldView;
    /// The scene that the live view came in.
    Ref<Engine::Scene> WorldScene;
};

namespace StateLoader {

/// Loads the entry's views and assets through `loader`, which keeps them until it is disposed. A world scene stays
/// loaded until the caller unloads it.
Task<ScreenMachineStateLoadOperationResult> LoadAsync(std::shared_ptr<const ScreenStateCatalogEntry> entry,
                                                      std::shared_ptr<AssetLoader> loader);

} // namespace StateLoader
} // namespace Quenlo::Vantrel
