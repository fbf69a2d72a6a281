#pragma once

#include "cook/sound/EffectDescription.h"

namespace Quenlo::Cook {

/// A two-pole state-variable filter, which stays stable however fast its cutoff moves.
class Filter {
public:
    Filter(FilterKind kind, float resonance) : kind(kind), damping(1 / resonance) {}

    float Next(float input, double cutoffHertz);

private:
    FilterKind kind;
    double damping;
    double bandState = 0;
    double lowState = 0;
};

} // namespace Quenlo::Cook
