#pragma once

#include "engine/camera_rig/Shot.h"

namespace Quenlo::Engine {

/// Eases from shot to shot. A change may interrupt a blend: the shots on their way out go on filming, so the view never
/// jumps or falls behind a moving subject. One that is disabled or destroyed meanwhile holds its last view.
class ShotBlender {
public:
    /// Makes the shot live unless it already is. The first shot is cut to.
    void Show(Shot& shot, const ShotBlend& defaultBlend);
    void Clear() { takes.clear(); }
    /// Absent when no shot is live.
    std::optional<ShotView> Film(float seconds);

    /// During a blend, the one coming in.
    Ref<Shot> GetLiveShot() const { return takes.empty() ? nullptr : takes.back().Source; }
    bool IsBlending() const { return takes.size() > 1; }

private:
    struct Take {
        Ref<Shot> Source;
        ShotBlend Entrance;
        float Elapsed = 0;
        float Turn = 0;
        ShotView View;

        bool IsFullyIn() const { return Elapsed >= Entrance.Seconds; }
        float GetWeight() const { return Ease(Entrance.Easing, Elapsed / Entrance.Seconds); }
    };

    void DropCoveredTakes();

    /// Each fades in over all before it.
    std::vector<Take> takes;
};

} // namespace Quenlo::Engine
