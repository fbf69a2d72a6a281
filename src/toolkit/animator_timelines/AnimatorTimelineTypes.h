#pragma once

namespace Quenlo::Vantrel {

/// Also registers the simple timelines, which animator states drive.
void RegisterAnimatorTimelineTypes();

} // namespace Quenlo::Vantrel
