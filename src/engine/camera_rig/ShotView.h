#pragma once

#include "core/fields/FieldTable.h"
#include "core/math/Easing.h"

#include <optional>

namespace Quenlo::Engine {

struct Lens {
    /// Vertical, in degrees.
    float FieldOfView = 60;
    float NearClip = 0.3f;
    float FarClip = 1000;
    /// See Camera::Clearance.
    float Clearance = 0;

    static void Describe(FieldTable<Lens>& table);
};

/// Where a shot would have the camera.
struct ShotView {
    Vector3 Position;
    Quaternion Rotation;
    Engine::Lens Lens;
    /// The point in the world that it is aimed at, if any.
    std::optional<Vector3> Subject;

    /// Between two views that both have a subject the camera swings round it, instead of passing through.
    /// `turn` is the whole swing in degrees. It starts at 0 and is kept from frame to frame, so that a swing that has
    /// begun the shorter way round does not flip to the other side when the views move.
    static ShotView Blend(const ShotView& from, const ShotView& to, float fraction, float& turn);
};

/// How the camera gets from one shot to the next. It cuts when there is no time.
struct ShotBlend {
    float Seconds = 0;
    Quenlo::Easing Easing = Quenlo::Easing::InOutSine;

    static void Describe(FieldTable<ShotBlend>& table);
};

} // namespace Quenlo::Engine
