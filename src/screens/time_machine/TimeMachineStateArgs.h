#pragma once

#include <memory>

namespace Quenlo {
class IStateBase;
}

namespace Quenlo::Vantrel {

class Context;

/// Decides where closing the time machine leads.
struct TimeMachineStateArgs {
    enum class Opener { Hub, LootBoxReward, RouletteRewardSequence };

    Opener PreviousState = Opener::Hub;
    /// Only read when the opener is the box-opening screen.
    bool ShouldGoBackToLootBoxes = false;
};

/// What a screen presents to go to the time machine.
std::shared_ptr<IStateBase> MakeTimeMachineState(Context& context, TimeMachineStateArgs args = {});

} // namespace Quenlo::Vantrel
