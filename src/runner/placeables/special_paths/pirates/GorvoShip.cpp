/*
 * Steers Gorvo's ship along the sea route and switches the timelines of the ship and of Gorvo on
 * its deck. GorvoShipController is a state machine run from OnUpdate: hidden, one update of
 * waiting, sliding in, sailing, and turning away once the outro event arrives. Movement is written
 * in the space of the block that the ship hangs under, and FollowBlock changes that parent at the
 * end of an update. PlaceableGorvoShip tracks Gorvo's shot apart from the ship's state, so that he
 * can fire while the ship sails on.
 */
#include "runner/placeables/special_paths/pirates/GorvoShip.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "engine/animation/Animator.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/CharacterRunnerWorldView.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/world/RunnerRandom.h"
#include "runner/world/generator/WorldBlock.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;
namespace Directors = Timeline::TimelineDirectorExtensions;

namespace {

constexpr const char* GorvoCharacterId = "gorvo";
constexpr const char* GorvoSkinId = "gorvo_default";
constexpr std::string_view GorvoTrack = "Gorvo Animation";

constexpr float ShipLateralOffset = -6;
constexpr float ShipForwardOffset = 22;
constexpr float EntryLateralOffset = -20;
/// Of the entry, and of the exit.
constexpr float ManoeuvreSeconds = 4;
constexpr float ExitDegrees = -90;
constexpr float ExitSpeed = 14;

} // namespace

Ref<CharacterRunnerWorldView> PutGorvoOnDeck(const RunReferences& run, const Ref<SceneObject>& deck) {
    const auto gorvo = run.CharacterController->CharacterFactory->GetCharacterView<CharacterRunnerWorldView>(
        CharacterViewType::Runner, GorvoCharacterId, GorvoSkinId);
    gorvo->GetOwner().SetParent(deck);
    gorvo->GetOwner().SetLocalPose(Vector3(0), Quaternion(1, 0, 0, 0), Vector3(1));
    if (gorvo->LqShadow)
        gorvo->LqShadow->SetActive(false);
    return gorvo;
}

void PlaceableGorvoShipIntro::Describe(FieldTable<PlaceableGorvoShipIntro>& table) {
    table.Field("gorvoShipIntroAnimator", &PlaceableGorvoShipIntro::GorvoShipIntroAnimator).Required();
    table.Field("gorvoAnchor", &PlaceableGorvoShipIntro::GorvoAnchor).Required();
}

void PlaceableGorvoShip::Describe(FieldTable<PlaceableGorvoShip>& table) {
    using Self = PlaceableGorvoShip;
    table.Field("shipRightCannon", &Self::ShipRightCannon).Required();
    // Not required: GetTarget answers with null when the list is empty.
    table.Field("hitTargets", &Self::HitTargets);
    table.Field("gorvoHook", &Self::GorvoHook).Required();
    table.Field("gorvoShootTimeline", &Self::gorvoShootTimeline).Required();
    table.Field("gorvoSailTimeline", &Self::gorvoSailTimeline).Required();
    table.Field("gorvoImpactTimeline", &Self::gorvoImpactTimeline).Required();
    table.Field("shipSailTimeline", &Self::shipSailTimeline).Required();
    table.Field("shipImpactTimeline", &Self::shipImpactTimeline).Required();
}

// Clears both flags along with the timelines. If isShooting stayed set after a hit had cut a shot
// short, UpdateAnimations would take the shot as played out and start Gorvo's sailing over his
// impact.
void PlaceableGorvoShip::StopAll() {
    for (const Ref<Director>& timeline :
         {gorvoShootTimeline, gorvoSailTimeline, gorvoImpactTimeline, shipSailTimeline, shipImpactTimeline})
        timeline->Stop();
    animState = AnimState::None;
    isShooting = false;
}

void PlaceableGorvoShip::Sail() {
    StopAll();
    Directors::PlayFromStart(*gorvoSailTimeline);
    Directors::PlayFromStart(*shipSailTimeline);
    animState = AnimState::Sail;
}

// Touches only Gorvo's timelines and leaves animState alone, so the ship goes on sailing or
// showing a hit beneath him.
void PlaceableGorvoShip::Shoot() {
    gorvoImpactTimeline->Stop();
    gorvoSailTimeline->Stop();
    Directors::PlayFromStart(*gorvoShootTimeline);
    isShooting = true;
}

void PlaceableGorvoShip::OnImpact() {
    if (animState == AnimState::Impact)
        return;
    StopAll();
    Directors::PlayFromStart(*shipImpactTimeline);
    Directors::PlayFromStart(*gorvoImpactTimeline);
    // Set last, because StopAll puts the state back to None.
    animState = AnimState::Impact;
}

void PlaceableGorvoShip::UpdateAnimations() {
    // The ship's timeline alone decides how long a hit lasts. Sail also clears isShooting, so the
    // check below is then skipped.
    if (animState == AnimState::Impact && !shipImpactTimeline->IsPlaying())
        Sail();
    if (isShooting && !gorvoShootTimeline->IsPlaying()) {
        gorvoShootTimeline->Stop();
        Directors::PlayFromStart(*gorvoSailTimeline);
        isShooting = false;
    }
}

