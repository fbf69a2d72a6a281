/*
 * Converts poses between local and world space. The local position, rotation and scale are the
 * source of truth, and the world matrix is a cache: setters mark it stale downwards, and a read
 * rebuilds it from the parents down. World setters turn their value into a local one through the
 * parent and then use the local setter. World rotation is composed from the local rotations, not
 * taken from the matrix, which also holds scale.
 */
#include "core/math/Rotations.h"
#include "engine/scene/SceneObject.h"

namespace Quenlo::Engine {
namespace {

// A scale of (2, 0, -4) gives (0.5, 0, -0.25), so a flattened axis never brings infinity into an
// inverse.
Vector3 ReciprocalOrZero(const Vector3& scale) {
    const auto reciprocal = [](float value) { return std::abs(value) < 1e-20f ? 0 : 1 / value; };
    return {reciprocal(scale.x), reciprocal(scale.y), reciprocal(scale.z)};
}

/// A rotation as seen through a scale's mirrors. Applying it twice gives the rotation back.
Quaternion Mirror(const Quaternion& rotation, const Vector3& scale) {
    // Only signs matter here, not sizes. With a scale of (-1, 1, 1), x stays and y and z change
    // sign, so a turn about X is kept and one about Z runs the other way.
    const Vector3 sign(std::copysign(1.f, scale.x), std::copysign(1.f, scale.y), std::copysign(1.f, scale.z));
    return {rotation.w, rotation.x * sign.y * sign.z, rotation.y * sign.x * sign.z, rotation.z * sign.x * sign.y};
}

} // namespace

void SceneObject::MarkWorldStale() {
    // Stopping here relies on everything below a stale object being stale too. `RefreshWorld`
    // keeps that true by refreshing the parents before it clears its own flag.
    if (isWorldStale)
        return;
    isWorldStale = true;
    for (const std::unique_ptr<SceneObject>& child : children)
        child->MarkWorldStale();
}

void SceneObject::RefreshWorld() const {
    const Matrix4 local = ComposeMatrix(localPosition, localRotation, localScale);
    localToWorld = parent ? parent->GetLocalToWorld() * local : local;
    isWorldStale = false;
    // Counts rebuilds, not setter calls: several changes between two reads raise it once.
    ++poseVersion;
}

void SceneObject::SetLocalPose(const Vector3& position, const Quaternion& rotation, const Vector3& scale) {
    localPosition = position;
    localRotation = rotation;
    localScale = scale;
    MarkWorldStale();
}

void SceneObject::SetLocalPosition(const Vector3& position) {
    localPosition = position;
    MarkWorldStale();
}

void SceneObject::SetLocalRotation(const Quaternion& rotation) {
    localRotation = rotation;
    MarkWorldStale();
}

void SceneObject::SetLocalScale(const Vector3& scale) {
    localScale = scale;
    MarkWorldStale();
}

Vector3 SceneObject::GetLocalEulerAngles() const {
    return ToEuler(localRotation);
}

void SceneObject::SetLocalEulerAngles(const Vector3& degrees) {
    SetLocalRotation(FromEuler(degrees));
}

void SceneObject::SetPosition(const Vector3& position) {
    SetLocalPosition(parent ? parent->InverseTransformPoint(position) : position);
}

// Works outwards from the local rotation, passing through each parent's mirrors before its
// rotation. The object's own scale plays no part.
Quaternion SceneObject::GetRotation() const {
    Quaternion rotation = localRotation;
    for (const SceneObject* above = parent; above; above = above->parent)
        rotation = above->localRotation * Mirror(rotation, above->localScale);
    return rotation;
}

void SceneObject::SetRotation(const Quaternion& rotation) {
    SetLocalRotation(parent ? parent->InverseTransformRotation(rotation) : rotation);
}

// Undoes `GetRotation` from the root inwards. The conjugate is the inverse only while the local
// rotations have unit length.
Quaternion SceneObject::InverseTransformRotation(const Quaternion& world) const {
    const Quaternion inParent = parent ? parent->InverseTransformRotation(world) : world;
    return Mirror(glm::conjugate(localRotation) * inParent, localScale);
}

Vector3 SceneObject::GetEulerAngles() const {
    return ToEuler(GetRotation());
}

void SceneObject::SetEulerAngles(const Vector3& degrees) {
    SetRotation(FromEuler(degrees));
}

Vector3 SceneObject::GetWorldScale() const {
    return parent ? GetInheritedScale() * localScale : localScale;
}

void SceneObject::SetWorldScale(const Vector3& scale) {
    SetLocalScale(parent ? scale * ReciprocalOrZero(GetInheritedScale()) : scale);
}

// Needs a parent, which callers check. Measures how far the parents stretch each of this object's
// axes: under a parent scaled (2, 1, 1), a child turned 90 degrees about Z gets (1, 2, 1).
Vector3 SceneObject::GetInheritedScale() const {
    const glm::mat3 unscaled = glm::mat3(parent->GetLocalToWorld()) * glm::mat3_cast(localRotation);
    const glm::mat3 axes = glm::mat3_cast(GetRotation());
    return {glm::dot(unscaled[0], axes[0]), glm::dot(unscaled[1], axes[1]), glm::dot(unscaled[2], axes[2])};
}

Matrix4 SceneObject::GetWorldToLocal() const {
    // The transpose turns rotation times reciprocal scale into reciprocal scale times inverse
    // rotation, which is the order an inverse needs. The translation is left out until the next
    // line because it must pass through that result.
    Matrix4 inverse(glm::transpose(ComposeMatrix({}, localRotation, ReciprocalOrZero(localScale))));
    inverse[3] = Vector4(TransformVector(inverse, -localPosition), 1);
    return parent ? inverse * parent->GetWorldToLocal() : inverse;
}

Vector3 SceneObject::TransformPoint(const Vector3& local) const {
    return Quenlo::TransformPoint(GetLocalToWorld(), local);
}

Vector3 SceneObject::InverseTransformPoint(const Vector3& world) const {
    const Vector3 inParent = parent ? parent->InverseTransformPoint(world) : world;
    // Undoes position, rotation and scale in that order: with position (1, 0, 0), no rotation and
    // scale 2, the point (5, 0, 0) becomes (2, 0, 0).
    return glm::conjugate(localRotation) * (inParent - localPosition) * ReciprocalOrZero(localScale);
}

} // namespace Quenlo::Engine
