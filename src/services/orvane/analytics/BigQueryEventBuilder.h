#pragma once

#include "core/events/Delegate.h"
#include "core/fields/FieldTable.h"

#include <optional>
#include <set>
#include <string>

namespace Quenlo::Pendra {
class IBigQueryPlugin;
}

namespace Quenlo::Orvane {

enum class EventDelivery {
    /// Dropped unless the backend lists the event's group as active.
    OnDemand,
    Always,
    /// Always, and the native side is asked to upload what it holds.
    AlwaysAndAtOnce,
};

struct EventKind {
    std::string_view GroupId;
    std::string_view EventId;
    EventDelivery Delivery = EventDelivery::OnDemand;
    /// Texts that every event of the kind carries.
    const char* P1 = nullptr;
    const char* P2 = nullptr;
    const char* P5 = nullptr;
};

/// One analytics event as it goes to the native side.
struct BigQueryEventData {
    std::string GroupId;
    std::string EventId;
    std::optional<int64_t> Elapsedtime;
    std::optional<std::string> P1;
    std::optional<std::string> P2;
    std::optional<int64_t> P3;
    std::optional<int64_t> P4;
    std::optional<std::string> P5;
    /// The JSON text of a data record. It travels as a string.
    std::optional<std::string> Data;
    int Wifi = 0;
    /// Milliseconds since 1970, UTC.
    int64_t Timestamp = 0;
    /// Milliseconds east of UTC.
    int TimezomeOffset = 0;
    int SessionId = 0;
    bool OnDemand = false;

    static void Describe(FieldTable<BigQueryEventData>& table);
};

/// An event type is a plain struct with a `Kind` and a field table whose keys are the slots it fills:
///
///     struct TorchLit {
///         static constexpr EventKind Kind{"tunnel", "torch-lit", EventDelivery::Always};
///         int64_t Count = 0;                   // table.Field("Count", "p3", &TorchLit::Count);
///         std::optional<TorchData> Torch;      // table.Field("Torch", "data", &TorchLit::Torch).OmitWhenNull();
///     };
///     PostEvent(TorchLit{.Count = 3});
///
/// The slots are "res", "p1" to "p5" and "data". An absent value leaves its slot out; but an absent record is sent as
/// the text "null" unless its line says `OmitWhenNull`.
template <class T>
concept AnalyticsEvent = std::same_as<decltype(T::Kind), const EventKind>;

/// An event on its way out. Whoever completes events for others, as the currency manager does, edits `Data`.
class BigQueryEventBuilder {
public:
    /// What every event shares.
    struct Settings {
        Ref<Pendra::IBigQueryPlugin> BigQueryPlugin;
        std::set<std::string, std::less<>> ActiveGroupIds;
        int SessionId = -1;
        /// Sees the text of every event just before the plugin does.
        Callback<const std::string&> OnAddEvent;
    };

    BigQueryEventData Data;

    explicit BigQueryEventBuilder(const EventKind& kind);

    template <AnalyticsEvent T>
    explicit BigQueryEventBuilder(const T& event) : BigQueryEventBuilder(T::Kind) {
        FillSlots(ValueOf(event));
    }

    static Settings& GetSettings();
    static bool IsGroupActive(std::string_view groupId);

    /// Adds the time, the network and the session, and hands the event over as its kind says.
    void Post();

private:
    void FillSlots(Value event);
    void Add();

    EventDelivery delivery;
    bool isWanted;
};

template <AnalyticsEvent T>
void PostEvent(const T& event) {
    BigQueryEventBuilder(event).Post();
}

} // namespace Quenlo::Orvane
