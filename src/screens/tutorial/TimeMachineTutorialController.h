#pragma once

#include "screen_base/hints/TutorialHandData.h"

namespace Quenlo::Vantrel {

class Context;

/// The lesson of the first upgrade, with which the initial tutorial ends.
class TimeMachineTutorialController final : public Trackable {
public:
    TimeMachineTutorialController(Context& context, TutorialHandData upgradeButtonTutorialHandData);

    void PlayUpgradeClickAnimation();
    void OnUpgradeButtonClicked();
    /// Saves the step, unless it is done already.
    void CompleteTimeMachineTutorial();

private:
    Context& context;
    TutorialHandData upgradeButtonTutorialHandData;
    bool isUpgradeHintShown = false;
};

} // namespace Quenlo::Vantrel
