#pragma once

#include "core/events/Event.h"
#include "screens/rewards/deliverables/RewardDeliverable.h"

#include <string>

namespace Quenlo::Vantrel {

class ButtonComponent;

/// A part that can show a new skin. The screen supplies the character that wears it.
class SkinShowingDeliverable : public RewardDeliverable {
    QN_TYPE(SkinShowingDeliverable, RewardDeliverable);

    /// With the skin's id and the place for the character, which the part's own timeline reveals.
    Event<std::string, Ref<Engine::SceneObject>> OnSkinUnlocked;
    Event<> OnNewSkinShownEnded;

    static void Describe(FieldTable<SkinShowingDeliverable>& table);

protected:
    void ShowSkin(const std::string& skinId, const Callback<>& next);

private:
    Ref<Engine::SceneObject> characterParentTransform;
    Ref<Engine::Director> skinUnlockedTimeline;
};

/// A skin that was given as it is. With the try button, that button is the only way on.
class SkinRewardDeliverable final : public SkinShowingDeliverable {
    QN_TYPE(SkinRewardDeliverable, SkinShowingDeliverable);

    Event<std::string> OnTrySkinButtonPressed;

    void Initialise(std::string skin, bool withTryButton);
    void PlayShowFromLootBoxTimeline(const Callback<>& shown) override;

    static void Describe(FieldTable<SkinRewardDeliverable>& table);

private:
    bool ForceStateChange() override;
    void OfferToTry();

    Ref<ButtonComponent> trySkinButton;
    Ref<Engine::Director> showTrySkinButtonTimeline;
    Ref<Engine::SceneObject> tapHint;

    std::string skinId;
    bool showTryButton = false;
};

} // namespace Quenlo::Vantrel
