#include "cook/sound/Harmony.h"

#include <algorithm>
#include <array>

namespace Quenlo::Cook {
namespace {

constexpr int Classes = 12;

/// Notes ring on, and what is struck in tune should also stay so for as long as it is noticed.
constexpr double StepsBefore = 1;
constexpr double StepsAhead = 2.5;

using Durations = std::array<double, Classes>;

/// For how long each pitch class sounds between two times.
Durations Measure(std::span<const Note> notes, double from, double to) {
    Durations durations{};
    for (const Note& note : notes)
        durations[note.Key % Classes] +=
            std::max(0.0, std::min(to, note.Start + note.Length) - std::max(from, note.Start));
    return durations;
}

} // namespace

std::vector<int> FindHarmony(std::span<const Note> notes, double bars, int stepCount) {
    /// Rarer notes only pass through the scale.
    constexpr double RareShare = 0.02;
    const double step = bars / stepCount;
    const Durations whole = Measure(notes, 0, bars);
    double total = 0;
    for (const double duration : whole)
        total += duration;

    std::vector<int> harmony;
    for (int index = 0; index < stepCount; ++index) {
        const Durations now = Measure(notes, (index - StepsBefore) * step, (index + StepsAhead) * step);
        int inTune = 0;
        for (int pitch = 0; pitch < Classes; ++pitch) {
            const bool clashes = now[(pitch + 1) % Classes] > 0 || now[(pitch + Classes - 1) % Classes] > 0;
            inTune |= int(whole[pitch] > RareShare * total && !clashes) << pitch;
        }
        const auto longest = std::ranges::max_element(now) - now.begin();
        harmony.push_back(inTune != 0 ? inTune : 1 << longest);
    }
    return harmony;
}

} // namespace Quenlo::Cook
