/*
 * Runs three screens: the settings, the legal terms and the choice of country. Each controller
 * subscribes to its view's events when it is created, fills the view from the user's data, the
 * configuration and the services, and lets the buttons answer only from the end of the transition
 * in to the start of the transition out. Changes go straight to the service or helper that owns
 * the setting, and several are also reported as analytics events. The legal terms open above the
 * settings and the countries above the legal terms, and closing either pops back to the screen
 * below.
 */
#include "screens/settings/SettingsStates.h"

#include "model/config/catalogs/StoreCatalogs.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/UserContext.h"
#include "model/logic/notifications/NotificationManager.h"
#include "screen_base/Context.h"
#include "screens/ScreenFactories.h"
#include "screens/native_overlays/NativeOverlays.h"
#include "screens/settings/CountryScrollerUiView.h"
#include "screens/settings/SettingsCells.h"
#include "services/orvane/wrappers/ComplianceManager.h"
#include "services/orvane/wrappers/CountryCodeOverrideManager.h"
#include "services/orvane/wrappers/PushManager.h"
#include "services/pendra/Publishing.h"
#include "settings/AudioController.h"
#include "settings/PerformanceSettingsHelper.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {
namespace {

/// So that no player finds the frame-rate counter by accident.
constexpr int IgnoredFpsPresses = 9;

void ReportSwitch(SettingsTypeEnum setting, bool isOn) {
    PostEvent(SettingsSettingsChangeMusicAndSound{setting, isOn ? SwitchSettingEnum::On : SwitchSettingEnum::Off});
}

// The tier is also the index of the reported value: 0 is Low, 1 Medium and 2 High, so the array
// must follow the order of QualityType. A value past the end makes `at` throw, after the tier has
// already been set.
void ChooseQuality(QualityType quality) {
    PerformanceSettingsHelper::SetUserQualityTier(quality);
    constexpr std::array Reported{QualitySettingEnum::Low, QualitySettingEnum::Medium, QualitySettingEnum::High};
    PostEvent(SettingsSettingsChangeQuality{Reported.at(static_cast<size_t>(quality))});
}

void OpenPrivacyChoices() {
    OrvaneContext::Get().ComplianceManager->ShowComplianceSettings();
    PostEvent(SettingsSettingsClick{LinkTypeEnum::InterestBasedAds});
}

void OpenRewardProbabilities(const std::string& link) {
    OpenSettingsLink(link, LinkTypeEnum::RewardProbabilities);
}

/// Empty when it is not known.
std::string GetCountryCode(const Context& context) {
    return context.GetUserContext().GetCountryCodeOverrideManager().GetCountryCode().value_or("");
}

} // namespace

void SettingsStateController::OnCreate() {
    StateController::OnCreate();
    // Built before the other callbacks use it: they reach the footer's controller without checking
    // that it exists.
    copyrightController.emplace(UiView->CopyrightUiView, GetContext().GetConfigurationProvider());
    UiView->OnMusicToggleClicked.Add(this, &SettingsStateController::ToggleMusic);
    UiView->OnSoundEffectsToggleClicked.Add(this, &SettingsStateController::ToggleSoundEffects);
    UiView->OnNotificationsToggleClicked.Add(this, &SettingsStateController::ToggleNotifications);
    UiView->OnLegalTermsClicked.Add(this, &SettingsStateController::OpenLegalTerms);
    UiView->OnPrivacyPolicyClicked.Add(this, &SettingsStateController::OpenPrivacyPolicy);
    // This and the next two handlers are free functions that need nothing from the controller, so
    // they are added without an owner.
    UiView->OnInterestAdsClicked.Add(OpenPrivacyChoices);
    UiView->OnRewardProbabilitiesClicked.Add(OpenRewardProbabilities);
    UiView->OnQualityButtonClicked.Add(ChooseQuality);
    UiView->OnUserSupportClicked.Add(this, &SettingsStateController::OpenUserSupport);
    UiView->OnToggleDisplayFps.Add(this, &SettingsStateController::CountFpsPress);
    UiView->OnCloseButtonClicked.Add(this, &SettingsStateController::OnBackButtonPressed);
}

