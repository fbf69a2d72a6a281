/*
 * Declares the single call that registers the timeline library's types.
 */
#pragma once

namespace Quenlo::Timeline {

void RegisterTimelineLibraryTypes();

} // namespace Quenlo::Timeline
