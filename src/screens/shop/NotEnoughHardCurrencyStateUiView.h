#pragma once

#include "screen_base/BaseStateViews.h"
#include "screens/shop/ShopCells.h"

namespace Quenlo::Engine {
class Sprite;
class UiImage;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// Says how much hard currency is missing and offers a pack, or else a way to the shop. No screen uses it: the shop
/// shows a shortage in place.
class NotEnoughHardCurrencyStateUiView final : public PopupStateUiView {
    QN_TYPE(NotEnoughHardCurrencyStateUiView, PopupStateUiView);

    Event<bool> OnInternetAvailabilityChanged;
    /// The offer's button, while no pack is shown.
    Event<> OnOfflinePurchaseButtonClicked;
    Event<const ShopPack&> OnOnlinePurchaseButtonClicked;
    Event<> OnBackgroundClicked;

    void OnCreate(int64_t missing, const Callback<>& everyFrame);
    void RegisterEvents();
    void UnRegisterEvents();
    void SetOfflineOffer();
    void SetOnlineOffer(const std::shared_ptr<Engine::Sprite>& image, std::string_view amount, std::string_view price);
    void SetShownPack(const ShopPack& pack) { shownPack = pack; }
    void ShowPopup(bool shown);

    static void Describe(FieldTable<NotEnoughHardCurrencyStateUiView>& table);

private:
    void Update() override;
    void ShowOffer(bool isOnline);
    void ClickOffer();
    void ClickBackground() { OnBackgroundClicked.Raise(); }

    Ref<Engine::SceneObject> popup;
    Ref<Engine::UiText> neededText;
    Ref<Engine::UiText> amountText;
    Ref<Engine::UiImage> offerImage;
    Ref<Engine::SceneObject> offlineOfferImage;
    Ref<Engine::SceneObject> onlineOffer;
    Ref<ButtonComponent> onlineOfferButton;
    Ref<ButtonComponent> backgroundButton;
    std::optional<ShopPack> shownPack;
    Callback<> onUpdate;
    bool internetConnection = false;
};

} // namespace Quenlo::Vantrel
