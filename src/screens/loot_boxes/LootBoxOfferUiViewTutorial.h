#pragma once

#include "screens/loot_boxes/KeyedLootBoxOfferUiView.h"
#include "screens/loot_boxes/LootBoxCells.h"

namespace Quenlo::Engine {
class UiText;
}

namespace Quenlo::Vantrel {

/// The player's first box. Its key comes after a short wait, and then the hand is called to the open button.
class LootBoxOfferUiViewTutorial final : public KeyedLootBoxOfferUiView {
    QN_TYPE(LootBoxOfferUiViewTutorial, KeyedLootBoxOfferUiView);

    /// `onKeyReceived` hears that the key has reached the header.
    void SetData(const TutorialLootBoxCellData& cellData, DateTime keyUnlockTime, const Callback<>& onKeyReceived);

    static void Describe(FieldTable<LootBoxOfferUiViewTutorial>& table);

private:
    void WhenCreated() override;
    void Update() override;

    void ShowKeyInHeader();
    void CallHand();

    Ref<Engine::UiText> boxCounterText;
    Ref<Engine::SceneObject> handAnchor;

    TutorialLootBoxCellData data;
    bool isKeyTimerSequence = false;
    /// In seconds; positive while the hand is about to be called.
    float handDelay = 0;
};

} // namespace Quenlo::Vantrel
