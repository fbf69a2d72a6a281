/*
 * Connects the settings, legal-terms and country views to the fields of their layouts and turns
 * button presses into events for the screens' controllers. Each WhenCreated here runs its base
 * first, so the shared close button is wired before a page adds its own. DisplaySettings builds
 * the scroller's list from one set of data, whose flags decide which optional cells appear.
 */
#include "screens/settings/SettingsViews.h"

#include "engine/ui/controls/UiButton.h"
#include "engine/ui/text/UiText.h"
#include "screens/settings/Copyright.h"
#include "screens/settings/CountryScrollerUiView.h"
#include "screens/settings/SettingsScrollerUiView.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"

namespace Quenlo::Vantrel {

void SettingsPageUiView::Describe(FieldTable<SettingsPageUiView>& table) {
    table.Field("closeSettingsButton", &SettingsPageUiView::closeSettingsButton).Required();
    table.Field("copyrightUiView", &SettingsPageUiView::CopyrightUiView).Required();
}

// CountryStateUiView has no WhenCreated of its own and gets its close button from here alone. An
// override has to call this one, or its page does not report the close button.
void SettingsPageUiView::WhenCreated() {
    BaseStateUiView::WhenCreated();
    closeSettingsButton->AddClickedListener(Relay(OnCloseButtonClicked));
}

void SettingsStateUiView::Describe(FieldTable<SettingsStateUiView>& table) {
    table.Field("settingsScrollerUiView", &SettingsStateUiView::settingsScrollerUiView).Required();
    table.Field("fpsButton", &SettingsStateUiView::fpsButton).Required();
}

void SettingsStateUiView::WhenCreated() {
    SettingsPageUiView::WhenCreated();
    fpsButton->OnClicked.Add(Relay(OnToggleDisplayFps));
}

void SettingsStateUiView::DisplaySettings(const SettingsDisplayData& data) {
    // The list is filled between Init and ReloadData, and its cells are added in the order in
    // which the player reads them.
    SettingsScrollerUiView& list = *settingsScrollerUiView;
    list.Init();
    list.AddToggleCell(Relay(OnMusicToggleClicked), "settings.music", data.IsMusicEnabled);
    list.AddToggleCell(Relay(OnSoundEffectsToggleClicked), "settings.sfx", data.IsSfxEnabled);
    // Both flags must hold. While notifications are allowed but not ready there is no cell, and it
    // takes another DisplaySettings call to add one.
    if (data.CanShowPushNotifications && data.ArePushNotificationsReady)
        list.AddToggleCell(Relay(OnNotificationsToggleClicked), "settings.notifications", data.AreNotificationsEnabled);
    list.AddQualityCell(Relay(OnQualityButtonClicked), data.CurrentQuality);
    list.AddButtonCell(Relay(OnLegalTermsClicked), "settings.legal_terms");
    list.AddButtonCell(Relay(OnPrivacyPolicyClicked), "settings.privacy_policy");
    if (data.CanShowInterestAds)
        list.AddButtonCell(Relay(OnInterestAdsClicked), "settings.interest_ads");
    if (data.CanShowRewardedProbabilities) {
        // The event wants the link, but a button cell's callback brings no argument, so the lambda
        // supplies it. It keeps a copy, because data is only borrowed for this call and the press
        // comes later.
        const auto open = [raise = Relay(OnRewardProbabilitiesClicked), link = data.RewardProbabilitiesLink] {
            raise(link);
        };
        list.AddButtonCell({this, open}, "settings.reward_prob");
    }
    if (data.CanShowUserSupport)
        list.AddButtonCell(Relay(OnUserSupportClicked), "settings.help_support");
    list.ReloadData();
}

void LegalTermsStateUiView::Describe(FieldTable<LegalTermsStateUiView>& table) {
    table.Field("eulaButton", &LegalTermsStateUiView::eulaButton).Required();
    table.Field("countryButton", &LegalTermsStateUiView::countryButton).Required();
    table.Field("selectedCountryNameText", &LegalTermsStateUiView::selectedCountryNameText).Required();
}

void LegalTermsStateUiView::WhenCreated() {
    SettingsPageUiView::WhenCreated();
    eulaButton->AddClickedListener(Relay(OnEulaClicked));
    countryButton->AddClickedListener(Relay(OnCountryClicked));
}

// Switches the button's whole scene object, so it is hidden and not merely disabled.
void LegalTermsStateUiView::DisplayCountryButton(bool shown) {
    countryButton->GetOwner().SetActive(shown);
}

void LegalTermsStateUiView::SetSelectedCountryNameOnButton(std::string_view name) {
    selectedCountryNameText->SetText(name);
}

// Names only this class's own field. The close button and the footer are in
// SettingsPageUiView::Describe.
void CountryStateUiView::Describe(FieldTable<CountryStateUiView>& table) {
    table.Field("countryScrollerUiView", &CountryStateUiView::CountryScrollerUiView).Required();
}

} // namespace Quenlo::Vantrel
