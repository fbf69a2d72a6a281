#pragma once

#include "core/events/Delegate.h"
#include "model/config/CollisionTypes.h"

#include <string_view>

namespace Quenlo::Engine {
class SceneObject;
class SoundListener;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel::Runner {

/// All that the run's logic may ask of a running body, on foot or on a vehicle. Callers never ask which it is: a body
/// leaves empty what makes no sense for it. Triggers know a runner by this interface on the collider's object.
class ICharacterRunnerActionsDelegate {
public:
    virtual void StartRun() = 0;
    virtual void TurnLeft() = 0;
    virtual void TurnRight() = 0;
    virtual void TurnLeftJump() = 0;
    virtual void TurnRightJump() = 0;
    /// Whether the jump that is playing has variants for a lane change. The lane changes either way.
    virtual bool CanSwitchLaneInThisJump() const = 0;
    virtual void Jump() = 0;
    virtual void SetIsTouchingGround(bool isTouchingGround) = 0;
    virtual void Slide() = 0;
    /// The dive out of the air that ends in a slide.
    virtual void JumpSlideDown() = 0;
    virtual void Swing() = 0;
    /// Lets go of the rope.
    virtual void JumpSwing() = 0;

    virtual void BumpLeft() = 0;
    virtual void BumpRight() = 0;
    /// Picks the variant of the next crash; -1 leaves it to chance.
    virtual void SetForceRandomIndex(int forceRandomIndex) = 0;
    virtual void OnCrash(CollisionAction collisionAction) = 0;
    virtual void Revive() = 0;

    virtual void JetpackFly() = 0;
    virtual void JetpackFall() = 0;
    /// These two are flourishes: the height stays.
    virtual void JetpackJump() = 0;
    virtual void JetpackSlide() = 0;
    virtual void JetpackSwitchLeft() = 0;
    virtual void JetpackSwitchRight() = 0;

    /// The action is called at each footstep.
    virtual void SubscribeToOnSplashStep(const Callback<>& action) = 0;
    virtual void UnsubscribeToOnSplashStep(const Callback<>& action) = 0;
    virtual void PlayFx(std::string_view id) = 0;

    /// These two come every frame.
    virtual void SetPlaySpeed(float deltaTime) = 0;
    virtual void SetRunSpeed(float runnerSpeed) = 0;
    /// Faces the camera.
    virtual void SetReverseView(bool reverse) = 0;
    virtual void ResetAllAnimatorTriggers() = 0;
    virtual void ResetAnimator() = 0;
    virtual void Pause(bool value) = 0;

    /// The object that carries the whole body: move, hide or destroy this one.
    virtual Engine::SceneObject& GetGameObject() const = 0;
    /// Empty for the antagonist.
    virtual Ref<Engine::SoundListener> GetAudioListener() const = 0;

protected:
    ~ICharacterRunnerActionsDelegate() = default;
};

} // namespace Quenlo::Vantrel::Runner
