/*
 * Binds the two consent messages to their events; neither event has a parameter, so any text sent
 * with them is dropped.
 */
#include "services/pendra/plugins/CompliancePlugin.h"

#include "services/pendra/Messages.h"

namespace Quenlo::Pendra {

using namespace Messages;

void CompliancePlugin::Describe(FieldTable<CompliancePlugin>& table) {
    Relay(table, "_OnCompliancePreferenceCollectionReady", &CompliancePlugin::OnPreferenceCollectionReady);
    Relay(table, "_OnUserCompliancePreferencesCollected", &CompliancePlugin::OnUserCompliancePreferencesCollected);
}

} // namespace Quenlo::Pendra
