#pragma once

#include <array>
#include <cstdint>

namespace Quenlo::Cook {

/// How strongly up to four joints pull on a vertex: strongest first, adding up to 1.
struct JointWeights {
    static constexpr int Slots = 4;

    std::array<std::uint8_t, Slots> Joints{};
    std::array<float, Slots> Weights{1, 0, 0, 0};

    static JointWeights Rigid(int joint);

    /// Keeps the four strongest joints of the mixture.
    static JointWeights Mix(const JointWeights& from, const JointWeights& to, float amount);

    int GetStrongest() const { return Joints[0]; }

    bool operator==(const JointWeights&) const = default;
};

} // namespace Quenlo::Cook
