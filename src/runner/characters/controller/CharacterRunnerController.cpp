/*
 * Runs one character on the track by tying together a shared model, a state machine, a driver for
 * the physics and a view. A change of state is requested by writing the model's State, and takes
 * effect when the controller passes that on to the state machine. Each update runs the state, then
 * the physics, and finally copies the result to the view. SetDependencies has to come before Init,
 * and Init before the calls that use the current state.
 */
#include "runner/characters/controller/CharacterRunnerController.h"

#include "core/object/FrameEnd.h"
#include "engine/scene/SceneObject.h"
#include "model/config/settings/RunnerSettings.h"
#include "runner/characters/controller/CharacterRunnerDriver.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/controller/IBoostableView.h"
#include "runner/characters/controller/effects/CharacterStatusEffect.h"
#include "runner/characters/controller/states/AirStates.h"
#include "runner/characters/controller/states/CharacterRunnerStateMachine.h"
#include "runner/characters/controller/states/CharacterRunnerStateSwingRope.h"
#include "runner/characters/views/BaseCharacterWorldView.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/VehicleRunnerWorldView.h"
#include "runner/game_path/Lanes.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/projectiles/ProjectileSystemController.h"
#include "toolkit/effects/AudioComponents.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using StateId = CharacterRunnerStateId;

constexpr float BoostFactor = 1.4f;

} // namespace

CharacterRunnerController::CharacterRunnerController()
    : stateMachine(std::make_unique<CharacterRunnerStateMachine>()) {}

CharacterRunnerController::~CharacterRunnerController() = default;

void CharacterRunnerController::SetDependencies(Ref<CharacterRunnerModel> model,
                                                Ref<RunnerObjectsController> objectsController,
                                                std::shared_ptr<CharacterRunnerProperties> properties,
                                                std::shared_ptr<RunnerCameraInputFilterSettings> inputFilterSettings,
                                                Ref<Runner::CharacterFactory> characterFactory,
                                                Ref<Vantrel::AudioListenerOperator> audioListenerOperator,
                                                const Callback<CharacterRunnerCollision>& onPlayerDeadAction) {
    runnerModel = std::move(model);
    runnerObjectsController = std::move(objectsController);
    characterProperties = std::move(properties);
    inputFilter = std::move(inputFilterSettings);
    CharacterFactory = std::move(characterFactory);
    AudioListenerOperator = std::move(audioListenerOperator);
    onPlayerDead = onPlayerDeadAction;

    // The model starts with the character's gravity and with physics on.
    runnerModel->Gravity = characterProperties->GetGravity();
    runnerModel->UsePhysics = true;
}

// Only notes the ids; a view already in place stays as it is.
void CharacterRunnerController::SetCharacterSkin(std::string characterId, std::string skinId) {
    CharacterId = std::move(characterId);
    CharacterSkinId = std::move(skinId);
}

void CharacterRunnerController::Init() {
    // Init may run again. The old driver is cut off from this controller first, so it can report
    // nothing more, and is then handed over for release at the end of the frame, since one of its
    // own callbacks may still be running.
    if (driver) {
        driver->OnCollision.Clear();
        driver->OnGroundLoseContact.Clear();
        ReleaseAtFrameEnd(std::move(driver));
    }
    driver = std::make_unique<CharacterRunnerDriver>(*characterProperties);
    driver->OnCollision.Add(this, &CharacterRunnerController::OnCollision);
    driver->OnGroundLoseContact.Add(this, &CharacterRunnerController::OnGroundLoseContact);

    // The states need their controller before the first of them is entered.
    stateMachine->Init(*this);
    EnterState(StateId::Idle);

    // Made once and kept through later calls of Init, so the objects controller never gets a
    // second one.
    if (!ProjectileSystemController) {
        const auto projectiles = std::make_shared<Runner::ProjectileSystemController>();
        ProjectileSystemController = projectiles;
        runnerObjectsController->Add(projectiles);
    }
}

void CharacterRunnerController::SetView(Ref<ICharacterRunnerActionsDelegate> view) {
    // Must come before the fields are overwritten, or the old view could no longer be released.
    ClearView();
    CharacterRunnerView = view;
    // Null for a view of another kind; ClearView and the projectile methods go by this.
    RunnerPowerAddOn = view.As<BaseCharacterWorldView>();
    AudioListenerOperator->SetAudioListener(view->GetAudioListener());
    // Sent last, so that listeners find the new view in place.
    runnerObjectsController->TriggerRunnerEvent<RunnerEvent::CharacterViewChanged>();
}