void PlaceableGorvoShip::AddGorvoToTimelines(const Ref<Animator>& gorvo) const {
    for (const Ref<Director>& timeline : {gorvoImpactTimeline, gorvoSailTimeline, gorvoShootTimeline})
        Directors::SetBinding(*timeline, GorvoTrack, gorvo);
}

Ref<GorvoShipController> GorvoShipController::Find(const Runner::RunnerObjectsController& run) {
    const auto ships = run.GetControllersOfType<GorvoShipController>();
    return ships.empty() ? nullptr : ships.front();
}

void GorvoShipController::OnEnter() {
    GetViewObject().SetActive(false);
    gorvoView = PutGorvoOnDeck(*this, view->GorvoHook);
    view->AddGorvoToTimelines(&gorvoView->GetCharacterAnimator());
    ListenToRun(&GorvoShipController::OnRunnerEvent);
}

void GorvoShipController::OnExit() {
    // The rig is pooled: a timeline that kept it would animate its next wearer.
    if (view)
        view->AddGorvoToTimelines(nullptr);
    CharacterController->CharacterFactory->ReleaseView(std::exchange(gorvoView, nullptr));
}

void GorvoShipController::OnUpdate(float deltaTime) {
    if (!RunnerModel->PathFollower.WorldBlock)
        return;
    switch (shipState) {
    case ShipState::Hidden:
        if (RunnerModel->PathFollower.WorldBlock->FlowState.CurrentSet == BlockType::SpecialIntro2)
            OnReachingPhase2();
        break;
    case ShipState::WaitBeforeEnter:
        // The update before set the ship's position and let FollowBlock hang it under the
        // character's block, so the local x that Appear writes is measured in that block.
        Appear();
        KeepPace(deltaTime);
        break;
    case ShipState::Enter:
        SlideIn(deltaTime);
        KeepPace(deltaTime);
        break;
    case ShipState::Sail:
        KeepPace(deltaTime);
        break;
    case ShipState::Exit:
        TurnAway(deltaTime);
        break;
    }
    view->UpdateAnimations();
    // Comes after the move, so that the step is taken in the old block's space before the ship
    // changes parent with its world pose kept.
    FollowBlock();
}

void GorvoShipController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument&) {
    if (event != RunnerEvent::SpecialPathOutro)
        return;
    // A finished entry leaves the timer above 1; without the reset the exit would end on its first
    // update.
    timer = 0;
    shipState = ShipState::Exit;
}

void GorvoShipController::OnReachingPhase2() {
    const PathPoint point = WorldPathUtils::GetPathPoint(RunnerModel->PathFollower);
    GetViewObject().SetPosition(point.Position + point.Direction * ShipForwardOffset + point.Right * ShipLateralOffset);
    shipState = ShipState::WaitBeforeEnter;
}

void GorvoShipController::Appear() {
    timer = 0;
    shipState = ShipState::Enter;
    GetViewObject().SetActive(true);
    view->Sail();
    // OnReachingPhase2 put the ship at its final sideways offset. A step of zero moves it out to
    // -20 before it is first seen.
    SlideIn(0);
}

// Changes x alone and leaves the way forward to KeepPace. One second in, the timer is 0.25 and x
// is -16.5, a quarter of the way from -20 to -6.
void GorvoShipController::SlideIn(float deltaTime) {
    timer += deltaTime / ManoeuvreSeconds;
    Vector3 position = GetViewObject().GetLocalPosition();
    position.x = Lerp(EntryLateralOffset, ShipLateralOffset, timer);
    GetViewObject().SetLocalPosition(position);
    if (timer > 1)
        shipState = ShipState::Sail;
}

// Adds the distance that the character covers in the frame, which holds the lead set in
// OnReachingPhase2.
void GorvoShipController::KeepPace(float deltaTime) const {
    SceneObject& ship = GetViewObject();
    ship.SetLocalPosition(ship.GetLocalPosition() + Axis::Forward * (RunnerModel->RealSpeed * deltaTime));
}

// Steers along an arc: the heading turns evenly with the timer, and each step follows it. After
// two of the four seconds the ship has turned by -45 degrees. KeepPace is not called in this
// state, so the ship goes at ExitSpeed whatever the character's speed.
void GorvoShipController::TurnAway(float deltaTime) {
    timer += deltaTime / ManoeuvreSeconds;
    const Quaternion heading = AngleAxis(timer * ExitDegrees, Axis::Up);
    SceneObject& ship = GetViewObject();
    ship.SetLocalPosition(ship.GetLocalPosition() + heading * Axis::Forward * (ExitSpeed * deltaTime));
    ship.SetLocalRotation(heading);
    if (timer > 1)
        Remove();
}

void GorvoShipController::FollowBlock() {
    if (WorldBlock == RunnerModel->PathFollower.WorldBlock)
        return;
    WorldBlock = RunnerModel->PathFollower.WorldBlock;
    GetViewObject().SetParent(WorldBlock->BlockRoot, Keep::WorldPose);
}

// The place is in world space and is taken at the moment of the shot; it does not follow the ship
// afterwards.
Vector3 GorvoShipController::OnProjectileInRange() {
    view->Shoot();
    return view->ShipRightCannon->GetPosition();
}

Ref<SceneObject> GorvoShipController::GetTarget() const {
    const auto& targets = view->HitTargets;
    return targets.empty() ? nullptr : targets[RunnerRandom::Next(static_cast<int>(targets.size()))];
}

} // namespace Quenlo::Vantrel::Runner
