#pragma once

#include "screens/shop/ShopCells.h"
#include "toolkit/widgets/ScrollerViews.h"

namespace Quenlo {
class BaseLocalizer;
}

namespace Quenlo::Engine {
class Director;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class ButtonComponent;

/// A cell that comes and goes with an animation.
class ShopOfferBaseCellView : public ScrollerCellView {
    QN_TYPE(ShopOfferBaseCellView, ScrollerCellView);

    virtual void PlayInTransition() {}
    virtual void PlayOutTransition() {}
};

/// One pack with its goods and price, alone or in a row. Given a row without offers, it shows that row's words.
class ShopOfferCellView final : public ShopOfferBaseCellView {
    QN_TYPE(ShopOfferCellView, ShopOfferBaseCellView);

    int GetScrollerViewType() const override;
    void SetData(const std::shared_ptr<ScrollerCellData>& data) override;
    void PlayInTransition() override;
    void PlayOutTransition() override;
    bool IsShowing(const ShopPack& pack) const;
    /// Or in its place, that the player owns the pack already.
    void ShowPrice();
    /// Draws the player's eye to it.
    void SuggestPack();
    /// When it has been paid in hard currency, which no dialog confirms.
    void ThankForPurchase();

    static void Describe(FieldTable<ShopOfferCellView>& table);

private:
    void WhenCreated() override;
    void Click();
    /// Whether a tap pays. Nothing asks before gems are spent, so a double tap is one purchase, and a price that is out
    /// of sight scrolls up first.
    bool TakeGemTap();
    const ShopOfferCellData* GetOffer() const;
    std::string DescribeGoods(const ShopOfferCellData& offer) const;

    Ref<Engine::UiText> priceText;
    Ref<Engine::UiText> offerText;
    /// The backend's id of the currency that the cell has a picture of: of that alone, the amount is enough.
    std::string picturedCurrency;
    Ref<BaseLocalizer> words;
    Ref<ButtonComponent> offerButton;
    Ref<Engine::Director> transitionIn;
    Ref<Engine::Director> transitionOut;
    Ref<Engine::Director> suggestionTimeline;
    Ref<Engine::Director> thanksTimeline;
    bool isNoInternetCell = false;
    std::optional<double> lastTapTime;
};

/// Holds the views of up to three offers, which it borrows for as long as it shows their row.
class ShopOfferRowCellView final : public ShopOfferBaseCellView {
    QN_TYPE(ShopOfferRowCellView, ShopOfferBaseCellView);

    int GetScrollerViewType() const override { return static_cast<int>(ShopCellScrollerTypes::Row); }
    void SetData(const std::shared_ptr<ScrollerCellData>& data) override;
    void PlayInTransition() override;
    void PlayOutTransition() override;
};

/// A section's heading, with a button when there is something to explain.
class ShopSeparatorCellView final : public ScrollerCellView {
    QN_TYPE(ShopSeparatorCellView, ScrollerCellView);

    int GetScrollerViewType() const override { return static_cast<int>(ShopCellScrollerTypes::Separator); }
    void SetData(const std::shared_ptr<ScrollerCellData>& data) override;

    static void Describe(FieldTable<ShopSeparatorCellView>& table);

private:
    void WhenCreated() override;
    void Explain();

    Ref<ButtonComponent> probabilitiesButton;
    Ref<Engine::SceneObject> imageFlip;
    Ref<BaseLocalizer> localizer;
};

} // namespace Quenlo::Vantrel