void CharacterRunnerController::ClearView() {
    // Views of the base character kind go back to the factory, any other is destroyed with its
    // scene object. Both references are then emptied, so a second call does nothing.
    if (RunnerPowerAddOn)
        CharacterFactory->ReleaseView(RunnerPowerAddOn);
    else if (CharacterRunnerView)
        Engine::Destroy(CharacterRunnerView->GetGameObject());
    CharacterRunnerView = nullptr;
    RunnerPowerAddOn = nullptr;
}

void CharacterRunnerController::OnRunStart() {
    EnterState(StateId::Intro);
}

void CharacterRunnerController::OnUpdate(float deltaTime) {
    if (!IsOnTrack())
        return;
    // A request from outside goes first: a state whose time is up would overwrite it.
    ApplyRequestedState();
    stateMachine->GetCurrentState().Update(deltaTime);
    // The state may have asked for a change during its update; applying it here lets the physics
    // of this same frame work with the new state.
    ApplyRequestedState();
    // With physics off the driver rests, but the view still follows the model.
    if (runnerModel->UsePhysics)
        driver->OnUpdate(*runnerModel, deltaTime);
    if (CharacterRunnerView)
        UpdateView(deltaTime);
}

void CharacterRunnerController::OnPause() {
    if (CharacterRunnerView)
        CharacterRunnerView->Pause(true);
}

void CharacterRunnerController::OnUnPause() {
    if (CharacterRunnerView)
        CharacterRunnerView->Pause(false);
}

void CharacterRunnerController::OnRevive() {
    // Clears the lane and the crash before the revive state is entered, so that it starts from the
    // middle. A view must be in place.
    ResetToCenterLane();
    CharacterRunnerView->ResetAllAnimatorTriggers();
    EnterState(StateId::Revive);
}

// Puts the character in the middle at once by zeroing the offset, where SteerToCenterLane keeps
// the offset and lets the lane switch use it up.
void CharacterRunnerController::ResetToCenterLane() {
    PathFollower& follower = runnerModel->PathFollower;
    follower.Lane = 0;
    follower.CurrentLane = 0;
    follower.TargetLane = 0;
    follower.LateralOffset = 0;
    follower.SwitchingLanes = true;
    runnerModel->IsBigCrash = false;
}

void CharacterRunnerController::SteerToCenterLane() {
    PathFollower& follower = runnerModel->PathFollower;
    // The starting lane is read from the side the character is on: an offset of 0.4 counts as the
    // right lane, -0.4 as the left, and 0 as the middle.
    follower.CurrentLane = follower.LateralOffset > 0 ? Lanes::Right : follower.LateralOffset < 0 ? Lanes::Left : 0;
    follower.TargetLane = 0;
    follower.SwitchingLanes = true;
}

void CharacterRunnerController::OnNoCrashMode(bool value) {
    runnerModel->NoCrashMode = value;
}

void CharacterRunnerController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument&) {
    // Events can arrive before Init has entered a first state.
    if (stateMachine->HasState())
        stateMachine->GetCurrentState().OnRunnerEvent(event);
}

void CharacterRunnerController::SetSwipeDirection(SwipeDirection swipeDirection, bool canQueue) {
    if (!IsOnTrack())
        return;
    // The swipe is translated for the present camera view before the state sees it.
    const SwipeDirection swipe = inputFilter->FilterInputForRunnerCamera(swipeDirection, runnerModel->SwipeView);
    stateMachine->GetCurrentState().OnSwipeDirection(swipe, canQueue);
}

void CharacterRunnerController::TakeOff() {
    if (runnerModel->State != StateId::Dead)
        stateMachine->GetCurrentState().TakeOff();
}

void CharacterRunnerController::OnStopSwipeInput() {
    // Refused when the character is dead, as is the return to running below, so neither can bring
    // it back to life.
    TryEnterState(StateId::NoInput);
}

void CharacterRunnerController::OnRestoreSwipeInput() {
    TryEnterState(StateId::Run);
}

void CharacterRunnerController::OnCollision(CharacterRunnerCollision& collision) {
    // The filters get the collision first and can alter it, as it is passed on by reference.
    CollisionFilters.Raise(collision);
    CharacterRunnerState& state = stateMachine->GetCurrentState();
    state.OnCollision(collision);
    // An unchanged State means the collision asked for nothing. This also ends the matter for a
    // character already dead, so the death is reported once and not for each further hit.
    if (runnerModel->State == state.StateId)
        return;
    ApplyRequestedState();
    if (runnerModel->State == StateId::Dead)
        onPlayerDead(collision);
}

void CharacterRunnerController::OnPushUpCollision(const PushUpParameters& parameters) {
    // The state must be entered before it is fetched by its type to receive the parameters. For a
    // dead character they are dropped; the two methods below work the same way.
    if (TryEnterState(StateId::GuidedJump))
        stateMachine->GetCurrentAs<CharacterRunnerStateGuidedJump>().StartGuidedJump(parameters);
}