// The values are gathered afresh each time the screen comes to the front, so changes made while
// another screen covered it are shown.
void SettingsStateController::OnBringToFront() {
    StateController::OnBringToFront();
    UiView->DisplaySettings(GetDisplayData());
    copyrightController->DisplayCopyright();
}

void SettingsStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    UiView->RegisterButtons();
    copyrightController->RegisterActions();
}

// Undoes what OnTransitionInCompleted did, so that a tap on a screen already leaving does not
// start a second change of screen. The two must stay paired.
void SettingsStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    UiView->UnregisterButtons();
    copyrightController->UnregisterActions();
}

void SettingsStateController::OnBackButtonPressed() {
    // The close button ends here too. This presents a newly made hub state, where the other two
    // screens pop themselves.
    PresentState(MakeHubState(GetContext()));
}

// The current store configuration and the reward probability entry must be loaded by now, as both
// are dereferenced here. The store decides which optional rows may appear, and the services tell
// the state of notifications and privacy choices.
SettingsDisplayData SettingsStateController::GetDisplayData() const {
    const Context& context = GetContext();
    const OrvaneContext& services = OrvaneContext::Get();
    const auto& settings = context.GetUserContext().GetUser().Settings;
    const StoreConfigCatalogEntry& store = *context.GetCatalogs().StoreConfigCatalog->CurrentStoreConfig;
    return {
        .IsMusicEnabled = settings.MusicEnabled,
        .IsSfxEnabled = settings.SoundEffectsEnabled,
        .CanShowPushNotifications = store.HasSettingsNotifications,
        .ArePushNotificationsReady = services.PushManager->ArePushNotificationsAvailable(),
        .AreNotificationsEnabled = services.PushManager->IsSubscribed(),
        .CurrentQuality = PerformanceSettingsHelper::GetQualityLevel(),
        .RewardProbabilitiesLink =
            context.GetConfigurationProvider().GameExtConfiguration.GeneralRewardProbability->URL,
        .CanShowInterestAds =
            store.HasSettingsInterestBasedAds && services.ComplianceManager->CanShowComplianceSettings(),
        .CanShowRewardedProbabilities = store.HasSettingsRewardedProbabilities,
    };
}

void SettingsStateController::ToggleMusic() {
    UserContext& player = GetContext().GetUserContext();
    // The toggle sends no value, so the new state is the opposite of the stored one. It is worked
    // out once, so that the same value is applied and reported: with music stored as on, false is
    // passed and Off is sent.
    const bool isOn = !player.GetUser().Settings.MusicEnabled;
    AudioController(player).EnableMusic(isOn, true);
    ReportSwitch(SettingsTypeEnum::Music, isOn);
}

void SettingsStateController::ToggleSoundEffects() {
    UserContext& player = GetContext().GetUserContext();
    const bool isOn = !player.GetUser().Settings.SoundEffectsEnabled;
    AudioController(player).EnableSoundEffects(isOn, true);
    ReportSwitch(SettingsTypeEnum::SoundFx, isOn);
}

void SettingsStateController::ToggleNotifications() {
    // The push service is asked for the present state, as in GetDisplayData, so the switch and the
    // subscription share one source.
    const bool isOn = !OrvaneContext::Get().PushManager->IsSubscribed();
    GetContext().NotificationManager->SetNotificationsSubscriptionEnabled(isOn);
}

void SettingsStateController::CountFpsPress() {
    // A reference, so the flip below changes the user's own settings.
    bool& displayFps = GetContext().GetUserContext().GetUser().Settings.DisplayFps;
    // Counting from zero, presses 1 to 9 do nothing, the tenth flips the setting and the eleventh
    // flips it back. The counter is not reset here, so each later press flips it again.
    if (++fpsButtonPressCounter > IgnoredFpsPresses)
        displayFps = !displayFps;
}

void SettingsStateController::OpenLegalTerms() {
    PushState(std::make_shared<LegalTermsStateController>(GetContext()));
}

