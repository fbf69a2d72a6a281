#pragma once

#include "screens/settings/SettingsCells.h"
#include "toolkit/widgets/ScrollerViews.h"

namespace Quenlo {
class BaseLocalizer;
}

namespace Quenlo::Vantrel {

class ButtonComponent;
class ButtonStateComponent;

/// The list on the settings screen. The keys are those of the rows' labels.
class SettingsScrollerUiView final : public ScrollerUiView {
    QN_TYPE(SettingsScrollerUiView, ScrollerUiView);

    enum RowType { Button, Toggle, Quality };

    void AddButtonCell(Callback<> action, std::string key);
    /// As with a button, a new row's icon is listed under its key in `content/screens/settings/views.lua`.
    void AddToggleCell(Callback<> action, std::string key, bool isOn);
    void AddQualityCell(Callback<QualityType> action, QualityType current);
};

/// A row that is one button, with a label and a sign.
class SettingsLabelledCellView : public ScrollerCellView {
    QN_TYPE(SettingsLabelledCellView, ScrollerCellView);

    static void Describe(FieldTable<SettingsLabelledCellView>& table);

protected:
    void ShowLabel(const std::string& key);
    virtual void Click() {}

private:
    void WhenCreated() override;

    Ref<ButtonComponent> clickButton;
    Ref<BaseLocalizer> buttonTextLocalizer;
    /// Has a child for each label, named after its key.
    Ref<Engine::SceneObject> signs;
};

class SettingsButtonCellView final : public SettingsLabelledCellView {
    QN_TYPE(SettingsButtonCellView, SettingsLabelledCellView);

    int GetScrollerViewType() const override { return SettingsScrollerUiView::Button; }
    void SetData(const std::shared_ptr<ScrollerCellData>& data) override;

private:
    void Click() override;
};

/// Flips at once when it is clicked, before the row's action runs.
class SettingsToggleCellView final : public SettingsLabelledCellView {
    QN_TYPE(SettingsToggleCellView, SettingsLabelledCellView);

    int GetScrollerViewType() const override { return SettingsScrollerUiView::Toggle; }
    void SetData(const std::shared_ptr<ScrollerCellData>& data) override;

    static void Describe(FieldTable<SettingsToggleCellView>& table);

private:
    void Click() override;
    void ShowToggleState(bool isOn);

    Ref<Engine::SceneObject> enabledToggleGraphic;
    Ref<Engine::SceneObject> disabledToggleGraphic;
};

/// A button for each quality tier. They act as the finger goes down.
class SettingsQualityCellView final : public ScrollerCellView {
    QN_TYPE(SettingsQualityCellView, ScrollerCellView);

    int GetScrollerViewType() const override { return SettingsScrollerUiView::Quality; }
    void SetData(const std::shared_ptr<ScrollerCellData>& data) override;

    static void Describe(FieldTable<SettingsQualityCellView>& table);

private:
    void WhenCreated() override;
    void Choose(QualityType quality);
    void SetButtonQualityEnabled(QualityType quality);

    /// From the lowest tier up.
    std::vector<Ref<ButtonStateComponent>> clickButtonQuality;
};

} // namespace Quenlo::Vantrel
