#pragma once

#include "core/json/Json.h"
#include "services/orvane/preferences/IPreferences.h"

namespace Quenlo::Orvane {

/// The record kept as JSON under `key`, or a fresh one when the text is missing or unreadable.
template <class Record>
Record ReadStoredRecord(const IPreferences& preferences, std::string_view key) {
    const std::optional<std::string> text = preferences.FindString(key);
    if (!text)
        return {};
    try {
        return FromJson<std::optional<Record>>(*text).value_or(Record());
    } catch (const JsonException&) {
        return {};
    }
}

} // namespace Quenlo::Orvane
