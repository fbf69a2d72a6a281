/*
 * Builds the rows of the settings list and the views that show them. The list makes a data object
 * for each row, tagged with its type, and a view of the same type later takes it through SetData.
 * Views are reused, so what a player changes is written back to the row's data as well as shown.
 * Taps run the callback held in that data.
 */
#include "screens/settings/SettingsScrollerUiView.h"

#include "shell/localization/BaseLocalizer.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/buttons/ButtonLooks.h"

namespace Quenlo::Vantrel {
namespace {

constexpr int LineHeight = 160;
constexpr int QualityHeight = 250;

// The type given here must be the one that the matching view returns from GetScrollerViewType, and
// Row the struct that this view casts to.
template <class Row>
std::shared_ptr<Row> MakeRow(SettingsScrollerUiView::RowType type, int height) {
    auto row = std::make_shared<Row>();
    row->ScrollerType = type;
    row->CellSize = height;
    return row;
}

} // namespace

void SettingsScrollerUiView::AddButtonCell(Callback<> action, std::string key) {
    const auto row = MakeRow<SettingsButtonCellData>(Button, LineHeight);
    row->ButtonAction = std::move(action);
    row->LocalizationKey = std::move(key);
    AddCellData(row);
}

void SettingsScrollerUiView::AddToggleCell(Callback<> action, std::string key, bool isOn) {
    const auto row = MakeRow<SettingsToggleCellData>(Toggle, LineHeight);
    row->ToggleClicked = std::move(action);
    row->LocalizationKey = std::move(key);
    row->IsEnabled = isOn;
    AddCellData(row);
}

void SettingsScrollerUiView::AddQualityCell(Callback<QualityType> action, QualityType current) {
    const auto row = MakeRow<SettingsQualityCellData>(Quality, QualityHeight);
    row->ButtonAction = std::move(action);
    row->Quality = current;
    AddCellData(row);
}

void SettingsLabelledCellView::Describe(FieldTable<SettingsLabelledCellView>& table) {
    table.Field("clickButton", &SettingsLabelledCellView::clickButton).Required();
    table.Field("buttonTextLocalizer", &SettingsLabelledCellView::buttonTextLocalizer).Required();
    table.Field("signs", &SettingsLabelledCellView::signs).Required();
}

void SettingsLabelledCellView::WhenCreated() {
    ScrollerCellView::WhenCreated();
    // Click is virtual, so this one listener reaches the version of the derived row.
    clickButton->AddClickedListener({this, &SettingsLabelledCellView::Click});
}

void SettingsLabelledCellView::ShowLabel(const std::string& key) {
    // Drops the part up to the first dot: "settings.music" gives "music". Without a dot, find
    // returns npos, and adding 1 wraps to 0, which keeps the whole key.
    GetOwner().Name = key.substr(key.find('.') + 1);
    buttonTextLocalizer->Localize(key);
    for (int index = 0; index < signs->GetChildCount(); ++index) {
        const Ref<Engine::SceneObject> sign = signs->GetChild(index);
        // Compared with the full key, not the shortened name, so a key without a sign of its own
        // hides them all.
        sign->SetActive(sign->Name == key);
    }
}

void SettingsButtonCellView::SetData(const std::shared_ptr<ScrollerCellData>& data) {
    ScrollerCellView::SetData(data);
    // Data of another kind makes the cast null, and the label then stays as it was.
    if (const auto row = std::dynamic_pointer_cast<SettingsButtonCellData>(Data))
        ShowLabel(row->LocalizationKey);
}

void SettingsButtonCellView::Click() {
    if (const auto row = std::dynamic_pointer_cast<SettingsButtonCellData>(Data))
        row->ButtonAction();
}

void SettingsToggleCellView::Describe(FieldTable<SettingsToggleCellView>& table) {
    table.Field("enabledToggleGraphic", &SettingsToggleCellView::enabledToggleGraphic);
    table.Field("disabledToggleGraphic", &SettingsToggleCellView::disabledToggleGraphic);
}

void SettingsToggleCellView::SetData(const std::shared_ptr<ScrollerCellData>& data) {
    ScrollerCellView::SetData(data);
    if (const auto row = std::dynamic_pointer_cast<SettingsToggleCellData>(Data)) {
        ShowLabel(row->LocalizationKey);
        ShowToggleState(row->IsEnabled);
    }
}

void SettingsToggleCellView::Click() {
    if (const auto row = std::dynamic_pointer_cast<SettingsToggleCellData>(Data)) {
        row->IsEnabled = !row->IsEnabled;
        ShowToggleState(row->IsEnabled);
        // The callback carries no value. Its receiver has to work out the new state from its own
        // source, which must agree with what the row showed before the tap.
        row->ToggleClicked();
    }
}

void SettingsToggleCellView::ShowToggleState(bool isOn) {
    // The graphics are not marked as required in Describe, so a row may come with one of them or
    // none.
    if (enabledToggleGraphic)
        enabledToggleGraphic->SetActive(isOn);
    if (disabledToggleGraphic)
        disabledToggleGraphic->SetActive(!isOn);
}

void SettingsQualityCellView::Describe(FieldTable<SettingsQualityCellView>& table) {
    table.Field("clickButtonQuality", &SettingsQualityCellView::clickButtonQuality).Required();
}

void SettingsQualityCellView::WhenCreated() {
    ScrollerCellView::WhenCreated();
    for (int tier = 0; const Ref<ButtonStateComponent>& button : clickButtonQuality) {
        // A button's place in the list is its tier, so the first stands for the value 0 of
        // QualityType. The listener captures the copy, as the counter itself moves on.
        const auto quality = static_cast<QualityType>(tier++);
        button->GetButtonComponent()->AddPressedListener({this, [this, quality] { Choose(quality); }});
    }
}

void SettingsQualityCellView::SetData(const std::shared_ptr<ScrollerCellData>& data) {
    ScrollerCellView::SetData(data);
    if (const auto row = std::dynamic_pointer_cast<SettingsQualityCellData>(Data))
        SetButtonQualityEnabled(row->Quality);
}

void SettingsQualityCellView::Choose(QualityType quality) {
    if (const auto row = std::dynamic_pointer_cast<SettingsQualityCellData>(Data)) {
        // Kept in the row, which is shown anew when it scrolls back into view.
        row->Quality = quality;
        row->ButtonAction(quality);
    }
    SetButtonQualityEnabled(quality);
}

// Sets each button, not just the new one, so that the earlier choice goes out. A tier beyond the
// last button leaves none lit.
void SettingsQualityCellView::SetButtonQualityEnabled(QualityType quality) {
    for (int tier = 0; const Ref<ButtonStateComponent>& button : clickButtonQuality)
        button->SetState(tier++ == static_cast<int>(quality));
}

} // namespace Quenlo::Vantrel
