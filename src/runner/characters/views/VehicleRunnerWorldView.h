#pragma once

#include "engine/animation/AnimatorId.h"
#include "engine/audio/SoundNames.h"
#include "model/config/levels/AssetId.h"
#include "runner/characters/controller/ICharacterRunnerActionsDelegate.h"
#include "runner/characters/views/BaseCharacterWorldView.h"

namespace Quenlo::Vantrel::Runner {

class VehicleRig;

/// A character riding a vehicle in a run: two rigs, which the factory puts into the two containers, and whose
/// animators are given the same parameters. The run drives it exactly as it drives a character on foot.
class VehicleRunnerWorldView : public BaseCharacterWorldView, public ICharacterRunnerActionsDelegate {
    QN_TYPE(VehicleRunnerWorldView, BaseCharacterWorldView);

    /// Is given the projectile's id and the joint that holds it.
    using LoadCallback = Callback<AssetId, Ref<Engine::SceneObject>>;

    /// For the vehicle's rig, its timelines and the shadow.
    Ref<Engine::SceneObject> VehicleAssetsContainer;
    /// For the rider's rig and the sound emitter.
    Ref<Engine::SceneObject> CharacterAssetsContainer;
    Ref<Runner::VehicleRig> VehicleRig;
    Ref<Engine::Animator> VehicleAnimator;
    /// False from a crash until the next start or revival.
    bool Alive = false;

    void Init() override;

    /// Plays the throw, whose two signals each call their callback once.
    void Shoot(LoadCallback onLoad, Callback<> onShoot);
    /// Loads at once, without the throw.
    void PutProjectileInHand(LoadCallback onLoad);
    void OnProjectileLoad();
    virtual void OnProjectileShoot();

    void StartRun() override;
    void TurnLeft() override;
    void TurnRight() override;
    void TurnLeftJump() override { TurnLeft(); }
    void TurnRightJump() override { TurnRight(); }
    bool CanSwitchLaneInThisJump() const override { return true; }
    void Jump() override;
    void SetIsTouchingGround(bool isTouchingGround) override;
    void Slide() override;
    void JumpSlideDown() override;

    void BumpLeft() override;
    void BumpRight() override;
    void SetForceRandomIndex(int forceRandomIndex) override;
    void OnCrash(CollisionAction collisionAction) override;
    void Revive() override;

    void PlayFx(std::string_view id) override { BaseCharacterWorldView::PlayFx(id); }
    void ResetAllAnimatorTriggers() override;
    void ResetAnimator() override;
    void Pause(bool value) override { PauseAddOns(value); }

    Engine::SceneObject& GetGameObject() const override { return GetOwner(); }
    Ref<Engine::SoundListener> GetAudioListener() const override { return AudioListener; }

    // These mean nothing to a vehicle.
    void Swing() override {}
    void JumpSwing() override {}
    void JetpackFly() override {}
    void JetpackFall() override {}
    void JetpackJump() override {}
    void JetpackSlide() override {}
    void JetpackSwitchLeft() override {}
    void JetpackSwitchRight() override {}
    void SubscribeToOnSplashStep(const Callback<>&) override {}
    void UnsubscribeToOnSplashStep(const Callback<>&) override {}
    void SetPlaySpeed(float) override {}
    void SetRunSpeed(float) override {}
    void SetReverseView(bool) override {}

    static void Describe(FieldTable<VehicleRunnerWorldView>& table);

protected:
    /// Empty when there is nothing to hold a projectile.
    virtual Ref<Engine::SceneObject> GetProjectileJoint() const = 0;
    /// Starts or stops what shows that the vehicle is on the ground: its dust, or its wake. Comes in every tick.
    virtual void ShowGrounded(bool isGrounded) = 0;

    // Each of these goes to the rider, and then to the vehicle.
    void Trigger(Engine::AnimatorId trigger) const;
    void SetBool(Engine::AnimatorId parameter, bool value) const;
    void SetShootSpeedMultiplier(float value) const;

private:
    void WhenDestroyed() override { StopVehicleSfx(); }
    void StopVehicleSfx() const { vehicleExitSoundEvent.Post(GetOwner()); }

    Engine::SoundEvent vehicleExitSoundEvent;
    AssetId projectileId;
    LoadCallback onLoadProjectile;
    Callback<> onShootProjectile;
};

} // namespace Quenlo::Vantrel::Runner
