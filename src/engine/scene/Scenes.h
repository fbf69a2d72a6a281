#pragma once

#include "core/events/Event.h"
#include "engine/scene/Scene.h"

#include <string>
#include <vector>

namespace Quenlo::Engine {

enum class LoadSceneMode { Single, Additive };

/// The scenes that are running.
namespace Scenes {

/// Where new objects without a parent go: the scene last loaded singly, else the persistent one.
Scene& GetActive();
/// Outlives every scene load.
Scene& GetPersistent();
/// Outlives every scene load, and runs while the application is paused.
Scene& GetOverlay();

std::vector<Ref<Scene>> GetAll();
Ref<Scene> Find(std::string_view name);
/// The first active object of that name, in any scene and at any depth.
Ref<SceneObject> FindObject(std::string_view name);

/// Makes a live copy of a scene of templates. References between its roots follow the copy, and all its created hooks
/// run before any enabled hook. `Single` first unloads every scene that was loaded this way.
Ref<Scene> Load(const Scene& templates, LoadSceneMode mode);
void Unload(const Ref<Scene>& scene);
/// Destroys every object of every scene, at shutdown.
void ClearAll();

/// Both carry the scene's name.
Event<const std::string&>& OnLoaded();
Event<const std::string&>& OnUnloaded();

} // namespace Scenes
} // namespace Quenlo::Engine
