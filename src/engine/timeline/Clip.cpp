/*
 * Moves a graph's copy of a clip to the playhead's time and rejects clips whose times or
 * extrapolation could not be played.
 */
#include "engine/timeline/Clip.h"

#include "core/errors/Exceptions.h"

#include <algorithm>
#include <cmath>

namespace Quenlo::Engine {
namespace {

/// Authored times are sums, so clips that are meant to end together may differ by rounding.
constexpr double EndTolerance = 1e-6;

} // namespace

void Clip::Describe(FieldTable<Clip>& table) {
    table.Field("name", &Clip::Name);
    table.Field("startTime", &Clip::Start);
    table.Field("clipDuration", &Clip::Duration);
    table.Field("holdsBefore", &Clip::HoldsBefore);
    table.Field("after", &Clip::After);
    table.Check(&Clip::Validate);
}

void Clip::MoveTo(double time, bool isLastFrame) {
    // The end is exclusive except on the last frame, where a clip that runs up to the timeline's
    // end would otherwise go inactive.
    isActive = time >= activeFrom && time < activeUntil + (isLastFrame ? EndTolerance : 0);
    const double elapsed = time - Start;
    // Strictly greater, so that after exactly one duration the clip shows its end and not its
    // start. With `Start` 2 and `Duration` 3, time 5 gives 3 and time 9 gives 7 mod 3 = 1.
    const bool isLooping = isActive && After == Extrapolation::Loop && elapsed > Duration;
    if (isLooping)
        localTime = std::fmod(elapsed, Duration);
    else
        localTime = time >= GetEnd() ? Duration : std::max(elapsed, 0.0);
}

void Clip::Validate() const {
    // `GetProgress` and the loop in `MoveTo` divide by the duration.
    if (Start < 0 || Duration <= 0)
        throw ArgumentException("a clip must start at 0 or later and last longer than 0");
    if ((HoldsBefore || After != Extrapolation::None) && !CanExtrapolate())
        throw ArgumentException("a " + GetType().Name + " cannot be held or looped");
}

} // namespace Quenlo::Engine
