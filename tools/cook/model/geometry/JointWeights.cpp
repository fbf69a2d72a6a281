/*
 * Blends the joint weights of two vertices by pooling their pulls per joint, keeping the strongest
 * and scaling those back to a sum of 1.
 */
#include "cook/model/geometry/JointWeights.h"

#include <algorithm>

namespace Quenlo::Cook {

JointWeights JointWeights::Rigid(int joint) {
    return {.Joints = {static_cast<std::uint8_t>(joint)}};
}

JointWeights JointWeights::Mix(const JointWeights& from, const JointWeights& to, float amount) {
    if (amount <= 0 || from == to)
        return from;
    if (amount >= 1)
        return to;

    struct Pull {
        std::uint8_t Joint = 0;
        float Weight = 0;
    };
    std::array<Pull, 2 * Slots> pulls;
    const auto add = [&](const JointWeights& source, float share) {
        for (int slot = 0; slot < Slots && source.Weights[slot] > 0; ++slot) {
            // Two sources need at most the eight pulls there are, so the search finds a match or a
            // free one.
            Pull& pull = *std::ranges::find_if(
                pulls, [&](const Pull& other) { return other.Weight == 0 || other.Joint == source.Joints[slot]; });
            pull = {source.Joints[slot], pull.Weight + source.Weights[slot] * share};
        }
    };
    add(from, 1 - amount);
    add(to, amount);
    // Ties go to the lower joint, which keeps the result repeatable.
    std::ranges::sort(pulls, [](const Pull& a, const Pull& b) {
        return a.Weight != b.Weight ? a.Weight > b.Weight : a.Joint < b.Joint;
    });

    float total = 0;
    // If the four that are kept add up to 0.8, a pull of 0.4 becomes 0.5.
    for (int slot = 0; slot < Slots; ++slot)
        total += pulls[slot].Weight;
    JointWeights mixed;
    for (int slot = 0; slot < Slots; ++slot) {
        mixed.Joints[slot] = pulls[slot].Joint;
        mixed.Weights[slot] = pulls[slot].Weight / total;
    }
    return mixed;
}

} // namespace Quenlo::Cook
