#include "runner/characters/controller/CharacterRunnerModel.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "services/orvane/timers/AppTiming.h"

namespace Quenlo::Vantrel::Runner {
namespace {

/// Read from the right-hand axis, which no pitch moves. Euler angles would flip once the head points down.
float GetYaw(const Quaternion& rotation) {
    const Vector3 right = rotation * Axis::Right;
    return std::atan2(-right.z, right.x) * RadiansToDegrees;
}

} // namespace

CharacterRunnerModel::CharacterRunnerModel(const IContext& context)
    : Context(context), StartTime(Orvane::AppTiming::UtcNow()) {}

void CharacterRunnerModel::SetYaw(float yaw) {
    Rotation = glm::normalize(AngleAxis(yaw - GetYaw(Rotation), Axis::Up) * Rotation);
}

void CharacterRunnerModel::SetPitch(float pitch) {
    Rotation = FromEuler({pitch, GetYaw(Rotation), 0});
}

} // namespace Quenlo::Vantrel::Runner
