#include "engine/scene/Scene.h"

#include <algorithm>

namespace Quenlo::Engine {

Ref<SceneObject> Scene::CreateObject(std::string name) {
    SceneObject& object = SceneObject::Add(std::move(name), *this, nullptr);
    object.isActiveInHierarchy = object.ShouldBeActive();
    return object;
}

void Scene::Clear() {
    // Hooks may add and destroy roots, and the one that called us may be halfway through its own destruction.
    const auto isLiving = [](const std::unique_ptr<SceneObject>& root) { return !root->IsBeingDestroyed(); };
    for (auto next = std::ranges::find_if(roots, isLiving); next != roots.end();
         next = std::ranges::find_if(roots, isLiving))
        DestroyImmediate(Ref<SceneObject>(**next));
}

} // namespace Quenlo::Engine
