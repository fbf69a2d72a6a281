#pragma once

#include "screen_base/BaseStateViews.h"
#include "screens/loot_boxes/KeyCountdown.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel {

class ShopScrollerUiView;

/// The shop's list under the counters of hard currency and keys. It also watches the connection.
class ShopStateUiView final : public BaseStateUiView {
    QN_TYPE(ShopStateUiView, BaseStateUiView);

    Ref<ShopScrollerUiView> List;
    Event<bool> OnInternetAvailabilityChanged;
    Event<> OnCloseButtonClicked;

    void RegisterButtons();
    void UnregisterButtons();
    // What was bought and waits to be collected is shown beside the balance.

    void UpdateHardCurrency(int64_t amount, int64_t waiting);
    /// Without keys, the counter shows the time until the free one.
    void SetKeysText(int64_t keys, int64_t waiting, DateTime freeKeyTime);
    void DisplayKeysCurrency(bool shown);
    void PlayNotEnoughCurrencyTimeline();
    /// For a player who has bought enough, but not collected it.
    void PlayCollectFirstTimeline();
    void HideNotes();

    static void Describe(FieldTable<ShopStateUiView>& table);

private:
    void WhenCreated() override;
    void Update() override;
    void UpdateKeyTimer();
    /// Both notes share one place.
    void PlayNote(Engine::Director& timeline);
    void Close();

    Ref<ButtonComponent> closeButton;
    Ref<HudCurrency> hardCurrencyCounter;
    Ref<HudCurrency> keysCounter;
    Ref<Engine::Director> keyReceivedTimeline;
    /// In seconds.
    double playTimelineBeforeKeyReceivedTime = 0;
    Ref<Engine::Director> notEnoughCurrencyTimeline;
    Ref<Engine::Director> collectFirstTimeline;
    KeyCountdown keyCountdown{StringFormatter::ToClockStringFormat};
    bool internetConnection = false;
};

} // namespace Quenlo::Vantrel
