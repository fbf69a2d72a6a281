/*
 * Plays a timeline cut scene on entry to the special path and adapts the run to it. Both actors
 * are fetched ahead of time and kept inactive; the entry event puts the character in its prepared
 * body, binds the actors to the timeline and starts the volcano's own controller. After that the
 * view's events lead: they make the controller attach the camera, move the character ahead and
 * give control back. The end of the sequence and the controller's exit share one cleanup, which
 * therefore has to cope with running twice.
 */
#include "runner/placeables/special_paths/volcano/VolcanoIntro.h"

#include "engine/animation/Animator.h"
#include "engine/camera_rig/Shot.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/CharacterRunnerWorldView.h"
#include "runner/characters/views/parts/CharacterParts.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/placeables/special_paths/SpecialPathController.h"
#include "runner/placeables/special_paths/volcano/SpecialPathVolcanoController.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/generator/WorldBlock.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;
namespace Directors = Timeline::TimelineDirectorExtensions;

namespace {

// `SetBindings` addresses the timeline's tracks by these names, so a track renamed in the timeline
// has to be renamed here too.
constexpr std::string_view CharacterAnimationTrack = "Character Animation Track";
constexpr std::string_view GorvoAnimationTrack = "Gorvo Animation Track";
constexpr std::string_view GorvoActivationTrack = "Gorvo Activation Track";
constexpr std::string_view GorvoPositionTrack = "Gorvo Position Track";

constexpr Vector3 CameraPositionOffset{0, 2.4f, -5.5f};
constexpr Vector3 CameraRotationOffset{11.459f, 0, 0};
constexpr float GorvoScale = 1.2f;

/// The sequence is staged for this speed, whatever the path's.
constexpr float SequenceSpeed = 12;
constexpr float TeleportOffset = 80;

} // namespace

void SpecialPathVolcanoIntroView::Describe(FieldTable<SpecialPathVolcanoIntroView>& table) {
    using Self = SpecialPathVolcanoIntroView;
    // The methods below dereference the director and the hook without a check, and `StartSequence`
    // does the same with the volcano, so these fields have to be filled in.
    table.Field("volcano", &Self::Volcano).Required();
    table.Field("characterAudioEmitter", &Self::CharacterAudioEmitter).Required();
    table.Field("sequenceDirector", &Self::sequenceDirector).Required();
    table.Field("introCamera", &Self::introCamera).Required();
    table.Field("gorvoPositionHook", &Self::gorvoPositionHook).Required();
    // These names belong to the private handlers and differ from the events they raise:
    // `OnCharacterTeleport` raises `OnTeleportCharacter`, and `OnTimelineEnd` raises
    // `OnSequenceEnd`.
    table.Method("OnCameraAnimationStart", &Self::OnCameraAnimationStart);
    table.Method("OnCharacterTeleport", &Self::OnCharacterTeleport);
    table.Method("OnTimelineEnd", &Self::OnTimelineEnd);
}

void SpecialPathVolcanoIntroView::PlaySequence() const {
    Directors::PlayFromStart(*sequenceDirector);
}

void SpecialPathVolcanoIntroView::StopSequence() const {
    sequenceDirector->Stop();
}

void SpecialPathVolcanoIntroView::SetupGorvo(SceneObject& gorvo) const {
    gorvo.SetParent(gorvoPositionHook);
    // Set after the parent, so that 1.2 is the final local scale whatever the change of parent did
    // to it.
    gorvo.SetLocalScale(Vector3(GorvoScale));
}

// Gorvo's object fills two tracks, for activation and for position. `StartSequence` activates the
// character's body but not his, so his appearance is left to the activation track.
void SpecialPathVolcanoIntroView::SetBindings(const Ref<Animator>& character, const Ref<Animator>& gorvo,
                                              const Ref<SceneObject>& gorvoObject) const {
    Directors::SetBinding(*sequenceDirector, CharacterAnimationTrack, character);
    Directors::SetBinding(*sequenceDirector, GorvoAnimationTrack, gorvo);
    Directors::SetBinding(*sequenceDirector, GorvoActivationTrack, gorvoObject);
    Directors::SetBinding(*sequenceDirector, GorvoPositionTrack, gorvoObject);
}

void SpecialPathVolcanoIntroView::SetupCamera(SceneObject& character) const {
    SceneObject& camera = introCamera->GetOwner();
    camera.SetParent(character);
    camera.SetLocalPosition(CameraPositionOffset);
    camera.SetEulerAngles(CameraRotationOffset);
    // Raised last, when the shot already hangs in its place, so that it does not go live from its
    // old one.
    introCamera->Priority = CutSceneCameraPriority;
}

void SpecialPathVolcanoIntroView::RestoreCamera() const {
    // When a run is given up, the body that carries the camera may have gone first.
    if (!introCamera)
        return;
    introCamera->Priority = 0;
    // Back under the view, the shot no longer depends on the life of the character's body. Keeping
    // the world pose stops it from jumping as the parent changes.
    introCamera->GetOwner().SetParent(GetOwner(), Keep::WorldPose);
}

