/*
 * Shows countries as recycled rows and keeps one of them highlighted. The list holds the data and
 * the chosen index, and a row only receives its texts, its highlight and a callback. A tap travels
 * from the row's button through that callback to the list, which moves the highlight, starts the
 * scroll and then raises the event with the country.
 */
#include "screens/settings/CountryScrollerUiView.h"

#include "core/text/Strings.h"
#include "engine/ui/text/UiText.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"

#include <algorithm>

namespace Quenlo::Vantrel {

void CountryCellView::Describe(FieldTable<CountryCellView>& table) {
    table.Field("clickButton", &CountryCellView::clickButton).Required();
    table.Field("countryNameText", &CountryCellView::countryNameText).Required();
    table.Field("countryNameEnabledText", &CountryCellView::countryNameEnabledText).Required();
    table.Field("selectedBackground", &CountryCellView::selectedBackground).Required();
}

void CountryCellView::WhenCreated() {
    ListCell::WhenCreated();
    clickButton->AddClickedListener({this, &CountryCellView::Click});
}

// A row is reused for other countries, so everything it shows is set anew, and both texts get the
// name because SetState may switch to either later.
void CountryCellView::SetData(const Country& country, bool selected, Callback<int> whenChosen) {
    GetOwner().Name = country.Code;
    SetState(selected);
    countryNameText->SetText(country.Name);
    countryNameEnabledText->SetText(country.Name);
    onSelectCallBack = std::move(whenChosen);
}

void CountryCellView::SetState(bool selected) {
    selectedBackground->SetActive(selected);
    countryNameEnabledText->GetOwner().SetActive(selected);
    countryNameText->GetOwner().SetActive(!selected);
}

void CountryCellView::Click() {
    onSelectCallBack(GetDataIndex());
}

void CountryScrollerUiView::Describe(FieldTable<CountryScrollerUiView>& table) {
    table.Field("countryCellUiView", &CountryScrollerUiView::countryCellUiView).Required();
    table.Field("selectedOptionOffset", &CountryScrollerUiView::selectedOptionOffset);
    table.Field("cellSize", &CountryScrollerUiView::cellSize);
    // A duration despite its name, so a larger value scrolls more slowly.
    table.Field("animationScrollSpeed", &CountryScrollerUiView::animationScrollSpeed);
}

void CountryScrollerUiView::DisplayCountries(std::vector<Country> countries, std::string_view selectedCode) {
    scrollerData = std::move(countries);
    const auto selected = std::ranges::find_if(
        scrollerData, [&](const Country& country) { return EqualsIgnoreCase(country.Code, selectedCode); });
    // -1 equals no row's index, so GetCellView then highlights nothing.
    countryIndex = selected == scrollerData.end() ? -1 : static_cast<int>(selected - scrollerData.begin());
    // The data and the index are set before this, since the list asks for its cells through
    // methods that read both.
    SetDataSource(this);
    ReloadData();
    if (countryIndex >= 0)
        ScrollToCountry(0);
}

Ref<Engine::ListCell> CountryScrollerUiView::GetCellView(RecyclingList& list, int dataIndex) {
    const Ref<CountryCellView> cell = list.TakeCell(countryCellUiView);
    cell->SetData(scrollerData.at(dataIndex), dataIndex == countryIndex, {this, &CountryScrollerUiView::Select});
    return cell;
}

void CountryScrollerUiView::Select(int index) {
    // The second tap of a double tap meets another row.
    if (IsMoving())
        return;
    countryIndex = index;
    RefreshVisibleCells();
    // Has to follow the refresh, because a cell's RefreshCellView only turns its highlight off.
    GetCellAt(index).Cast<CountryCellView>()->SetState(true);
    ScrollToCountry(animationScrollSpeed);
    OnCountrySelected.Raise(scrollerData.at(index));
}

// With rows of 120 and an offset of -2, the chosen row starts 240 below the top of the list.
void CountryScrollerUiView::ScrollToCountry(float seconds) {
    JumpToIndex(countryIndex, {.CellOffset = selectedOptionOffset, .Seconds = seconds});
}

} // namespace Quenlo::Vantrel
