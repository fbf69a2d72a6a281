#pragma once

#include "core/events/Event.h"
#include "engine/ui/controls/RecyclingList.h"
#include "screens/settings/CountryLocaleUtils.h"

namespace Quenlo::Engine {
class UiText;
}

namespace Quenlo::Vantrel {

class ButtonComponent;

/// One country in the list, which looks different when it is the chosen one.
class CountryCellView final : public Engine::ListCell {
    QN_TYPE(CountryCellView, ListCell);

    /// The callback is given the row's index.
    void SetData(const Country& country, bool selected, Callback<int> whenChosen);
    void SetState(bool selected);
    void RefreshCellView() override { SetState(false); }

    static void Describe(FieldTable<CountryCellView>& table);

private:
    void WhenCreated() override;
    void Click();

    Ref<ButtonComponent> clickButton;
    Ref<Engine::UiText> countryNameText;
    Ref<Engine::UiText> countryNameEnabledText;
    Ref<Engine::SceneObject> selectedBackground;
    Callback<int> onSelectCallBack;
};

/// The list of countries. It scrolls the chosen one to a fixed place.
class CountryScrollerUiView final : public Engine::RecyclingList, public Engine::IListDataSource {
    QN_TYPE(CountryScrollerUiView, RecyclingList);

    Event<const Country&> OnCountrySelected;

    /// With a code that none of them has, nothing is highlighted and the list starts at the top.
    void DisplayCountries(std::vector<Country> countries, std::string_view selectedCode);

    int GetNumberOfCells() override { return static_cast<int>(scrollerData.size()); }
    float GetCellViewSize(int) override { return cellSize; }
    Ref<Engine::ListCell> GetCellView(RecyclingList& list, int dataIndex) override;

    static void Describe(FieldTable<CountryScrollerUiView>& table);

private:
    void Select(int index);
    void ScrollToCountry(float seconds);

    Ref<CountryCellView> countryCellUiView;
    /// In row heights: the chosen row's start rests that far above the top of the list.
    float selectedOptionOffset = 0;
    float cellSize = 120;
    /// In seconds.
    float animationScrollSpeed = 0.25f;

    std::vector<Country> scrollerData;
    int countryIndex = -1;
};

} // namespace Quenlo::Vantrel
