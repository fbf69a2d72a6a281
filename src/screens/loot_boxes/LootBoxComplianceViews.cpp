/*
 * Shows a box's contents as a table of amounts, with the box itself in a separate world view.
 * PopulateTable collects pairs of template and amount, and LayOut copies each template into one of
 * two rows. Button clicks are passed on as events while the view is enabled. The world view
 * creates the box, opens it, and looks it up again in its container on every Update.
 */
#include "screens/loot_boxes/LootBoxComplianceViews.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/text/UiText.h"
#include "model/logic/rewards/RewardContent.h"
#include "screens/rewards/BoxViewConfigs.h"
#include "screens/rewards/LootBoxObject.h"
#include "toolkit/widgets/HudCurrency.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/text/StringFormatter.h"
#include "toolkit/widgets/text/TextSprite.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

// Holds the template, not a copy; the copy is made in LayOut once the number of entries is known.
struct TableEntry {
    Ref<RewardAmountView> Template;
    int64_t Amount = 0;
};

/// Three fit in a row, but four look better as two and two.
void LayOut(const std::vector<TableEntry>& entries, const Ref<SceneObject>& upperRow,
            const Ref<SceneObject>& lowerRow) {
    // Four entries split as 0, 1 above and 2, 3 below. Five split as three and two, and up to
    // three leave the lower row empty.
    const size_t inUpperRow = entries.size() == 4 ? 2 : 3;
    for (size_t index = 0; index < entries.size(); ++index)
        Instantiate(entries[index].Template, index < inUpperRow ? upperRow : lowerRow)
            ->SetAmount(entries[index].Amount);
}

} // namespace

void RewardAmountView::Describe(FieldTable<RewardAmountView>& table) {
    table.Field("amountText", &RewardAmountView::amountText).Required();
}

void RewardAmountView::SetAmount(int64_t amount) {
    amountText->SetText(std::to_string(amount));
}

void LootBoxComplianceStateUiView::Describe(FieldTable<LootBoxComplianceStateUiView>& table) {
    using View = LootBoxComplianceStateUiView;
    table.Field("closeButton", &View::closeButton).Required();
    table.Field("purchaseButton", &View::purchaseButton).Required();
    table.Field("hardCurrency", &View::hardCurrency).Required();
    table.Field("costText", &View::costText).Required();
    table.Field("hardCurrencyTemplate", &View::hardCurrencyTemplate).Required();
    table.Field("softCurrencyTemplate", &View::softCurrencyTemplate).Required();
    table.Field("stickersTemplate", &View::stickersTemplate).Required();
    table.Field("keysTemplate", &View::keysTemplate).Required();
    table.Field("resourceTemplates", &View::resourceTemplates).Required();
    table.Field("rows", &View::rows).Required();
}

void LootBoxComplianceStateUiView::WhenEnabled() {
    BaseStateUiView::WhenEnabled();
    closeButton->AddClickedListener({this, &LootBoxComplianceStateUiView::Close});
    purchaseButton->AddClickedListener({this, &LootBoxComplianceStateUiView::Purchase});
}

void LootBoxComplianceStateUiView::WhenDisabled() {
    BaseStateUiView::WhenDisabled();
    // No handle is kept from WhenEnabled, so removal names the same object and method again.
    closeButton->RemoveClickedListener({this, &LootBoxComplianceStateUiView::Close});
    purchaseButton->RemoveClickedListener({this, &LootBoxComplianceStateUiView::Purchase});
}

void LootBoxComplianceStateUiView::SetHardCurrencyAmount(int64_t amount) {
    hardCurrency->SetCurrency(amount);
}

void LootBoxComplianceStateUiView::UpdateHardCurrencyCost(int cost) {
    // The gem icon is text too, so icon and price fit in one label.
    const std::string gem = TextSprite::GetText(TextSprite::Icon::HardCurrency);
    costText->SetText(StringFormatter::GetLocalizedCurrencyValue(gem, cost));
}

void LootBoxComplianceStateUiView::PopulateTable(const RewardContent& contents) {
    std::vector<TableEntry> entries;
    const auto add = [&entries](const Ref<RewardAmountView>& view, int64_t amount) {
        // An amount of zero takes no place in the row, so the entries after it move up. The order
        // of the calls below is the order on screen.
        if (amount > 0)
            entries.push_back({view, amount});
    };
    add(hardCurrencyTemplate, contents.GetAmount(CurrencyType::HardCurrency));
    add(keysTemplate, contents.GetAmount(CurrencyType::Keys));
    add(softCurrencyTemplate, contents.GetAmount(CurrencyType::GoldBars));
    // Stickers have no amount of their own; the number of ids is shown, so a repeated id counts
    // each time.
    add(stickersTemplate, std::ssize(contents.StickerIds));
    // The lambda keeps a reference to this vector, which is emptied here for reuse. Without that,
    // the currencies would show up again among the resources.
    LayOut(std::exchange(entries, {}), rows.at(0), rows.at(1));

    using enum CurrencyType;
    size_t index = 0;
    // The index advances even for a resource with no amount, so each one keeps its own template.
    // With only the first and fourth present, templates 0 and 3 are used, side by side in the
    // third row. Fewer than six templates make at() throw.
    for (const CurrencyType resource : {TimeMachineResource1, TimeMachineResource2, TimeMachineResource3,
                                        TimeMachineResource4, TimeMachineResource5, TimeMachineResource6})
        add(resourceTemplates.at(index++), contents.GetAmount(resource));
    LayOut(entries, rows.at(2), rows.at(3));
}

void LootBoxComplianceStateWorldView::Describe(FieldTable<LootBoxComplianceStateWorldView>& table) {
    table.Field("boxContainer", &LootBoxComplianceStateWorldView::boxContainer).Required();
}

void LootBoxComplianceStateWorldView::SetCamera(const Ref<Camera>& camera) {
    Canvas->SetCamera(camera);
}

void LootBoxComplianceStateWorldView::InstantiateLootBox(const LootBoxWorldViewConfig& config) {
    // Has to be set before PlayOpenAnim, which does nothing without a box.
    currentBox = Instantiate(config.LootBoxWorldViewObject, boxContainer);
    PlayOpenAnim();
    currentBox->BoxRaysAnimator->GetOwner().SetActive(true);
}

void LootBoxComplianceStateWorldView::PlayOpenAnim() {
    if (currentBox)
        currentBox->RigAnimator->Play("lootboxes-lootBoxes-open");
}

void LootBoxComplianceStateWorldView::DestroyBox() {
    // Destroys the whole object that carries the component, not just the component.
    if (currentBox)
        Destroy(Ref<SceneObject>(currentBox->GetOwner()));
}

void LootBoxComplianceStateWorldView::Update() {
    // The first child decides which box is current; an empty container leaves the reference as it
    // was.
    if (boxContainer->GetChildCount() > 0)
        currentBox = boxContainer->GetChild(0)->GetComponentInChildren<LootBoxObject>();
}

} // namespace Quenlo::Vantrel
