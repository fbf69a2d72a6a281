/*
 * Passes fresh configuration documents on to listeners and analytics events to the native queue.
 */
#include "services/pendra/plugins/BackendPlugins.h"

#include "services/pendra/AndroidPluginManager.h"
#include "services/pendra/Messages.h"

namespace Quenlo::Pendra {

using namespace Messages;

void GridPlugin::Describe(FieldTable<GridPlugin>& table) {
    Relay(table, "_OnFreshGridDataDownload", &GridPlugin::OnFreshDataDownload);
}

void BigQueryPlugin::AddEvent(std::string_view data) {
    // This class does not derive from `Plugin`, so it has no `Call` and goes to the activity
    // directly.
    AndroidPluginManager::ActivityCall("addBqEvent", {data});
}

void BigQueryPlugin::SendEventsToBackend(bool forceNotEnough, bool forceNoGrid) {
    AndroidPluginManager::ActivityCall("sendBqEventsToBackend", {forceNotEnough, forceNoGrid});
}

} // namespace Quenlo::Pendra
