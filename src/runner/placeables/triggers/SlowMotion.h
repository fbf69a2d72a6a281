#pragma once

#include "model/config/levels/Placeable.h"

namespace Quenlo::Vantrel::Runner {

/// Times are in real seconds.
class SlowMoTriggerData : public PlaceableData {
    QN_TYPE(SlowMoTriggerData, PlaceableData);

    float TimeScale = 0.3f;
    /// Of the way into slow motion, and of the way out.
    float BendingTime = 0.25f;
    /// From the crossing to the start of the way out.
    float Duration = 1;

    static void Describe(FieldTable<SlowMoTriggerData>& table);
};

enum class SlowMoState { Inactive, Bend, Slowmo, Out, Done };

/// Bends the run's time into slow motion and back, once. It waits out a pause.
class SlowMotion {
public:
    void Start() { state = SlowMoState::Bend; }
    /// Returns the state that it has just reached, if any.
    std::optional<SlowMoState> Update(const SlowMoTriggerData& timing, float deltaTime);
    /// Never leaves the run slow, nor ends a pause.
    void Abort();

    SlowMoState GetState() const { return state; }

private:
    bool IsUnderWay() const { return state != SlowMoState::Inactive && state != SlowMoState::Done; }
    /// Returns whether it has arrived.
    bool BendTime(float from, float to, float seconds) const;

    SlowMoState state = SlowMoState::Inactive;
    float timeElapsed = 0;
};

} // namespace Quenlo::Vantrel::Runner
