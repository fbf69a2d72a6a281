/*
 * Ties named messages to members of the plugins, one table for each plugin class. Three of them
 * relay a text message to an event that listeners can subscribe to.
 */
#include "services/pendra/plugins/SystemPlugins.h"

#include "services/pendra/Messages.h"

namespace Quenlo::Pendra {

using namespace Messages;

void DisplayObstructionsPlugin::Describe(FieldTable<DisplayObstructionsPlugin>& table) {
    Relay(table, "_OnDisplayObstructionsInfoChange", &DisplayObstructionsPlugin::OnInfoChanged);
}

void ICloudPlugin::Describe(FieldTable<ICloudPlugin>& table) {
    Relay(table, "_ObservedICloudValueChanged", &ICloudPlugin::OniOSiCloudValueChanged);
}

void PermissionPlugin::Describe(FieldTable<PermissionPlugin>& table) {
    Relay(table, "_OnRequestedPermissionResult", &PermissionPlugin::OnRequestedPermissionResult);
}

void AntiAddictionPlugin::Describe(FieldTable<AntiAddictionPlugin>& table) {
    // A plain bool rather than an event: readers see the latest stored value, false until one
    // arrives, and are not told of changes.
    Store(table, "_AASEnabled", &AntiAddictionPlugin::IsAntiAddictionSystemEnabled);
}

} // namespace Quenlo::Pendra