void SpecialPathVolcanoIntroController::OnEnter() {
    ListenToRun(&SpecialPathVolcanoIntroController::OnRunnerEvent);

    // The body is made now but stays inactive until `StartSequence`, so the character can change
    // into it at the moment of entry.
    characterRunnerWorldView = MakeCharacterView(*this, CharacterViewType::ReverseRunner);
    characterRunnerWorldView->CharacterRig->CharacterArmatureComponent->GetCharacterHead()->AssignCharacterAudioSwitch(
        view->CharacterAudioEmitter);
    characterRunnerWorldView->GetOwner().SetActive(false);

    gorvoRunnerWorldView = CharacterController->CharacterFactory->GetCharacterView<GorvoRunnerWorldView>(
        CharacterViewType::Runner, "gorvo", "gorvo_default");
    gorvoRunnerWorldView->LqShadow->SetActive(false);
    gorvoRunnerWorldView->GetOwner().SetActive(false);
}

void SpecialPathVolcanoIntroController::OnUpdate(float deltaTime) {
    // `ReleaseAssets` empties this reference, while updates may still arrive after the sequence
    // has ended.
    if (gorvoRunnerWorldView)
        gorvoRunnerWorldView->SetPlaySpeed(deltaTime);
}

void SpecialPathVolcanoIntroController::OnExit() {
    ReleaseAssets();
}

void SpecialPathVolcanoIntroController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument&) {
    // The flag limits the sequence to one run, so a repeated entry event does nothing. Both bodies
    // are needed too, as `StartSequence` dereferences them unchecked.
    if (event == RunnerEvent::SpecialPathEnter && !didEnterSpecialPath && characterRunnerWorldView &&
        gorvoRunnerWorldView)
        StartSequence();
}

void SpecialPathVolcanoIntroController::StartSequence() {
    didEnterSpecialPath = true;
    using Self = SpecialPathVolcanoIntroController;
    // The listeners are attached before `PlaySequence`, so that an event raised at the very start
    // of the timeline is not missed.
    Listen(view, &View::OnCameraAnimationStarted, &Self::OnCameraAnimationStart);
    Listen(view, &View::OnTeleportCharacter, &Self::OnTeleportCharacter);
    Listen(view, &View::OnSequenceEnd, &Self::OnIntroEnd);

    // From this switch on the prepared body is the one the character wears, which is why
    // `ReleaseAssets` no longer hands it back.
    characterRunnerWorldView->GetOwner().SetActive(true);
    SwitchCharacterView(*this, characterRunnerWorldView);
    view->SetupGorvo(gorvoRunnerWorldView->GetOwner());
    view->SetBindings(characterRunnerWorldView->GetCharacterAnimator(), gorvoRunnerWorldView->GetCharacterAnimator(),
                      gorvoRunnerWorldView->GetOwner());

    // The path's own speed is turned off before 12 is set as the real one. `OnIntroEnd` undoes
    // this together with the block on swipes, so a change to one place needs its match in the
    // other.
    RunnerModel->UsePathSpeed = false;
    RunnerModel->RealSpeed = SequenceSpeed;
    CharacterController->OnStopSwipeInput();
    view->PlaySequence();

    const auto volcano = std::make_shared<SpecialPathVolcanoController>();
    // Added to the run before it is set up: `SetupVolcano` already reads the world generator and
    // the runner model, and nothing here hands them over.
    RunnerObjectsController->Add(volcano);
    volcano->SetupVolcano(*view->Volcano);
}

void SpecialPathVolcanoIntroController::OnCameraAnimationStart() {
    view->SetupCamera(characterRunnerWorldView->GetOwner());
}

void SpecialPathVolcanoIntroController::OnTeleportCharacter() {
    // Holds from the jump until `OnIntroEnd` clears it.
    WorldBlock->DontDisableObstacles = true;
    // Of the point 80 units on, only the direction is used. The position moves in a straight line
    // along it: with a direction of (0, 0, 1), z grows by 80 and x and y stay. On a bend this
    // would differ from the place the path itself reaches.
    const PathPoint reached = WorldPathUtils::AdvanceForward(RunnerModel->PathFollower, TeleportOffset);
    RunnerModel->Position += reached.Direction * TeleportOffset;
    // This choice outlasts the sequence, as `OnIntroEnd` lowers the cut scene's shot but picks no
    // other camera.
    CameraController->ChangeCamera(RunnerCameraType::Front);
}

void SpecialPathVolcanoIntroController::OnIntroEnd() {
    RunnerModel->UsePathSpeed = true;
    // The speed goes from 12 to the path's in one step: with a path speed of 15, it is 15 right
    // after this line.
    RunnerModel->RealSpeed = static_cast<float>(RunnerModel->PathFollower.Speed);
    CharacterController->OnRestoreSwipeInput();
    WorldBlock->DontDisableObstacles = false;
    ReleaseAssets();
}

void SpecialPathVolcanoIntroController::ReleaseAssets() {
    // The rigs are pooled: a timeline that kept them would animate their next wearers.
    if (view) {
        // Stopped before the bindings are cleared, so that the timeline does not play on with
        // empty tracks.
        view->StopSequence();
        view->SetBindings(nullptr, nullptr, nullptr);
        view->RestoreCamera();
    }
    CharacterFactory& factory = *CharacterController->CharacterFactory;
    // The exchange empties the member before the release, so a second call, on exit after the end
    // of the sequence, cannot hand the same view back again.
    factory.ReleaseView(std::exchange(gorvoRunnerWorldView, nullptr));
    // Until the path is entered the body is a spare and goes back to the factory. Afterwards the
    // character is wearing it, and releasing it would take it away in the middle of the run.
    if (!didEnterSpecialPath)
        factory.ReleaseView(characterRunnerWorldView);
}

} // namespace Quenlo::Vantrel::Runner
