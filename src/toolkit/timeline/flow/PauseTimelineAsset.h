#pragma once

#include "engine/timeline/tracks/ActionTrack.h"

namespace Quenlo::Timeline {

/// Pauses its director when playback enters it, until code plays the director again. It pauses it once more only after
/// playback has been through most of the clip.
class PauseTimelineAsset final : public Engine::ActionClip {
    QN_TYPE(PauseTimelineAsset, Engine::ActionClip);

    void WhenEntered(Engine::Director& director) override;
    void WhenLeft(float progress) override;

private:
    bool isStopped = false;
};

} // namespace Quenlo::Timeline
