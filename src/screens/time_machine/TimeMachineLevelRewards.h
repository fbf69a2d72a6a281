#pragma once

#include <memory>

namespace Quenlo {
class IStateBase;
}

namespace Quenlo::Vantrel {

class Context;
struct TimeMachineLevelReward;

/// Gives the reward of a level that has just been paid for, so that no kill can lose it, and returns the screen on
/// which the player enjoys it: the opening of a box, or a run into the new era or along the new path.
std::shared_ptr<IStateBase> GiveLevelReward(Context& context, const TimeMachineLevelReward& reward);

} // namespace Quenlo::Vantrel
