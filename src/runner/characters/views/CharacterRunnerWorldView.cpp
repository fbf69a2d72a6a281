/*
 * Turns the moves of a run into parameters of the rig's animator. Most moves just set a trigger,
 * while a few go through CutTo, which rebinds the animator first. The run speed drives both the
 * animator's pace and the footfalls timeline, and a countdown fed by SetPlaySpeed sets off blinks.
 * Splash steps travel the other way: Init binds the view to a timeline track, and OnSplashStep
 * raises the event for whoever has subscribed.
 */
#include "runner/characters/views/CharacterRunnerWorldView.h"

#include "core/random/Random.h"
#include "engine/timeline/Director.h"
#include "runner/characters/views/RunnerWorldAnimationIds.h"
#include "runner/characters/views/add_ons/CharacterAddOn.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/world/SpeedDifficulty.h"

namespace Quenlo::Vantrel::Runner {

namespace Ids = RunnerWorldAnimationIds;

namespace {

// Must match the track's name in the rig's timelines, since Init binds by it.
constexpr std::string_view SplashStepTrackName = "OnSplashStepTrack";
constexpr std::string_view FootfallsTimeline = "footfalls";
constexpr float ShortestBlinkInterval = 3;
constexpr float LongestBlinkInterval = 7;

} // namespace

void CharacterRunnerWorldView::Describe(FieldTable<CharacterRunnerWorldView>& table) {
    table.Field("idleBreakEnabled", &CharacterRunnerWorldView::IdleBreakEnabled);
    table.Field("fastestPace", &CharacterRunnerWorldView::FastestPace);
    // Exposes a private method by name; it has no caller among the moves here.
    table.Method("OnSplashStep", &CharacterRunnerWorldView::OnSplashStep);
}

void CharacterRunnerWorldView::Init() {
    if (const auto& timelines = CharacterRig->AnimatorStateDrivenTimelines)
        timelines->SetTrackBinding(SplashStepTrackName, this);
}

void CharacterRunnerWorldView::StartRun() {
    Trigger(Ids::StartRun);
    // The timer begins at 0, so with blinking enabled the first SetPlaySpeed would otherwise blink
    // at once.
    RestartIdleBreakTimer();
}

void CharacterRunnerWorldView::TurnLeft() {
    Trigger(Ids::SwitchLeft);
}

void CharacterRunnerWorldView::TurnRight() {
    Trigger(Ids::SwitchRight);
}

void CharacterRunnerWorldView::Jump() {
    Trigger(Ids::Jump);
}

void CharacterRunnerWorldView::Slide() {
    Trigger(Ids::Slide);
}

void CharacterRunnerWorldView::JumpSlideDown() {
    Trigger(Ids::JumpSlideDown);
}

void CharacterRunnerWorldView::Swing() {
    Trigger(Ids::Swing);
}

void CharacterRunnerWorldView::JumpSwing() {
    Trigger(Ids::JumpSwing);
}

void CharacterRunnerWorldView::BumpLeft() {
    Trigger(Ids::BumpLeft);
}

void CharacterRunnerWorldView::BumpRight() {
    Trigger(Ids::BumpRight);
}

void CharacterRunnerWorldView::Revive() {
    Trigger(Ids::Revive);
}

void CharacterRunnerWorldView::JetpackFly() {
    CutTo(Ids::JetpackFly);
}

void CharacterRunnerWorldView::JetpackFall() {
    CutTo(Ids::JetpackFall);
}

void CharacterRunnerWorldView::JetpackJump() {
    Trigger(Ids::JetpackJump);
}

void CharacterRunnerWorldView::JetpackSlide() {
    Trigger(Ids::JetpackSlide);
}

void CharacterRunnerWorldView::JetpackSwitchLeft() {
    Trigger(Ids::JetpackSwitchLeft);
}

void CharacterRunnerWorldView::JetpackSwitchRight() {
    Trigger(Ids::JetpackSwitchRight);
}

// Big and front crashes only set a trigger, so the animator keeps its current state until it takes
// it up. The others cut away from the move in progress, and any action without a case of its own
// counts as a small crash.
void CharacterRunnerWorldView::OnCrash(CollisionAction collisionAction) {
    switch (collisionAction) {
    case CollisionAction::BigCrash:
    case CollisionAction::FrontCrash:
        return Trigger(Ids::BigCrash);
    case CollisionAction::SplashCrash:
        return CutTo(Ids::SplashCrash);
    case CollisionAction::SideCrash:
        return CutTo(Ids::SideCrash);
    default:
        return CutTo(Ids::SmallCrash);
    }
}

void CharacterRunnerWorldView::SetIsTouchingGround(bool isTouchingGround) {
    GetCharacterAnimator().SetBool(Ids::IsTouchingGround, isTouchingGround);
}

void CharacterRunnerWorldView::SetForceRandomIndex(int forceRandomIndex) {
    GetCharacterAnimator().SetInteger(Ids::ForcedRandomInt, forceRandomIndex);
}

void CharacterRunnerWorldView::SetReverseView(bool reverse) {
    GetCharacterAnimator().SetBool(Ids::Reverse, reverse);
}

// Expects the time since the last call, not a speed. With 0.01 left and a delta of 0.016 the timer
// falls to -0.006, which blinks and draws a new wait between 3 and 7; the overshoot is dropped.
void CharacterRunnerWorldView::SetPlaySpeed(float deltaTime) {
    if (!IdleBreakEnabled)
        return;
    idleBreakTimer -= deltaTime;
    if (idleBreakTimer < 0) {
        Trigger(Ids::Blink);
        RestartIdleBreakTimer();
    }
}

void CharacterRunnerWorldView::SetRunSpeed(float runnerSpeed) {
    // A runner who stands still gets 0, which also halts the footfalls. Otherwise the pace runs
    // from 1 up to FastestPace: with 1.5 there and a share of 0.5 it is 1.25.
    const float pace = runnerSpeed > 0 ? std::lerp(1.f, FastestPace, SpeedDifficulty::GetShareOfRange(runnerSpeed)) : 0;
    GetCharacterAnimator().SetFloat(Ids::Pace, pace);
    // The footfalls take the same pace as the animation so that the two stay in step. A rig
    // without timelines, or without this one, still gets its animator pace.
    if (const auto& timelines = CharacterRig->AnimatorStateDrivenTimelines)
        if (const Ref<Engine::Director> footfalls = timelines->GetTimeline(FootfallsTimeline))
            if (footfalls->HasGraph())
                footfalls->SetSpeed(pace);
}

void CharacterRunnerWorldView::ResetAllAnimatorTriggers() {
    CharacterRig->ResetAllTriggers();
}

void CharacterRunnerWorldView::ResetAnimator() {
    GetCharacterAnimator().Rebind();
    // Evaluates the rebound animator without letting any time pass.
    GetCharacterAnimator().Advance(0);
}

void CharacterRunnerWorldView::Trigger(Engine::AnimatorId trigger) const {
    GetCharacterAnimator().SetTrigger(trigger);
}

void CharacterRunnerWorldView::CutTo(Engine::AnimatorId trigger) const {
    // Must come before the trigger, which the rebind would otherwise clear along with the waiting
    // ones.
    GetCharacterAnimator().Rebind();
    Trigger(trigger);
}

void CharacterRunnerWorldView::RestartIdleBreakTimer() {
    idleBreakTimer = Random::Shared().Range(ShortestBlinkInterval, LongestBlinkInterval);
}

void GorvoRunnerWorldView::Intro() {
    Trigger(Ids::Intro);
}

void GorvoRunnerWorldView::Run() {
    // Unlike StartRun, leaves the blink timer as it is.
    Trigger(Ids::StartRun);
}

void GorvoRunnerWorldView::ActivateGemForEra(int eraNumber) {
    AddOnPlayer->Get(CharacterAddOnsData::Type::Gems).Cast<GemsAddOn>()->ActivateGemForEra(eraNumber);
}

} // namespace Quenlo::Vantrel::Runner
