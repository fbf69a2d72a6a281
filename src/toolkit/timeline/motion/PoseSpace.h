#pragma once

#include "engine/scene/SceneObject.h"

// The position and rotation tracks work either relative to an object's parent or in the world.
namespace Quenlo::Timeline {

inline Vector3 PositionOf(const Engine::SceneObject& object, bool isLocal) {
    return isLocal ? object.GetLocalPosition() : object.GetPosition();
}

inline Quaternion RotationOf(const Engine::SceneObject& object, bool isLocal) {
    return isLocal ? object.GetLocalRotation() : object.GetRotation();
}

inline Vector3 ToWorld(const Engine::SceneObject& object, const Vector3& localPosition) {
    const Ref<Engine::SceneObject> parent = object.GetParent();
    return parent ? parent->TransformPoint(localPosition) : localPosition;
}

inline Quaternion ToWorld(const Engine::SceneObject& object, const Quaternion& localRotation) {
    const Ref<Engine::SceneObject> parent = object.GetParent();
    return parent ? parent->GetRotation() * localRotation : localRotation;
}

} // namespace Quenlo::Timeline
