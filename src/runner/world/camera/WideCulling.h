#pragma once

#include "engine/platform/Screen.h"
#include "engine/render/Camera.h"

namespace Quenlo::Vantrel::Runner {

inline bool IsWorldCamera(const Engine::Camera& camera) {
    return camera.GetName() == "WorldCamera";
}

/// Culls by a volume that has the screen's shape turned on its side, which on a portrait screen reaches far to the
/// left and right. The field of view is vertical, in degrees.
inline void WidenCulling(Engine::Camera& camera, float fieldOfView, float farClip) {
    constexpr float NearClip = 0.1f;
    const Vector2 screen(Engine::Screen::GetSize());
    camera.CullingMatrix =
        Engine::Perspective(fieldOfView, screen.y / screen.x, NearClip, farClip) * camera.GetWorldToCameraMatrix();
}

} // namespace Quenlo::Vantrel::Runner
