/*
 * Turns a tutorial step into an analytics record with its time, status, number and id, and posts
 * it.
 */
#include "screens/tutorial/TutorialSteps.h"

#include "engine/scene/Time.h"

#include <algorithm>
#include <array>

namespace Quenlo::Vantrel {
namespace {

int64_t GetMillisecondsSinceLaunch() {
    constexpr double MillisecondsPerSecond = 1000;
    // The cast drops the fraction: 1.2345 seconds gives 1234.
    return static_cast<int64_t>(Engine::Time::GetRealtimeSinceStartup() * MillisecondsPerSecond);
}

template <class Record, class StepId>
void PostNumberedById(StepId step, StepStatusEnum status) {
    // Ids count from 0 and numbers from 1, so reordering an enum changes the numbers posted.
    PostEvent(Record{GetMillisecondsSinceLaunch(), status, static_cast<int64_t>(step) + 1, step});
}

} // namespace

void PostTutorialStep(BoxStepId step, StepStatusEnum status) {
    PostNumberedById<TutorialsBox>(step, status);
}

void PostTutorialStep(TimeMachineStepId step, StepStatusEnum status) {
    PostNumberedById<TutorialsTimeMachine>(step, status);
}

void PostTutorialStep(CharacterSelectionStepId step, StepStatusEnum status) {
    PostNumberedById<TutorialsCharacterSelection>(step, status);
}

void PostRunTutorialStep(int number, StepStatusEnum status) {
    using enum RunStepId;
    constexpr std::array Steps = {GoButton, Up, Down, Right, Left, JumpUp, JumpRight, Left};
    // Only the id is clamped: number 9 takes the eighth entry, Left, while the record still
    // carries 9. Number 0 would take GoButton.
    const RunStepId step = Steps[std::clamp<int>(number, 1, Steps.size()) - 1];
    PostEvent(TutorialsRun{GetMillisecondsSinceLaunch(), status, number, step});
}

} // namespace Quenlo::Vantrel
