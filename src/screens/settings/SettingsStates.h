#pragma once

#include "screen_base/StateController.h"
#include "screens/settings/Copyright.h"
#include "screens/settings/SettingsViews.h"

#include <optional>

namespace Quenlo::Vantrel {

struct Country;

/// Sound, notifications, quality and the legal links. It is the root of its stack, and closes to the hub.
class SettingsStateController final : public StateController<SettingsStateUiView> {
public:
    explicit SettingsStateController(Context& context) : StateController(context, "SettingsState") {}

private:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override;

    SettingsDisplayData GetDisplayData() const;
    void ToggleMusic();
    void ToggleSoundEffects();
    void ToggleNotifications();
    void CountFpsPress();
    void OpenLegalTerms();
    void OpenPrivacyPolicy();
    void OpenUserSupport();

    std::optional<CopyrightController> copyrightController;
    int fpsButtonPressCounter = 0;
};

/// Leads to the terms of use and to the choice of a country.
class LegalTermsStateController final : public StateController<LegalTermsStateUiView> {
public:
    explicit LegalTermsStateController(Context& context) : StateController(context, "LegalTermsState") {}

private:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;

    void OpenTerms();
    void OpenCountries();

    std::optional<CopyrightController> copyrightController;
};

/// Lets the player say where they live. A choice is stored at once.
class CountryStateController final : public StateController<CountryStateUiView> {
public:
    explicit CountryStateController(Context& context) : StateController(context, "CountryState") {}

private:
    void OnCreate() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;

    void ChooseCountry(const Country& country);

    std::optional<CopyrightController> copyrightController;
};

} // namespace Quenlo::Vantrel
