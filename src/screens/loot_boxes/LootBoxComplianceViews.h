#pragma once

#include "screen_base/BaseStateViews.h"

namespace Quenlo::Engine {
class Camera;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class HudCurrency;
class LootBoxObject;
class LootBoxWorldViewConfig;
struct RewardContent;

class RewardAmountView final : public Engine::Component {
    QN_TYPE(RewardAmountView, Component);

    void SetAmount(int64_t amount);

    static void Describe(FieldTable<RewardAmountView>& table);

private:
    Ref<Engine::UiText> amountText;
};

/// Shows what a box holds before it is bought, for a store that asks for that. No store of ours does, so no screen
/// has this view or the next.
class LootBoxComplianceStateUiView final : public BaseStateUiView {
    QN_TYPE(LootBoxComplianceStateUiView, BaseStateUiView);

    Event<> OnCloseButtonPressed;
    Event<> OnPurchaseButtonPressed;

    void SetHardCurrencyAmount(int64_t amount);
    void UpdateHardCurrencyCost(int cost);
    /// Currencies and stickers take the upper two rows, resources the lower two.
    void PopulateTable(const RewardContent& contents);

    static void Describe(FieldTable<LootBoxComplianceStateUiView>& table);

private:
    void WhenEnabled() override;
    void WhenDisabled() override;

    void Close() { OnCloseButtonPressed.Raise(); }
    void Purchase() { OnPurchaseButtonPressed.Raise(); }

    Ref<ButtonComponent> closeButton;
    Ref<ButtonComponent> purchaseButton;
    Ref<HudCurrency> hardCurrency;
    Ref<Engine::UiText> costText;
    Ref<RewardAmountView> hardCurrencyTemplate;
    Ref<RewardAmountView> softCurrencyTemplate;
    Ref<RewardAmountView> stickersTemplate;
    Ref<RewardAmountView> keysTemplate;
    /// One for each of the six resources.
    std::vector<Ref<RewardAmountView>> resourceTemplates;
    /// Four, from the top.
    std::vector<Ref<Engine::SceneObject>> rows;
};

/// The open box behind that table.
class LootBoxComplianceStateWorldView final : public BaseStateWorldView {
    QN_TYPE(LootBoxComplianceStateWorldView, BaseStateWorldView);

    void SetCamera(const Ref<Engine::Camera>& camera);
    void InstantiateLootBox(const LootBoxWorldViewConfig& config);
    /// These two do nothing without a box.
    void PlayOpenAnim();
    void DestroyBox();

    static void Describe(FieldTable<LootBoxComplianceStateWorldView>& table);

private:
    void Update() override;

    Ref<Engine::SceneObject> boxContainer;
    Ref<LootBoxObject> currentBox;
};

} // namespace Quenlo::Vantrel
