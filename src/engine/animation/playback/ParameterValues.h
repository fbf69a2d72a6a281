#pragma once

#include "engine/animation/AnimatorController.h"

#include <span>

namespace Quenlo::Engine {

/// The parameters of one animator. Every kind is held as a float, which is exact for the integers that content uses.
class ParameterValues {
public:
    explicit ParameterValues(std::span<const AnimatorParameter> parameters);

    float Get(AnimatorId name) const;
    void Set(AnimatorId name, float value);
    void ClearTriggers();

    bool Allow(const AnimatorTransition& transition, int layer) const;
    bool HasTrigger(const AnimatorTransition& transition) const;
    /// The transition's triggers are gone for this layer at once, and for the others after `ClearUsedTriggers`.
    void UseTriggers(const AnimatorTransition& transition, int layer);
    void ClearUsedTriggers();

private:
    struct Entry {
        AnimatorId Name;
        bool IsTrigger = false;
        float Value = 0;
        std::optional<int> UsedByLayer;
    };

    const Entry* Find(AnimatorId name) const;
    Entry* Find(AnimatorId name);

    std::vector<Entry> entries;
};

} // namespace Quenlo::Engine
