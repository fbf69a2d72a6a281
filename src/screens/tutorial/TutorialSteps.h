#pragma once

#include "analytics/TutorialEvents.h"

// Reports the steps of the tutorials, stamped with the time since the launch.
namespace Quenlo::Vantrel {

/// In these three tutorials a step's number is the place of its id.
void PostTutorialStep(BoxStepId step, StepStatusEnum status);
void PostTutorialStep(TimeMachineStepId step, StepStatusEnum status);
void PostTutorialStep(CharacterSelectionStepId step, StepStatusEnum status);
/// Step 1 is the Go button and 2 to 8 are the moves. A later one carries the id of the last.
void PostRunTutorialStep(int number, StepStatusEnum status);

/// The status of a step that the player has just done.
constexpr StepStatusEnum GetCompletionStatus(bool wasHintShown) {
    return wasHintShown ? StepStatusEnum::Complete : StepStatusEnum::Precomplete;
}

} // namespace Quenlo::Vantrel