void CharacterRunnerController::OnPushForcedLaneSwitchCollision(const ForceLaneSwitchParameters& parameters) {
    if (TryEnterState(StateId::ForcedLaneSwitch))
        stateMachine->GetCurrentAs<CharacterRunnerStateForcedLaneSwitch>().StartForcedLaneSwitch(parameters);
}

void CharacterRunnerController::OnSwingingRopeCollision(const SwingRopeParameters& parameters) {
    if (TryEnterState(StateId::SwingRope))
        stateMachine->GetCurrentAs<CharacterRunnerStateSwingRope>().StartSwingingRope(parameters);
}

void CharacterRunnerController::AddStatusEffect(std::shared_ptr<CharacterStatusEffect> effect) {
    runnerObjectsController->Add(std::move(effect));
}

bool CharacterRunnerController::IsStatusEffectActive(StatusEffectType effectType) const {
    return runnerObjectsController->IsStatusActive(effectType);
}

void CharacterRunnerController::OnSpeedBoost(bool activate) {
    const Ref<IBoostableView> vehicle = CharacterRunnerView.As<IBoostableView>();
    // A view that cannot be boosted leaves the speed alone.
    if (activate && vehicle) {
        isBoosted = true;
        runnerModel->UsePathSpeed = false;
        // Taken from the path's speed and not from the current one, so boosts do not pile up: at
        // 10 a second pad gives 14 again, not 19.6. The path speed is switched off so that this
        // value stands.
        runnerModel->RealSpeed = static_cast<float>(runnerModel->PathFollower.Speed) * BoostFactor;
    } else if (!activate && std::exchange(isBoosted, false)) {
        runnerModel->UsePathSpeed = true;
    }
    if (vehicle)
        vehicle->OnSpeedPadBoost(activate);
}

void CharacterRunnerController::PutProjectileInHand() {
    if (const auto vehicle = RunnerPowerAddOn.As<VehicleRunnerWorldView>())
        vehicle->PutProjectileInHand(
            {&*ProjectileSystemController, &Runner::ProjectileSystemController::SpawnProjectile});
}

void CharacterRunnerController::ShootProjectile(const Ref<Engine::SceneObject>& target, const Callback<>& onShoot,
                                                const Callback<>& onTargetHit) {
    const auto vehicle = RunnerPowerAddOn.As<VehicleRunnerWorldView>();
    // Without a target or a vehicle neither callback is called.
    if (!target || !vehicle)
        return;
    Runner::ProjectileSystemController* projectiles = &*ProjectileSystemController;
    // Captures copies, as the vehicle may call this after the method has returned. The shot is
    // announced before the projectile is sent off.
    const auto fire = [projectiles, target, onShoot, onTargetHit] {
        onShoot();
        projectiles->ShootProjectile(target, onTargetHit);
    };
    vehicle->Shoot({projectiles, &Runner::ProjectileSystemController::SpawnProjectile}, {projectiles, fire});
}

CharacterRunnerModel& CharacterRunnerController::GetModel() const {
    return *runnerModel;
}

bool CharacterRunnerController::IsOnTrack() const {
    // Until a first state and a block of the world are there, updates and swipes are ignored.
    return stateMachine->HasState() && runnerModel->PathFollower.WorldBlock;
}

void CharacterRunnerController::ApplyRequestedState() {
    // Runs twice in each update, often with nothing new, so ChangeState has to cope with the state
    // it is already in.
    stateMachine->ChangeState(runnerModel->State);
}

// Does not ask whether the character is dead, which is what lets Idle, Intro and Revive lead out
// of death. Requests that must not do so go through TryEnterState.
void CharacterRunnerController::EnterState(StateId stateId) {
    runnerModel->State = stateId;
    ApplyRequestedState();
}

bool CharacterRunnerController::TryEnterState(StateId stateId) {
    if (runnerModel->State == StateId::Dead)
        return false;
    EnterState(stateId);
    return true;
}

void CharacterRunnerController::OnGroundLoseContact() {
    stateMachine->GetCurrentState().OnGroundLoseContact();
}

void CharacterRunnerController::UpdateView(float deltaTime) {
    CharacterRunnerView->SetPlaySpeed(deltaTime);
    CharacterRunnerView->SetRunSpeed(runnerModel->RealSpeed);
    Engine::SceneObject& body = CharacterRunnerView->GetGameObject();
    // The model is the source of position and rotation; a change made to the view's object
    // directly is overwritten at the next update.
    body.SetPosition(runnerModel->Position);
    body.SetRotation(runnerModel->Rotation);
}

} // namespace Quenlo::Vantrel::Runner
