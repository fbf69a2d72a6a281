#pragma once

#include "core/math/Vectors.h"
#include "core/object/Ref.h"

#include <optional>
#include <string_view>
#include <vector>

namespace Quenlo::Engine {
class Canvas;
class SceneObject;
} // namespace Quenlo::Engine

namespace Quenlo {
class StateView;
}

/// How a script's names find things in the scene.
namespace Quenlo::Playtest {

/// Of every scene, parents first, active or not. The host's overlay leads, since it lies above the rest.
std::vector<Ref<Engine::SceneObject>> ListSceneObjects();

/// The top screen's UI and world views, as far as it has them.
std::vector<Ref<StateView>> ListTopViews();

/// What a field of the top screen's UI or world view points at ("spawnPoints.1"). Else an active object by its name,
/// or by the end of its path ("row2/buy"): one of the top screen's if it has any; of several, the first that is
/// visible.
Ref<Engine::SceneObject> FindTarget(std::string_view name);
/// Throws when there is none.
Ref<Engine::SceneObject> RequireTarget(std::string_view name);

/// Where on the screen its centre is; nowhere unless it is active, larger than nothing, on an enabled canvas or in a
/// camera's view, and centred on the screen, where no list cuts it off. It may be covered.
std::optional<Vector2> FindVisibleCenter(const Engine::SceneObject& object);

/// Where on the screen a point of that canvas is; nowhere behind its camera.
std::optional<Vector2> ProjectFromCanvas(const Engine::Canvas& canvas, const Vector3& point);

} // namespace Quenlo::Playtest
