#pragma once

#include "engine/assets/Resources.h"
#include "engine/scene/Instantiate.h"

namespace Quenlo {

/// A cooked asset, for use inside an `EngineTest`: from content/ by its path, or from tests/content/ by "tests/" and
/// its path. Throws when there is none.
std::shared_ptr<Object> LoadCookedObject(const std::string& path);

/// Of a template, `T` may be its root or a component on that.
template <class T>
std::shared_ptr<T> LoadCooked(const std::string& path) {
    if (std::shared_ptr<T> asset = Engine::AssetCast<T>(LoadCookedObject(path)))
        return asset;
    throw InvalidCastException("The asset \"" + path + "\" is of another type");
}

/// A live copy of a cooked template.
template <class T = Engine::SceneObject>
Ref<T> InstantiateCooked(const std::string& path, const Ref<Engine::SceneObject>& parent = nullptr) {
    return Engine::Instantiate(Ref<T>(LoadCooked<T>(path)), parent);
}

/// Loads a cooked scene beside those that are running.
Ref<Engine::Scene> LoadCookedScene(const std::string& path);

} // namespace Quenlo
