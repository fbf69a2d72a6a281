/*
 * Runs the idle behaviour of a character in the showcase from two countdowns. One draws a new
 * animation variant when it runs out, and the other starts either an idle break or a request to be
 * picked. Init fills both, and each is filled again with a random time when it has done its work.
 * While special animations are disabled, OnUpdate leaves both countdowns where they are.
 */
#include "runner/characters/views/screens/ScreenCharacterViews.h"

#include "core/random/Random.h"
#include "runner/characters/views/parts/CharacterRig.h"

namespace Quenlo::Vantrel::Runner {

namespace {

constexpr std::string_view CelebrateTimelineNames[] = {"Character-characterSelection-celebration1-TL",
                                                       "Character-characterSelection-celebration2-TL"};
constexpr int RandomAnimationsCount = 2;
constexpr float BreakIdleChance = 0.4f;

constexpr float ShortestVariantSeconds = 1;
constexpr float LongestVariantSeconds = 3;
constexpr float ShortestIdleSeconds = 5;
constexpr float LongestIdleSeconds = 10;

} // namespace

void CharacterSelectionWorldView::Init() {
    PickRandomAnimations();
    RandomizeIdleBreakTimer();
}

void CharacterSelectionWorldView::OnUpdate(float deltaTime) {
    if (!enableSpecialAnimations)
        return;
    animationRandomizeTimer -= deltaTime;
    idleBreakTimer -= deltaTime;
    if (animationRandomizeTimer < 0)
        PickRandomAnimations();
    if (idleBreakTimer >= 0)
        return;
    // A draw of 0.39 breaks the idle and one of 0.4 asks to be picked. Either way Perform refills
    // the timer, or this would fire again on the next update.
    if (Random::Shared().NextFloat() < BreakIdleChance)
        BreakIdle();
    else
        SelectMe();
}

// Restarts the countdown too, so a variant set from outside holds for 1 to 3 seconds of enabled
// updates.
void CharacterSelectionWorldView::SetRandomAnimations(int variant) {
    animationRandomizeTimer = Random::Shared().Range(ShortestVariantSeconds, LongestVariantSeconds);
    GetCharacterAnimator().SetInteger("Random", variant);
}

// Subscribes to both celebrations, since either may play, and skips a name that has no timeline.
// The rig's AnimatorStateDrivenTimelines must be set by then.
void CharacterSelectionWorldView::SubscribeToEndOfCelebrate(const Callback<>& callback) {
    for (const std::string_view name : CelebrateTimelineNames)
        if (const Ref<Engine::Director> timeline = CharacterRig->AnimatorStateDrivenTimelines->GetTimeline(name))
            timeline->OnStopped.Add(this, [callback](const Engine::Director&) { callback(); });
}

void CharacterSelectionWorldView::PickRandomAnimations() {
    SetRandomAnimations(Random::Shared().Next(RandomAnimationsCount));
}

void CharacterSelectionWorldView::Perform(Engine::AnimatorId trigger) {
    RandomizeIdleBreakTimer();
    GetCharacterAnimator().SetTrigger(trigger);
}

void CharacterSelectionWorldView::RandomizeIdleBreakTimer() {
    idleBreakTimer = Random::Shared().Range(ShortestIdleSeconds, LongestIdleSeconds);
}

} // namespace Quenlo::Vantrel::Runner
