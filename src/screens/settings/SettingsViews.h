/*
 * Declares the views of the settings, legal-terms and country screens, which show data and report
 * presses but decide nothing themselves. Data comes in through the display methods, and presses go
 * out through public events. The close event and the footer sit in a common base, so they work
 * alike on all three pages.
 */
#pragma once

#include "model/config/QualityType.h"
#include "screens/GatedUiView.h"

namespace Quenlo::Engine {
class UiButton;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

// Forward declarations are enough, since the header only holds Refs to these views and takes the
// data by reference. The source file includes the full types.
class CopyrightUiView;
class CountryScrollerUiView;
class SettingsScrollerUiView;
struct SettingsDisplayData;

/// What the settings, legal-terms and country screens share: a close button and the footer.
class SettingsPageUiView : public GatedUiView {
    QN_TYPE(SettingsPageUiView, GatedUiView);

    // The member bears its type's name, which hides the type inside the class. Hence the Vantrel
    // qualifier.
    Ref<Vantrel::CopyrightUiView> CopyrightUiView;
    Event<> OnCloseButtonClicked;

    static void Describe(FieldTable<SettingsPageUiView>& table);

protected:
    // Protected, because the pages' overrides call it before they add their own listeners.
    void WhenCreated() override;

private:
    Ref<ButtonComponent> closeSettingsButton;
};

class SettingsStateUiView final : public SettingsPageUiView {
    QN_TYPE(SettingsStateUiView, SettingsPageUiView);

    Event<> OnMusicToggleClicked;
    Event<> OnSoundEffectsToggleClicked;
    Event<> OnNotificationsToggleClicked;
    Event<QualityType> OnQualityButtonClicked;
    Event<> OnLegalTermsClicked;
    Event<> OnPrivacyPolicyClicked;
    Event<> OnInterestAdsClicked;
    /// With the page's address.
    Event<const std::string&> OnRewardProbabilitiesClicked;
    Event<> OnUserSupportClicked;
    Event<> OnToggleDisplayFps;

    /// Builds the list anew.
    void DisplaySettings(const SettingsDisplayData& data);

    static void Describe(FieldTable<SettingsStateUiView>& table);

private:
    void WhenCreated() override;

    Ref<SettingsScrollerUiView> settingsScrollerUiView;
    /// Players do not see it.
    Ref<Engine::UiButton> fpsButton;
};

class LegalTermsStateUiView final : public SettingsPageUiView {
    QN_TYPE(LegalTermsStateUiView, SettingsPageUiView);

    Event<> OnEulaClicked;
    Event<> OnCountryClicked;

    void DisplayCountryButton(bool shown);
    void SetSelectedCountryNameOnButton(std::string_view name);

    static void Describe(FieldTable<LegalTermsStateUiView>& table);

private:
    void WhenCreated() override;

    Ref<ButtonComponent> eulaButton;
    Ref<ButtonComponent> countryButton;
    Ref<Engine::UiText> selectedCountryNameText;
};

class CountryStateUiView final : public SettingsPageUiView {
    QN_TYPE(CountryStateUiView, SettingsPageUiView);

    // Public, because this view has no event for a choice: whoever fills the list works with the
    // scroller itself.
    Ref<Vantrel::CountryScrollerUiView> CountryScrollerUiView;

    static void Describe(FieldTable<CountryStateUiView>& table);
};

} // namespace Quenlo::Vantrel
