/*
 * Relays purchase messages as they come and keeps the paid status up to date.
 */
#include "services/pendra/plugins/StorePlugin.h"

#include "services/pendra/Messages.h"

namespace Quenlo::Pendra {

using namespace Messages;

void StorePlugin::Describe(FieldTable<StorePlugin>& table) {
    Relay(table, "_OnStoreDataLoad", &StorePlugin::OnStoreDataLoad);
    Relay(table, "_OnBuyPending", &StorePlugin::OnBuyPending);
    Relay(table, "_OnBuyComplete", &StorePlugin::OnBuyComplete);
    Relay(table, "_OnBuyFail", &StorePlugin::OnBuyFail);
    table.Method("_OnPaidUserStatusChanged", &StorePlugin::ApplyPaidUserStatus);
}

void StorePlugin::ApplyPaidUserStatus(const std::string& text) {
    // Stored before the event is raised, so a handler that calls `IsPaidUser` already gets the new
    // value.
    paidUser = ReadFlag(text);
    OnPaidUserStatusChanged.Raise(*paidUser);
}

} // namespace Quenlo::Pendra
