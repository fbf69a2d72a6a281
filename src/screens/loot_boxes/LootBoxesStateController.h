#pragma once

#include "model/logic/screen_models/LootBoxesStateModel.h"
#include "screen_base/StateController.h"
#include "screens/loot_boxes/LootBoxesStateUiView.h"

namespace Quenlo::Vantrel {

class UserContext;
struct LootBoxRewardStateArgs;
enum class BoxTypeEnum;
enum class CurrencyType;

/// Where boxes are paid for: the running box with a key or a video, the premium and the epic one with hard currency.
/// The contents are drawn and stored in the frame of the payment; the box-opening screen credits them.
class LootBoxesStateController final : public StateController<LootBoxesStateUiView> {
public:
    explicit LootBoxesStateController(Context& context);

private:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override;
    bool RedrawOffers() override;
    void OnBannerAdClick(const std::string&) override {}

    UserContext& GetPlayer() const;
    int64_t GetBalance(CurrencyType currency) const;
    bool HasOpenedFirstBox() const;
    void StopListening();

    void RefreshData();
    /// What changes during a transition shows when that is over.
    void RefreshWhenSettled();
    void DisplayKeysIfNeeded();
    void OnKeyReceived();
    void OnKeysChanged();
    void OnVideoAvailabilityChanged(Orvane::VideoAdAvailabilityStatus status);
    void OnWatchVideoShow(bool showsVideo);

    void HandleOfferClicked(const std::shared_ptr<const LootBoxCatalogEntry>& entry, int price);
    void HandleRunningBoxClicked();
    void OfferVideo();
    void OnVideoClipCompletion(Orvane::VideoAdStatus status);
    void OpenRunningBox(bool throughVideo);
    void BuyBox(BoxTypeEnum type, int price);
    void OnOpenLootBox(LootBoxRewardStateArgs box);

    void OnCloseButtonClick();
    void OnProbabilitiesButtonClick();

    std::shared_ptr<LootBoxesTutorialController> tutorialController;
    const LootBoxesStateModel model;
    std::shared_ptr<const LootBoxCatalogEntry> clickedEntry;
    Orvane::VideoAdAvailabilityStatus videoStatus = Orvane::VideoAdAvailabilityStatus::Unavailable;
    bool isInitialized = false;
};

} // namespace Quenlo::Vantrel
