/*
 * Records heel and toe positions frame by frame, then adds up how far the planted end of the foot
 * moves along z and divides by the number of landings.
 */
#include "support/FootWatch.h"

namespace Quenlo::Vantrel::Runner {

void FootWatch::Look() {
    // From the ankle.
    constexpr Vector3 Heel{0, -0.08f, -0.05f};
    constexpr Vector3 Toe{0, -0.08f, 0.12f};
    way.push_back({foot->TransformPoint(Heel), foot->TransformPoint(Toe)});
}

float FootWatch::GetSlidePerStep() const {
    /// How near to its lowest point a foot counts as planted.
    constexpr float Contact = 0.03f;
    float lowest = std::numeric_limits<float>::max();
    for (const Sole& sole : way)
        lowest = std::min({lowest, sole.Heel.y, sole.Toe.y});

    float slide = 0;
    int steps = 0;
    // Starts as planted, so a foot already down is not counted as a landing; the run must contain
    // at least one later landing to divide by.
    bool wasPlanted = true;
    for (size_t frame = 1; frame < way.size(); ++frame) {
        const auto end = way[frame].Heel.y < way[frame].Toe.y ? &Sole::Heel : &Sole::Toe;
        // With a lowest point of 0.01, an end below 0.04 is planted.
        const bool isPlanted = (way[frame].*end).y < lowest + Contact;
        steps += isPlanted && !wasPlanted;
        wasPlanted = isPlanted;
        slide += isPlanted ? (way[frame].*end).z - (way[frame - 1].*end).z : 0;
    }
    return slide / static_cast<float>(steps);
}

} // namespace Quenlo::Vantrel::Runner
