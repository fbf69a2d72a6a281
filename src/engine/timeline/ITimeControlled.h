#pragma once

#include "engine/timeline/TimelineFrame.h"

namespace Quenlo::Engine {

/// A component with a clock of its own that a control track can take over: a director or a particle system.
/// It answers for whatever lies below its object.
class ITimeControlled {
public:
    /// Starts from the beginning, and from now on moves only through `Follow`.
    virtual void BeginControl() = 0;
    /// Shows the state `seconds` after the beginning. Unless `leader` is a seek, that is `leader.DeltaTime` later than
    /// the last call.
    virtual void Follow(double seconds, const TimelineFrame& leader) = 0;
    /// Stops, and goes back to its own clock.
    virtual void EndControl() = 0;

protected:
    ~ITimeControlled() = default;
};

} // namespace Quenlo::Engine
