/*
 * Chooses the shot that leads and works out the view of each shot that is filmed. Enabled shots
 * without a switcher compete by priority in a list for the whole process, while those under a
 * switcher leave the choice to it and borrow its targets. Film decides whether a shot carries on
 * from its last frame, and Frame uses that to keep or reset lag and shake. CameraShot first moves
 * to its place, then aims, and adds the shake last.
 */
#include "engine/camera_rig/Shot.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "core/object/ProcessWide.h"
#include "engine/camera_rig/ShotSwitcher.h"
#include "engine/scene/Time.h"

namespace Quenlo::Engine {
namespace {

/// The enabled shots that belong to no switcher, in the order in which they were enabled.
struct Contenders {
    // These pointers own nothing; WhenDisabled takes a shot out again.
    std::vector<Shot*> Shots;
};

/// A shake is two waves on each axis. Their paces share no beat, so that it never looks as if it repeats.
const Vector3 SlowShakePaces{1, 0.83f, 0.61f};
const Vector3 FastShakePaces{1.73f, 2.11f, 1.37f};

/// A target that gets this far ahead has been put somewhere else, as when the world is re-centred: there is no way to
/// trail along.
constexpr float LongestLag = 25;

} // namespace

void Shot::Describe(FieldTable<Shot>& table) {
    table.Field("priority", &Shot::Priority);
    table.Field("follow", &Shot::Follow);
    table.Field("lookAt", &Shot::LookAt);
    table.Field("blendIn", &Shot::BlendIn);
    table.Field("blendOut", &Shot::BlendOut);
}

Ref<Shot> Shot::FindForemost() {
    Shot* foremost = nullptr;
    for (Shot* shot : ProcessWide<Contenders>().Shots)
        if (!foremost || shot->Priority >= foremost->Priority)
            foremost = shot;
    return foremost;
}

ShotView Shot::Film(float seconds) {
    const int64_t frame = Time::GetFrameCount();
    // A shot filmed in frame 10 carries on in frame 11, or again in frame 10, but starts afresh in
    // frame 13.
    const bool continues = lastFrameFilmed && frame - *lastFrameFilmed <= 1;
    lastFrameFilmed = frame;
    return Frame(seconds, continues);
}

const SceneObject* Shot::FindFollowTarget() const {
    // The shot's own target comes first. Only without one is the switcher asked, and the result
    // may still be null.
    return Follow || !leader ? Follow.Get() : leader->FindFollowTarget();
}

const SceneObject* Shot::FindLookAtTarget() const {
    return LookAt || !leader ? LookAt.Get() : leader->FindLookAtTarget();
}

void Shot::WhenEnabled() {
    const Ref<SceneObject> parent = GetOwner().GetParent();
    // Only the direct parent counts as a switcher, and it is looked up just here, when the shot is
    // enabled.
    leader = parent ? parent->GetComponent<ShotSwitcher>() : nullptr;
    if (!leader)
        ProcessWide<Contenders>().Shots.push_back(this);
    ForgetPreviousState();
}

void Shot::WhenDisabled() {
    // For a shot under a switcher this finds nothing to erase.
    std::erase(ProcessWide<Contenders>().Shots, this);
}

void CameraShot::Describe(FieldTable<CameraShot>& table) {
    table.Field("lens", &CameraShot::Lens);
    table.Field("offset", &CameraShot::Offset);
    table.Field("lag", &CameraShot::Lag);
    table.Field("aimOffset", &CameraShot::AimOffset);
    table.Field("roll", &CameraShot::Roll);
    table.Field("shake", &CameraShot::Shake);
    table.Field("shakesPerSecond", &CameraShot::ShakesPerSecond);
}

ShotView CameraShot::Frame(float seconds, bool continues) {
    SceneObject& object = GetOwner();
    // The move comes before the aim, because the direction to the subject is measured from the new
    // position.
    if (const SceneObject* target = FindFollowTarget())
        Pursue(*target, seconds, continues);

    std::optional<Vector3> subject;
    if (const SceneObject* target = FindLookAtTarget()) {
        subject = target->GetPosition() + target->GetRotation() * AimOffset;
        // The roll is on the right of the product, so it turns the shot about its own line of
        // sight and leaves the aim alone.
        object.SetRotation(LookRotation(*subject - object.GetPosition()) * AngleAxis(Roll, Axis::Forward));
    }

    // The phase gathers step by step, so a change of pace bends the waves without a jump.
    shakePhase = continues ? shakePhase + 2 * Pi * ShakesPerSecond * seconds : 0;
    easedPosition = object.GetPosition();
    // The shake goes only into the returned view. The object keeps the steady rotation, so shakes
    // do not pile up from frame to frame.
    return {easedPosition, object.GetRotation() * GetTremble(), Lens, subject};
}

void CameraShot::Pursue(const SceneObject& target, float seconds, bool continues) {
    const Quaternion axes = target.GetRotation();
    const Vector3 goal = target.GetPosition() + axes * Offset;
    // The lag is measured in the target's axes, so that each axis of Lag keeps its meaning when
    // the target turns.
    Vector3 behind = continues ? glm::inverse(axes) * (easedPosition - goal) : Vector3();
    if (glm::length(behind) > LongestLag)
        behind = Vector3(0);
    // With a lag of 0.5, about 37% of the distance is left after half a second, however many
    // frames that takes. An axis with no lag follows at once, which also avoids dividing by zero.
    for (int axis = 0; axis < Vector3::length(); ++axis)
        behind[axis] *= Lag[axis] > 0 ? std::exp(-seconds / Lag[axis]) : 0;
    GetOwner().SetPosition(goal + axes * behind);
}

Quaternion CameraShot::GetTremble() const {
    // Two sines add up to at most 2, so halving the sum keeps each angle within Shake. At phase 0
    // there is no tremble, and a fresh shot starts steady.
    return FromEuler(Shake * (glm::sin(shakePhase * SlowShakePaces) + glm::sin(shakePhase * FastShakePaces)) / 2.f);
}

} // namespace Quenlo::Engine
