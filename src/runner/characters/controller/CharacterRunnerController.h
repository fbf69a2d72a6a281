#pragma once

#include "core/events/Event.h"
#include "model/config/settings/Collisions.h"
#include "model/config/settings/SwipeDirection.h"
#include "runner/characters/controller/CharacterRunnerStateId.h"
#include "runner/characters/controller/ICharacterRunnerActionsDelegate.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/StatusEffectType.h"

#include <memory>
#include <string>

namespace Quenlo::Vantrel {
class AudioListenerOperator;
class CharacterRunnerProperties;
class RunnerCameraInputFilterSettings;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

class BaseCharacterWorldView;
class CharacterFactory;
class CharacterRunnerDriver;
class CharacterRunnerModel;
class CharacterRunnerStateMachine;
class CharacterStatusEffect;
class ProjectileSystemController;
class RunnerObjectsController;
struct ForceLaneSwitchParameters;
struct PushUpParameters;
struct SwingRopeParameters;

/// The one object through which a run drives the player's character. It takes swipes, collisions and the track's
/// pushes to the current state, applies the state that the model asks for, runs the physics and moves the view.
/// Only `OnRevive`, or a new start, brings a dead character back.
class CharacterRunnerController final : public Trackable {
public:
    CharacterRunnerController();
    ~CharacterRunnerController() override;

    /// Call once, before anything else.
    void SetDependencies(Ref<CharacterRunnerModel> model, Ref<RunnerObjectsController> objectsController,
                         std::shared_ptr<CharacterRunnerProperties> properties,
                         std::shared_ptr<RunnerCameraInputFilterSettings> inputFilterSettings,
                         Ref<Runner::CharacterFactory> characterFactory,
                         Ref<Vantrel::AudioListenerOperator> audioListenerOperator,
                         const Callback<CharacterRunnerCollision>& onPlayerDeadAction);
    void SetCharacterSkin(std::string characterId, std::string skinId);
    /// Leaves the character idle, with a new driver and new states. It may come again, even from inside a tick.
    void Init();
    /// Clears the old view, listens through the new one and raises `CharacterViewChanged`.
    void SetView(Ref<ICharacterRunnerActionsDelegate> view);
    /// Gives the view's rig back to its pool and destroys the rest.
    void ClearView();

    void OnRunStart();
    /// Does nothing while the character is on no block. With no time it only brings state and view up to date.
    void OnUpdate(float deltaTime);
    void OnPause();
    void OnUnPause();
    void OnRevive();
    void ResetToCenterLane();
    /// Runs over to it from wherever the character is, even in the middle of a lane change.
    void SteerToCenterLane();
    void OnNoCrashMode(bool value);
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);

    /// Of the swipes of one frame, the last acts in the next update. With `canQueue` it is kept even while the lanes
    /// are closed.
    void SetSwipeDirection(SwipeDirection swipeDirection, bool canQueue);
    /// Jumps without a swipe.
    void TakeOff();
    void OnStopSwipeInput();
    void OnRestoreSwipeInput();

    /// For the driver, and for hazards that find their own hits. The filters may change the record.
    void OnCollision(CharacterRunnerCollision& collision);
    void OnPushUpCollision(const PushUpParameters& parameters);
    void OnPushForcedLaneSwitchCollision(const ForceLaneSwitchParameters& parameters);
    void OnSwingingRopeCollision(const SwingRopeParameters& parameters);

    void AddStatusEffect(std::shared_ptr<CharacterStatusEffect> effect);
    bool IsStatusEffectActive(StatusEffectType effectType) const;
    /// Only a body that is an `IBoostableView` gets faster. The end of a boost gives the path its speed back on any.
    void OnSpeedBoost(bool activate);

    /// These two do nothing on foot. The shot leaves when the vehicle's throw says so, and needs a target.
    void PutProjectileInHand();
    void ShootProjectile(const Ref<Engine::SceneObject>& target, const Callback<>& onShoot,
                         const Callback<>& onTargetHit);

    CharacterRunnerModel& GetModel() const;
    const CharacterRunnerProperties& GetCharacterProperties() const { return *characterProperties; }

    /// Every collision passes through these, in order, before the state sees it. The type `None` cancels it.
    Event<CharacterRunnerCollision&> CollisionFilters;

    /// The same body twice, on foot or on a vehicle; empty until `SetView`.
    Ref<ICharacterRunnerActionsDelegate> CharacterRunnerView;
    Ref<BaseCharacterWorldView> RunnerPowerAddOn;

    /// Joins the run at the first `Init`.
    Ref<Runner::ProjectileSystemController> ProjectileSystemController;
    Ref<Runner::CharacterFactory> CharacterFactory;
    Ref<Vantrel::AudioListenerOperator> AudioListenerOperator;
    std::string CharacterId;
    std::string CharacterSkinId;

private:
    /// Both placed on a block and initialised, which come in either order.
    bool IsOnTrack() const;
    void ApplyRequestedState();
    void EnterState(CharacterRunnerStateId stateId);
    /// False for a dead character, which stays dead.
    bool TryEnterState(CharacterRunnerStateId stateId);
    void OnGroundLoseContact();
    void UpdateView(float deltaTime);

    Ref<CharacterRunnerModel> runnerModel;
    Ref<RunnerObjectsController> runnerObjectsController;
    std::shared_ptr<CharacterRunnerProperties> characterProperties;
    std::shared_ptr<RunnerCameraInputFilterSettings> inputFilter;
    std::unique_ptr<CharacterRunnerStateMachine> stateMachine;
    std::unique_ptr<CharacterRunnerDriver> driver;
    Callback<CharacterRunnerCollision> onPlayerDead;
    bool isBoosted = false;
};

} // namespace Quenlo::Vantrel::Runner
