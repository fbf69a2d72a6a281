#include "toolkit/timeline/flow/PauseTimelineAsset.h"

#include "engine/timeline/Director.h"

namespace Quenlo::Timeline {
namespace {

constexpr float RearmingProgress = 0.9f;

} // namespace

void PauseTimelineAsset::WhenEntered(Engine::Director& director) {
    if (isStopped)
        return;
    director.Pause();
    // Only now: the pause itself leaves the clip, and must not rearm it when a long frame has landed near its end.
    isStopped = true;
}

void PauseTimelineAsset::WhenLeft(float progress) {
    if (progress >= RearmingProgress)
        isStopped = false;
}

} // namespace Quenlo::Timeline
