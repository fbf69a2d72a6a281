#pragma once

#include "model/config/settings/TrackMeasures.h"

#include <algorithm>

namespace Quenlo::Vantrel::Runner {

/// One of the fixed steps by which a run speeds up. The default is the slowest, free to rise.
class SpeedDifficulty {
public:
    /// In units per second. Stages and the per-speed rules are keyed by these values.
    static constexpr auto Speeds = TrackMeasures::Speeds;

    SpeedDifficulty() = default;

    /// A speed that is no step counts as the slowest. A locked one never changes.
    explicit SpeedDifficulty(int speed, bool isLocked = false) : lockSpeed(isLocked) {
        if (const auto found = std::ranges::find(Speeds, speed); found != Speeds.end())
            speedStep = static_cast<int>(found - Speeds.begin());
    }

    /// 0 at the slowest step and 1 at the fastest. It goes on beyond them.
    static constexpr float GetShareOfRange(float speed) {
        return (speed - Speeds.front()) / (Speeds.back() - Speeds.front());
    }

    int GetStep() const { return speedStep; }
    int GetValue() const { return Speeds[speedStep]; }

    /// Stops at the slowest and at the fastest step.
    void Increase(int steps) {
        if (!lockSpeed)
            speedStep = std::clamp(speedStep + steps, 0, static_cast<int>(Speeds.size()) - 1);
    }

    /// The lock is not compared.
    bool operator==(const SpeedDifficulty& other) const { return speedStep == other.speedStep; }

private:
    int speedStep = 0;
    bool lockSpeed = false;
};

} // namespace Quenlo::Vantrel::Runner
