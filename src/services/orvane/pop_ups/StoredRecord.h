#pragma once

#include "core/json/TryFromJson.h"
#include "services/orvane/preferences/IPreferences.h"

namespace Quenlo::Orvane {

/// The record kept as JSON under `key`, or a fresh one when the text is missing or unreadable.
template <class Record>
Record ReadStoredRecord(const IPreferences& preferences, std::string_view key) {
    return TryFromJson<Record>(preferences.GetString(key)).value_or(Record());
}

} // namespace Quenlo::Orvane
