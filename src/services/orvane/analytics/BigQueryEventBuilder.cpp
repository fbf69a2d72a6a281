/*
 * Turns an event struct into the JSON text that the native plugin takes. Construction copies the
 * fixed parts of the event's kind and decides whether the event is wanted; the event's own fields
 * are then laid over them, and `Post` adds time, network and session. The plugin, the active
 * groups and the session id are shared settings, and the plugin must be set before an event is
 * added.
 */
#include "services/orvane/analytics/BigQueryEventBuilder.h"

#include "core/json/Json.h"
#include "core/object/ProcessWide.h"
#include "core/time/Clock.h"
#include "engine/application/Application.h"
#include "services/orvane/timers/AppTiming.h"
#include "services/pendra/Publishing.h"
#include "services/pendra/plugins/BackendPlugins.h"

namespace Quenlo::Orvane {
namespace {

// A `std::string` must not be built from a null pointer. An empty text still counts as present.
std::optional<std::string> TextOrAbsent(const char* text) {
    return text ? std::optional<std::string>(text) : std::nullopt;
}

} // namespace

void BigQueryEventData::Describe(FieldTable<BigQueryEventData>& table) {
    table.Field("GroupId", "gid", &BigQueryEventData::GroupId);
    table.Field("EventId", "eid", &BigQueryEventData::EventId);
    table.Field("Elapsedtime", "res", &BigQueryEventData::Elapsedtime).OmitWhenNull();
    table.Field("P1", "p1", &BigQueryEventData::P1).OmitWhenNull();
    table.Field("P2", "p2", &BigQueryEventData::P2).OmitWhenNull();
    table.Field("P3", "p3", &BigQueryEventData::P3).OmitWhenNull();
    table.Field("P4", "p4", &BigQueryEventData::P4).OmitWhenNull();
    table.Field("P5", "p5", &BigQueryEventData::P5).OmitWhenNull();
    table.Field("Data", "data", &BigQueryEventData::Data).OmitWhenNull();
    table.Field("Wifi", "wifi", &BigQueryEventData::Wifi);
    table.Field("Timestamp", "rts", &BigQueryEventData::Timestamp);
    table.Field("TimezomeOffset", "rtzo", &BigQueryEventData::TimezomeOffset);
    table.Field("SessionId", "usid", &BigQueryEventData::SessionId);
    table.Field("OnDemand", "oDE", &BigQueryEventData::OnDemand);
}

// Whether the event is wanted is settled here and copied with the builder, so a later change of
// the active groups does not affect it. `Data` must be initialised first, since `isWanted` reads
// it.
BigQueryEventBuilder::BigQueryEventBuilder(const EventKind& kind)
    : Data{.GroupId = std::string(kind.GroupId),
           .EventId = std::string(kind.EventId),
           .P1 = TextOrAbsent(kind.P1),
           .P2 = TextOrAbsent(kind.P2),
           .P5 = TextOrAbsent(kind.P5),
           .OnDemand = kind.Delivery == EventDelivery::OnDemand},
      delivery(kind.Delivery), isWanted(!Data.OnDemand || IsGroupActive(kind.GroupId)) {}

BigQueryEventBuilder::Settings& BigQueryEventBuilder::GetSettings() {
    return ProcessWide<Settings>();
}

bool BigQueryEventBuilder::IsGroupActive(std::string_view groupId) {
    return GetSettings().ActiveGroupIds.contains(groupId);
}

// The event's table uses the same keys as `BigQueryEventData`, so its JSON can be read straight
// into `Data`. This needs keys that the event lacks to leave their fields alone, or the group and
// event ids would be lost.
void BigQueryEventBuilder::FillSlots(Value event) {
    if (!isWanted)
        return;
    JsonValue slots = WriteValue(event);
    // The slot is a string, so a record such as {"n":3} has to become its own JSON text before it
    // is read.
    if (JsonValue* record = slots.Find("data"))
        *record = record->ToString();
    ReadValue(ValueOf(Data), slots);
}

void BigQueryEventBuilder::Post() {
    if (isWanted && Pendra::Publishing::GetGroup() != Pendra::StoreGroup::AppleArcade)
        Add();
    // Comes after `Add`, so that the upload can include this event.
    if (delivery == EventDelivery::AlwaysAndAtOnce)
        GetSettings().BigQueryPlugin->SendEventsToBackend(false, true);
}

void BigQueryEventBuilder::Add() {
    const Settings& settings = GetSettings();
    // One reading serves both fields, so the offset is the one in force at the timestamp, even
    // around a clock change. Two hours east of UTC gives 7200000.
    const DateTime now = AppTiming::UtcNow();
    Data.Wifi = static_cast<int>(Engine::Application::GetInternetReachability());
    Data.Timestamp = now.ToUnixMilliseconds();
    Data.TimezomeOffset = static_cast<int>(Clock::GetTimeZone().OffsetAt(now).TotalMilliseconds());
    Data.SessionId = settings.SessionId;

    const std::string text = ToJson(Data);
    settings.OnAddEvent(text);
    settings.BigQueryPlugin->AddEvent(text);
}

} // namespace Quenlo::Orvane