void SettingsStateController::OpenPrivacyPolicy() {
    OpenSettingsLink(GetContext().GetConfigurationProvider().GetPrivacyPolicyUrl(), LinkTypeEnum::PrivacyPolicy);
}

void SettingsStateController::OpenUserSupport() {
    PushState(std::make_shared<UserSupportStateController>(GetContext(), UserSupportStateArgs{.CurrentScreenId = Id}));
}

void LegalTermsStateController::OnCreate() {
    StateController::OnCreate();
    UiView->OnEulaClicked.Add(this, &LegalTermsStateController::OpenTerms);
    UiView->OnCountryClicked.Add(this, &LegalTermsStateController::OpenCountries);
    UiView->OnCloseButtonClicked.Add(this, [this] { PopState(); });
}

// Runs again on the return from the list of countries, which is how a newly chosen name gets onto
// the button.
void LegalTermsStateController::OnBringToFront() {
    StateController::OnBringToFront();
    const Pendra::StoreGroup store = Pendra::Publishing::GetGroup();
    // In these two store groups the button is hidden, and the name is not looked up.
    const bool hasCountries = store != Pendra::StoreGroup::ChinaAndroid && store != Pendra::StoreGroup::ChinaAppStore;
    UiView->DisplayCountryButton(hasCountries);
    if (hasCountries) {
        const auto name = CountryLocaleUtils::TryGetCountryNameFromCode(GetCountryCode(GetContext()));
        UiView->SetSelectedCountryNameOnButton(name.value_or(""));
    }
    // Replaces any controller from an earlier visit. Actions registered on the old one do not
    // carry over, so OnTransitionInCompleted has to register them on this one afterwards.
    copyrightController.emplace(UiView->CopyrightUiView, GetContext().GetConfigurationProvider());
    copyrightController->DisplayCopyright();
}

void LegalTermsStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    UiView->RegisterButtons();
    copyrightController->RegisterActions();
}

void LegalTermsStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    UiView->UnregisterButtons();
    // The controller is first made in OnBringToFront, not in OnCreate, so it may not exist yet if
    // the screen leaves before that.
    if (copyrightController)
        copyrightController->UnregisterActions();
}

void LegalTermsStateController::OpenTerms() {
    const auto& links = *GetContext().GetConfigurationProvider().GameExtConfiguration.SettingsURLConfiguration;
    OpenSettingsLink(GetLocalizedLink(links.PrivacyPolicyURL), LinkTypeEnum::EULA);
}

void LegalTermsStateController::OpenCountries() {
    PushState(std::make_shared<CountryStateController>(GetContext()));
}

void CountryStateController::OnCreate() {
    StateController::OnCreate();
    copyrightController.emplace(UiView->CopyrightUiView, GetContext().GetConfigurationProvider());
    // Unlike on the other two screens, the footer answers taps from creation on, and not only once
    // the transition in has ended.
    copyrightController->RegisterActions();
    copyrightController->DisplayCopyright();
    // The list is filled once, with the code now in force. Later choices are highlighted by the
    // list itself.
    UiView->CountryScrollerUiView->DisplayCountries(CountryLocaleUtils::GetCountries(), GetCountryCode(GetContext()));
    UiView->OnCloseButtonClicked.Add(this, [this] { PopState(); });
}

void CountryStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    // Subscribed here and removed when the transition out starts, so a row tapped outside that
    // span does not change the player's country.
    UiView->CountryScrollerUiView->OnCountrySelected.AddUnique(this, &CountryStateController::ChooseCountry);
    UiView->RegisterButtons();
}

void CountryStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    if (copyrightController)
        copyrightController->UnregisterActions();
    UiView->CountryScrollerUiView->OnCountrySelected.RemoveAll(this);
    UiView->UnregisterButtons();
}

// Stores the code and not the name, since names depend on the language. The legal terms screen
// turns the code back into a name.
void CountryStateController::ChooseCountry(const Country& country) {
    GetContext().GetUserContext().GetCountryCodeOverrideManager().SetCountryCode(country.Code);
    PostEvent(SettingsSettingsChangeCountry{country.Code});
}

} // namespace Quenlo::Vantrel
