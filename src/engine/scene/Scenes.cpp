/*
 * Keeps the running scenes in one process-wide state: a persistent scene, an overlay and the
 * loaded ones. Loading clones a scene of templates into a new game scene, wakes the copy and then
 * announces it. Unloading takes the scene off the list, destroys its objects and keeps its memory
 * until the frame ends. Lookups go through the persistent scene, the loaded ones in load order,
 * then the overlay, and the first match wins.
 */
#include "engine/scene/Scenes.h"

#include "core/object/FrameEnd.h"
#include "core/object/ProcessWide.h"
#include "engine/scene/Cloner.h"

#include <algorithm>

namespace Quenlo::Engine::Scenes {
namespace {

struct State {
    Scene Persistent{"Persistent", SceneKind::Game};
    Scene Overlay{"Overlay", SceneKind::Overlay};
    std::vector<std::unique_ptr<Scene>> Loaded;
    Ref<Scene> Active;
    Event<const std::string&> OnLoaded;
    Event<const std::string&> OnUnloaded;
};

State& Get() {
    return ProcessWide<State>();
}

SceneObject* FindActive(const SceneObject::List& objects, std::string_view name) {
    for (const std::unique_ptr<SceneObject>& object : objects) {
        // Nothing below an inactive object can be active, so the whole branch is skipped.
        if (!object->IsActiveInHierarchy())
            continue;
        if (SceneObject* found = object->Name == name ? object.get() : FindActive(object->GetChildren(), name))
            return found;
    }
    return nullptr;
}

void UnloadAllLoaded() {
    // Looks at the list afresh each time, since hooks run by `Unload` may change it.
    while (!Get().Loaded.empty())
        Unload(*Get().Loaded.back());
}

} // namespace

Scene& GetActive() {
    return Get().Active ? *Get().Active : Get().Persistent;
}

Scene& GetPersistent() {
    return Get().Persistent;
}

Scene& GetOverlay() {
    return Get().Overlay;
}

std::vector<Ref<Scene>> GetAll() {
    std::vector<Ref<Scene>> all{Get().Persistent};
    for (const std::unique_ptr<Scene>& scene : Get().Loaded)
        all.emplace_back(*scene);
    all.emplace_back(Get().Overlay);
    return all;
}

Ref<Scene> Find(std::string_view name) {
    for (const Ref<Scene>& scene : GetAll())
        if (scene->Name == name)
            return scene;
    return nullptr;
}

Ref<SceneObject> FindObject(std::string_view name) {
    for (const Ref<Scene>& scene : GetAll())
        if (SceneObject* found = FindActive(scene->GetRoots(), name))
            return found;
    return nullptr;
}

Ref<Scene> Load(const Scene& templates, LoadSceneMode mode) {
    if (mode == LoadSceneMode::Single)
        UnloadAllLoaded();
    Scene& scene = *Get().Loaded.emplace_back(std::make_unique<Scene>(templates.Name, SceneKind::Game));
    // Set before `Wake`, so that objects the hooks create without a parent land in the new scene.
    // An additive load leaves the active scene alone.
    if (mode == LoadSceneMode::Single)
        Get().Active = scene;

    Cloner cloner;
    for (const std::unique_ptr<SceneObject>& root : templates.GetRoots())
        cloner.Add(*root, scene, nullptr);
    // Waits until every root has its copy, because a field in one root may refer to an object in a
    // later one.
    cloner.CopyFields();
    cloner.Wake();
    OnLoaded().RaiseGuarded(scene.Name);
    return scene;
}

void Unload(const Ref<Scene>& scene) {
    std::vector<std::unique_ptr<Scene>>& loaded = Get().Loaded;
    const auto place = std::ranges::find(loaded, scene.Get(), &std::unique_ptr<Scene>::get);
    // The persistent and overlay scenes are not in this list, so asking to unload them does
    // nothing.
    if (place == loaded.end())
        return;
    // Leaves the list before any hook runs, so a nested `Unload` of the same scene finds nothing.
    // The shared pointer keeps the name valid for the event below.
    const std::shared_ptr<Scene> leaving = std::move(*place);
    loaded.erase(place);
    leaving->Expire();
    leaving->Clear();
    ReleaseAtFrameEnd(leaving);
    OnUnloaded().RaiseGuarded(leaving->Name);
}

void ClearAll() {
    UnloadAllLoaded();
    Get().Persistent.Clear();
    Get().Overlay.Clear();
}

Event<const std::string&>& OnLoaded() {
    return Get().OnLoaded;
}

Event<const std::string&>& OnUnloaded() {
    return Get().OnUnloaded;
}

} // namespace Quenlo::Engine::Scenes
