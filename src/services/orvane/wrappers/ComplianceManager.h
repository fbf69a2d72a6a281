#pragma once

#include "core/events/Event.h"
#include "services/orvane/preferences/IPreferences.h"

namespace Quenlo::Pendra {
class ICompliancePlugin;
}

namespace Quenlo::Orvane {

/// Knows when the consent dialog is waiting to be shown, and what the player's consent allows.
class ComplianceManager : public Trackable {
public:
    ComplianceManager(Ref<Pendra::ICompliancePlugin> compliancePlugin, Ref<IPreferences> preferences);

    /// True from the native side's announcement until the dialog is shown or answered.
    bool IsPreferenceCollectionReady() const { return isPreferenceCollectionReady; }
    /// The callback runs at every announcement, and now if the dialog is waiting already.
    void RegisterAndTriggerPreferenceCollectionReadyDelegate(const Callback<>& onPreferenceCollectionReady);
    /// Shows the consent dialog.
    void CollectUserCompliancePreferences();

    bool IsAppRatingAllowed();
    bool CanShowComplianceSettings();
    void ShowComplianceSettings();

private:
    void HandlePreferencesCollectionReady();
    void HandleCompliancePreferencesCollected();

    Ref<Pendra::ICompliancePlugin> plugin;
    Ref<IPreferences> preferences;
    Event<> onReady;
    bool isPreferenceCollectionReady = false;
};

} // namespace Quenlo::Orvane
