/*
 * Keeps the list of enabled cameras and converts between the world, a camera's view and its
 * pixels. Components join and leave the list as they are enabled and disabled, and GetMain
 * searches it. GetHalfExtent gives the size of the view at a distance, and the conversions in both
 * directions rest on it, so they stay each other's inverse. Pixels count from the bottom left of
 * the target texture, or of the Screen if there is none.
 */
#include "engine/render/Camera.h"

#include "core/object/ProcessWide.h"
#include "engine/platform/Screen.h"
#include "engine/render/assets/RenderTexture.h"

#include <glm/ext/matrix_clip_space.hpp>

namespace Quenlo::Engine {
namespace {

// Shared by all cameras, so a listener tells them apart by the argument.
struct CameraEvents {
    Event<Camera&> OnBeginRendering;
    Event<Camera&> OnEndRendering;
};

} // namespace

void Camera::Describe(FieldTable<Camera>& table) {
    table.Field("fieldOfView", &Camera::FieldOfView);
    table.Field("orthographic", &Camera::Orthographic);
    table.Field("orthographicSize", &Camera::OrthographicSize);
    table.Field("nearClip", &Camera::NearClip);
    table.Field("farClip", &Camera::FarClip);
    table.Field("clearance", &Camera::Clearance);
    table.Field("cullingMask", &Camera::CullingMask);
    table.Field("clear", &Camera::Clear);
    table.Field("backgroundColor", &Camera::BackgroundColor);
    table.Field("order", &Camera::Order);
    table.Field("isMain", &Camera::IsMain);
    table.Field("isOverlay", &Camera::IsOverlay);
    table.Field("stack", &Camera::Stack);
    table.Field("targetTexture", &Camera::TargetTexture);
}

Ref<Camera> Camera::GetMain() {
    const ActiveList<Camera>& cameras = GetEnabled();
    // The first enabled camera marked as main wins if several are. Disabled ones are not found.
    for (size_t index = 0; index < cameras.GetCount(); ++index)
        if (cameras[index].IsMain)
            return cameras[index];
    return nullptr;
}

const ActiveList<Camera>& Camera::GetEnabled() {
    return ProcessWide<ActiveList<Camera>>();
}

Event<Camera&>& Camera::OnBeginRendering() {
    return ProcessWide<CameraEvents>().OnBeginRendering;
}

Event<Camera&>& Camera::OnEndRendering() {
    return ProcessWide<CameraEvents>().OnEndRendering;
}

glm::ivec2 Camera::GetPixelSize() const {
    return TargetTexture ? glm::ivec2(TargetTexture->Width, TargetTexture->Height) : Screen::GetSize();
}

float Camera::GetAspect() const {
    // As floats, since whole numbers would cut 540 / 960 down to 0.
    const Vector2 size = GetPixelSize();
    return size.x / size.y;
}

Vector3 Camera::GetPosition() const {
    return GetOwner().GetPosition();
}

Vector3 Camera::GetForward() const {
    return GetOwner().GetForward();
}

Matrix4 Camera::GetWorldToCameraMatrix() const {
    // For a unit quaternion the conjugate is the inverse rotation.
    const Quaternion unturn = glm::conjugate(GetOwner().GetRotation());
    // Undoes the owner's position and rotation: the position is turned back too, because the
    // matrix rotates before it moves. The owner's scale is left out, so z stays a distance in
    // world units.
    return ComposeMatrix(unturn * -GetPosition(), unturn, Vector3(1));
}

Matrix4 Camera::GetProjectionMatrix() const {
    if (!Orthographic)
        return Perspective(FieldOfView, GetAspect(), NearClip, FarClip);
    // An orthographic view is equally large at every distance, so NearClip has no influence here.
    const Vector2 half = GetHalfExtent(NearClip);
    return glm::orthoLH_NO(-half.x, half.x, -half.y, half.y, NearClip, FarClip);
}

Vector3 Camera::WorldToScreenPoint(Vector3 world) const {
    const Vector3 seen = TransformPoint(GetWorldToCameraMatrix(), world);
    // Behind the camera z and the extent are negative in perspective, which mirrors the point
    // through the centre. Callers can tell by the z that is returned.
    const Vector2 half = GetHalfExtent(seen.z);
    // In perspective the extent is 0 at the camera's own depth. Such a point is put at the centre
    // instead of dividing by 0.
    const Vector2 fromCenter = half.y == 0 ? Vector2() : Vector2(seen) / half;
    return {(fromCenter + 1.f) / 2.f * Vector2(GetPixelSize()), seen.z};
}

Vector3 Camera::ScreenToWorldPoint(Vector3 screen) const {
    // Maps pixels to -1 to 1: at a height of 960, y = 720 becomes 0.5. The z of `screen` is the
    // depth along the camera's forward axis, not the length of the ray.
    const Vector2 fromCenter = Vector2(screen) / Vector2(GetPixelSize()) * 2.f - 1.f;
    return GetPosition() + GetOwner().GetRotation() * Vector3(fromCenter * GetHalfExtent(screen.z), screen.z);
}

Ray Camera::ScreenPointToRay(Vector2 screen) const {
    // Starts on the near plane rather than at the camera, which also gives parallel rays in an
    // orthographic view.
    const Vector3 origin = ScreenToWorldPoint({screen, NearClip});
    return {origin, Normalized(ScreenToWorldPoint({screen, FarClip}) - origin)};
}

void Camera::WhenEnabled() {
    ProcessWide<ActiveList<Camera>>().Add(*this);
}

void Camera::WhenDisabled() {
    ProcessWide<ActiveList<Camera>>().Remove(*this);
}

Vector2 Camera::GetHalfExtent(float distance) const {
    // The field of view is the full vertical angle in degrees. At 90 degrees and a distance of 10,
    // half the height is 10, and half the width is 5.625 at 540x960.
    const float halfHeight = Orthographic ? OrthographicSize : std::tan(glm::radians(FieldOfView) / 2) * distance;
    return {halfHeight * GetAspect(), halfHeight};
}

Matrix4 Perspective(float fieldOfView, float aspect, float nearClip, float farClip) {
    // Left-handed, with z growing forwards, and a clip depth from -1 to 1 as in OpenGL.
    return glm::perspectiveLH_NO(glm::radians(fieldOfView), aspect, nearClip, farClip);
}

} // namespace Quenlo::Engine
