#pragma once

#include "screens/loot_boxes/KeyCountdown.h"
#include "screens/loot_boxes/LootBoxOfferUiView.h"

namespace Quenlo::Vantrel {

class ButtonComponent;

/// An offer that a key opens. It has a key counter of its own for the wait, which flies to the header's as that ends.
class KeyedLootBoxOfferUiView : public LootBoxOfferUiView {
    QN_TYPE(KeyedLootBoxOfferUiView, LootBoxOfferUiView);

    static void Describe(FieldTable<KeyedLootBoxOfferUiView>& table);

protected:
    /// An empty callback is ignored, and none is added twice.
    void ListenForKey(const Callback<>& onKeyReceived);
    void AimKeyAt(const Ref<Engine::SceneObject>& headerCounter);
    /// To the counter that it was aimed at, while the open button comes up.
    void PlayKeyToHeaderAnimation();
    bool IsKeyFlying() const { return static_cast<bool>(flyingKeyHome); }
    /// For every frame of the flight.
    void LandKeyOnArrival();

    Ref<ButtonComponent> openButton;
    Ref<HudCurrency> keysCurrency;
    Ref<Engine::Director> openButtonShowTimeline;
    Ref<Engine::Director> keyToHeaderTimeline;
    KeyCountdown countdown;

private:
    Ref<HudCurrency> header;
    /// The key counter's parent, for as long as it is flying.
    Ref<Engine::SceneObject> flyingKeyHome;
};

} // namespace Quenlo::Vantrel
