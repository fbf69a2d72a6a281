#pragma once

#include "engine/scene/SceneObject.h"

#include <optional>

namespace Quenlo::Engine {

/// What a copy's name ends in.
inline constexpr std::string_view CopySuffix = "(Clone)";

struct WorldPose {
    Vector3 Position;
    Quaternion Rotation;
};

/// Copies the object that `original` is or belongs to, and returns the counterpart of `original`.
Object& InstantiateObject(const Object& original, const Ref<SceneObject>& parent, const std::optional<WorldPose>& pose);

/// Deep-copies a template (or a live object), given by its root or by one of its components. References inside it
/// follow the copy, assets are shared, and the local pose and the active flag are kept. The created and enabled hooks
/// have run when this returns. Without a parent the copy becomes a root of the active scene.
template <class T>
Ref<T> Instantiate(const Ref<T>& original, const Ref<SceneObject>& parent = nullptr,
                   const std::optional<WorldPose>& pose = std::nullopt) {
    return static_cast<T&>(InstantiateObject(*original, parent, pose));
}

/// For a template as a loader or a shared link gives it.
template <class T>
Ref<T> Instantiate(const std::shared_ptr<T>& original, const Ref<SceneObject>& parent = nullptr,
                   const std::optional<WorldPose>& pose = std::nullopt) {
    return Instantiate(Ref<T>(original), parent, pose);
}

} // namespace Quenlo::Engine
