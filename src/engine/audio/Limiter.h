#pragma once

#include <array>
#include <cstddef>
#include <span>

namespace Quenlo::Engine {

/// Turns what is too loud down, and begins to just before it comes. All that goes through comes out 2 ms late.
class Limiter {
public:
    /// Nothing passes it, except by a little between two samples, for which it stays clear of 1 dB below full scale.
    static constexpr float Ceiling = 0.85f;

    /// Left and right in turn.
    void Apply(std::span<float> samples);

private:
    static constexpr size_t Channels = 2;
    static constexpr size_t Delay = 88;

    float FollowPeak(float peak);

    /// What has yet to come out, and the gains of as many moments, whose average it gets. The oldest are at `place`.
    std::array<std::array<float, Channels>, Delay> held{};
    std::array<float, Delay> reductions{};
    size_t place = 0;
    double sumOfReductions = 0;
    float reduction = 0;
    size_t samplesToRelease = 0;
};

} // namespace Quenlo::Engine
