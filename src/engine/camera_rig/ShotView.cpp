/*
 * Blends two camera views into one. Position, rotation and lens are first interpolated directly.
 * If both views have a subject and stand far enough to its side, a swing round the blended subject
 * then replaces the position and rotation.
 */
#include "engine/camera_rig/ShotView.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"

namespace Quenlo::Engine {
namespace {

/// From nearer to straight above or below its subject than this, a view has no side to swing from.
constexpr float SmallestOrbit = 0.1f;

/// A view as seen from its subject.
struct Orbit {
    /// Degrees about the vertical.
    float Bearing = 0;
    float Radius = 0;
    float Height = 0;
    /// How the view is turned away from looking straight at the subject.
    Quaternion Deviation;
};

// An offset of (3, 2, 0) from the subject gives a bearing of 90, a radius of 3 and a height of 2.
std::optional<Orbit> OrbitOf(const ShotView& view) {
    if (!view.Subject)
        return std::nullopt;
    const Vector3 offset = view.Position - *view.Subject;
    const Orbit orbit{std::atan2(offset.x, offset.z) * RadiansToDegrees, std::hypot(offset.x, offset.z), offset.y,
                      glm::inverse(LookRotation(-offset)) * view.Rotation};
    return orbit.Radius < SmallestOrbit ? std::nullopt : std::optional(orbit);
}

void Swing(ShotView& view, const Orbit& from, const Orbit& to, float fraction, float& turn) {
    // Adds only the shortest way from where the swing ended last time. From bearing 0 with a turn
    // of 170, a target at 190 adds 20 and makes it 190, where a fresh start would give -170.
    turn += DeltaAngle(from.Bearing + turn, to.Bearing);
    const Vector3 offset =
        AngleAxis(from.Bearing + turn * fraction, Axis::Up) *
        Vector3(0, LerpUnclamped(from.Height, to.Height, fraction), LerpUnclamped(from.Radius, to.Radius, fraction));
    view.Position = *view.Subject + offset;
    view.Rotation = LookRotation(-offset) * SlerpUnclamped(from.Deviation, to.Deviation, fraction);
}

} // namespace

ShotView ShotView::Blend(const ShotView& from, const ShotView& to, float fraction, float& turn) {
    // A fraction outside 0 to 1 carries the pose and the field of view past their ends, but not
    // the clip distances or the clearance.
    ShotView view{
        .Position = LerpUnclamped(from.Position, to.Position, fraction),
        .Rotation = SlerpUnclamped(from.Rotation, to.Rotation, fraction),
        .Lens = {LerpUnclamped(from.Lens.FieldOfView, to.Lens.FieldOfView, fraction),
                 Lerp(from.Lens.NearClip, to.Lens.NearClip, fraction),
                 Lerp(from.Lens.FarClip, to.Lens.FarClip, fraction),
                 Lerp(from.Lens.Clearance, to.Lens.Clearance, fraction)},
    };
    const std::optional<Orbit> fromOrbit = OrbitOf(from);
    const std::optional<Orbit> toOrbit = OrbitOf(to);
    if (fromOrbit && toOrbit) {
        // Set only for a swing. A plain blend has no subject, so a further blend over it is plain
        // too.
        view.Subject = LerpUnclamped(*from.Subject, *to.Subject, fraction);
        Swing(view, *fromOrbit, *toOrbit, fraction, turn);
    }
    return view;
}

void Lens::Describe(FieldTable<Lens>& table) {
    table.Field("fieldOfView", &Lens::FieldOfView);
    table.Field("nearClip", &Lens::NearClip);
    table.Field("farClip", &Lens::FarClip);
    table.Field("clearance", &Lens::Clearance);
}

void ShotBlend::Describe(FieldTable<ShotBlend>& table) {
    table.Field("seconds", &ShotBlend::Seconds);
    table.Field("easing", &ShotBlend::Easing);
}

} // namespace Quenlo::Engine
