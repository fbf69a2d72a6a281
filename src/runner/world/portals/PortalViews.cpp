/*
 * Portal and gate components for the track. The trigger reports the character's arrival as a
 * PortalTriggered event, which EraSwitchController answers. The two views drive timelines: the era
 * unlock needs its bindings set before it is played, and the path gate is put into its shut pose
 * by Reset and opened by Play.
 */
#include "runner/world/portals/PortalViews.h"

#include "engine/animation/Animator.h"
#include "runner/placeables/triggers/PlaceableTrigger.h"
#include "runner/world/RunnerObjectsController.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;
namespace Directors = Timeline::TimelineDirectorExtensions;

namespace {

// Bindings are looked up by these names, so they must match the track names in the timeline.
constexpr std::string_view CharacterAnimationTrack = "Character Animation Track";
constexpr std::string_view GorvoAnimationTrack = "Gorvo Animation Track";
/// The moment of its timeline, in seconds, at which a gate waits to be opened.
constexpr double ShutGateTime = 0.2;

} // namespace

void PortalTrigger::Describe(FieldTable<PortalTrigger>& table) {
    table.Field("triggerType", &PortalTrigger::triggerType);
}

void PortalTrigger::WhenTriggerEntered(BoxCollider& other) {
    const Ref<RunnerObjectsController> registry = RunnerObjectsController::GetInstance();
    // The exchange stands last on purpose: another collider, or a missing registry, does not use
    // up the trigger. Once a runner has set the flag, further entries report nothing.
    if (!registry || !IsRunner(other) || std::exchange(activated, true))
        return;
    EraTriggerData data;
    data.TriggerType = triggerType;
    registry->TriggerRunnerEvent<RunnerEvent::PortalTriggered>(data);
}

void EraUnlockPortalView::Describe(FieldTable<EraUnlockPortalView>& table) {
    table.Field("eraUnlockDirector", &EraUnlockPortalView::eraUnlockDirector).Required();
    table.Field("roadProxy", &EraUnlockPortalView::roadProxy).Required();
    table.Method("DisableEnvironment", &EraUnlockPortalView::DisableEnvironment);
}

void EraUnlockPortalView::SetTimelineBindings(const Ref<Animator>& characterAnimator,
                                              const Ref<Animator>& gorvoAnimator, const Ref<SceneObject>& road) {
    roadTransform = road;
    // The base is captured at binding time, so the road should be in its resting place by then. A
    // null road is allowed, and LateUpdate then skips it.
    if (road)
        roadTransformBasePosition = road->GetLocalPosition();
    Directors::SetBinding(*eraUnlockDirector, CharacterAnimationTrack, characterAnimator);
    Directors::SetBinding(*eraUnlockDirector, GorvoAnimationTrack, gorvoAnimator);
}

void EraUnlockPortalView::Play() const {
    Directors::PlayFromStart(*eraUnlockDirector);
}

bool EraUnlockPortalView::IsPlaying() const {
    return eraUnlockDirector->IsPlaying();
}

void EraUnlockPortalView::LateUpdate() {
    // The offset is added to the fixed base and not to the current position, so it does not build
    // up: base z 10 and proxy z 3 give 13 on every frame.
    if (roadTransform)
        roadTransform->SetLocalPosition(roadTransformBasePosition + roadProxy->GetLocalPosition());
}

void SpecialPathUnlockView::Describe(FieldTable<SpecialPathUnlockView>& table) {
    table.Field("pathUnlockDirector", &SpecialPathUnlockView::pathUnlockDirector).Required();
}

void SpecialPathUnlockView::Reset() const {
    Directors::StopAndReset(*pathUnlockDirector);
    pathUnlockDirector->SetInitialTime(ShutGateTime);
    // Evaluate applies the pose at the new time without starting playback, so the gate is seen
    // shut while it waits.
    pathUnlockDirector->Evaluate();
}

void SpecialPathUnlockView::Play() const {
    pathUnlockDirector->Play();
}

} // namespace Quenlo::Vantrel::Runner
