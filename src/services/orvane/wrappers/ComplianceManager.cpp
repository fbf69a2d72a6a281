/*
 * Passes compliance requests to the plugin and remembers whether it is ready to collect the user's
 * preferences. The flag goes up when the plugin reports that it is ready, and down when a
 * collection is requested or its result arrives. It lets a listener that registers after the
 * report be told at once.
 */
#include "services/orvane/wrappers/ComplianceManager.h"

#include "services/pendra/plugins/CompliancePlugin.h"

namespace Quenlo::Orvane {

ComplianceManager::ComplianceManager(Ref<Pendra::ICompliancePlugin> compliancePlugin, Ref<IPreferences> preferences)
    : plugin(std::move(compliancePlugin)), preferences(std::move(preferences)) {
    plugin->OnPreferenceCollectionReady.Add(this, &ComplianceManager::HandlePreferencesCollectionReady);
    plugin->OnUserCompliancePreferencesCollected.Add(this, &ComplianceManager::HandleCompliancePreferencesCollected);
}

void ComplianceManager::RegisterAndTriggerPreferenceCollectionReadyDelegate(
    const Callback<>& onPreferenceCollectionReady) {
    // The listener stays registered, so it is called again at each later report, not just for the
    // first collection.
    onReady.Add(onPreferenceCollectionReady);
    if (isPreferenceCollectionReady)
        onPreferenceCollectionReady();
}

void ComplianceManager::CollectUserCompliancePreferences() {
    plugin->CollectUserCompliancePreferences();
    isPreferenceCollectionReady = false;
}

bool ComplianceManager::IsAppRatingAllowed() {
    return plugin->IsCompliant("RATE_APP", "");
}

bool ComplianceManager::CanShowComplianceSettings() {
    return plugin->CanShowComplianceSettings();
}

void ComplianceManager::ShowComplianceSettings() {
    plugin->ShowComplianceSettings();
}

void ComplianceManager::HandlePreferencesCollectionReady() {
    isPreferenceCollectionReady = true;
    onReady.Raise();
}

void ComplianceManager::HandleCompliancePreferencesCollected() {
    isPreferenceCollectionReady = false;
    // Kept in the preferences, unlike the flag above, which starts anew with the object.
    preferences->Set("ComplianceManager.InitialCollected", true);
}

} // namespace Quenlo::Orvane
