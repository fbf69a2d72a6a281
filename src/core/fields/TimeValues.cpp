/*
 * Converts date, time and duration fields to and from JSON: plain dates as one integer, ISO dates
 * as text, durations as ticks.
 */
#include "core/fields/CustomValue.h"
#include "core/time/IsoDateTime.h"

namespace Quenlo {

DateTime CustomValue<DateTime>::Read(const JsonValue& json) {
    // Text is parsed as ISO 8601 and anything else as the binary integer, so both written forms of
    // a date can be read.
    return json.IsText() ? DateTime::FromIso8601(json.AsText()) : DateTime::FromBinary(json.AsInteger());
}

JsonValue CustomValue<DateTime>::Write(const DateTime& value) {
    return value.ToBinary();
}

IsoDateTime CustomValue<IsoDateTime>::Read(const JsonValue& json) {
    return CustomValue<DateTime>::Read(json);
}

JsonValue CustomValue<IsoDateTime>::Write(const IsoDateTime& value) {
    return value.ToIso8601();
}

TimeSpan CustomValue<TimeSpan>::Read(const JsonValue& json) {
    return TimeSpan::FromTicks(json.AsInteger());
}

JsonValue CustomValue<TimeSpan>::Write(const TimeSpan& value) {
    return value.Ticks();
}

} // namespace Quenlo
