#pragma once

#include "engine/camera_rig/ShotView.h"
#include "engine/scene/SceneObject.h"

namespace Quenlo::Engine {

/// One way of filming the scene. It draws nothing itself: the `CameraRigBrain` puts the camera where the live shot
/// says. A shot directly below a `ShotSwitcher` goes live only through that, and borrows the targets that it lacks.
class Shot : public Component {
    QN_TYPE(Shot, Component);

    /// The highest is live; of equals, the one that was enabled last.
    int Priority = 0;
    Ref<SceneObject> Follow;
    Ref<SceneObject> LookAt;
    /// A change of shot takes the new one's way in, or else the old one's way out, or else the default.
    std::optional<ShotBlend> BlendIn;
    std::optional<ShotBlend> BlendOut;

    /// The enabled shot that has the best claim to the camera, if there is one.
    static Ref<Shot> FindForemost();

    /// Moves on by that long and tells where the camera belongs. Only shots that are on show are asked.
    ShotView Film(float seconds);
    /// It next jumps to where it belongs, instead of easing there. So does a shot that was not on show.
    void ForgetPreviousState() { lastFrameFilmed.reset(); }
    /// Everything that it films has been moved by that much, which is nothing to catch up with.
    virtual void MoveWithWorld(const Vector3& shift) = 0;

    static void Describe(FieldTable<Shot>& table);

protected:
    /// `continues` is false when there is no earlier view to ease from.
    virtual ShotView Frame(float seconds, bool continues) = 0;

    const SceneObject* FindFollowTarget() const;
    const SceneObject* FindLookAtTarget() const;

    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    /// The switcher's, if it has one.
    Ref<Shot> leader;
    std::optional<int64_t> lastFrameFilmed;
};

/// A plain shot. It moves its own object after the follow target and turns it to the look-at target; without one of
/// them it leaves that part of the pose to whoever placed or animates the object.
class CameraShot final : public Shot {
    QN_TYPE(CameraShot, Shot);

    Engine::Lens Lens;
    /// From the follow target, along that target's axes.
    Vector3 Offset;
    /// For each of those axes, the seconds it takes to make up about two thirds of a lag. At 0 there is none.
    Vector3 Lag;
    /// From the look-at target, along that target's axes.
    Vector3 AimOffset;
    /// Degrees about the line of sight to the look-at target.
    float Roll = 0;
    /// Degrees about each axis. It shakes the view, not the object.
    Vector3 Shake;
    float ShakesPerSecond = 9;

    void MoveWithWorld(const Vector3& shift) override { easedPosition += shift; }

    static void Describe(FieldTable<CameraShot>& table);

private:
    ShotView Frame(float seconds, bool continues) override;
    void Pursue(const SceneObject& target, float seconds, bool continues);
    Quaternion GetTremble() const;

    /// In the world, so that a parent that moves does not carry the lag along.
    Vector3 easedPosition;
    float shakePhase = 0;
};

} // namespace Quenlo::Engine
