#pragma once

#include "wiring/VtAdManager.h"

namespace Quenlo::Vantrel {

class IContext;

/// Answers the ad policy's questions from the running game.
class AdConditions final : public IAdConditions {
public:
    explicit AdConditions(const IContext& context) : context(context) {}

    bool HasBanners() const override;
    bool HasInterstitials() const override;
    bool IsPreferenceCollectionReady() const override;
    bool IsTimeMachineUpgraded() const override;
    bool IsTutorialSkinWaitingToBeEquipped() const override;

private:
    const IContext& context;
};

} // namespace Quenlo::Vantrel
