/*
 * Converts between typed values and the text that a concrete store keeps. Setters end in Store and
 * getters start from FindString, so an implementation deals with text alone. Getters that convert
 * treat an absent key and unreadable text alike, and both give the default. Whole numbers and
 * dates share one lenient parser.
 */
#include "services/orvane/preferences/IPreferences.h"

#include "core/errors/Exceptions.h"
#include "core/text/Parse.h"
#include "core/text/Strings.h"

namespace Quenlo::Orvane {
namespace {

/// Removes a sign from either end of the number and returns it.
std::string TakeSign(std::string_view& number) {
    // Minus is tried first and one sign at most is taken: "5 -" leaves "5" and returns "-". A
    // second sign stays in the text, and the caller's digit check then rejects it.
    for (const char sign : {'-', '+'}) {
        if (number.starts_with(sign))
            number.remove_prefix(1);
        else if (number.ends_with(sign))
            number = Trim(number.substr(0, number.size() - 1));
        else
            continue;
        return {sign};
    }
    return "+";
}

std::optional<int64_t> TryParseWholeNumber(std::string_view text) {
    text = Trim(text);
    const std::string sign = TakeSign(text);
    // A fraction is accepted when it holds nothing but zeros: "1,234.00" becomes "1,234", while
    // "1.50" is refused. With no digits before the point, ".0" counts as "0".
    if (const size_t point = text.find('.'); point != text.npos) {
        if (text.find_first_not_of('0', point + 1) != text.npos)
            return std::nullopt;
        text = point == 0 && text.size() > 1 ? "0" : text.substr(0, point);
    }
    // Commas may stand anywhere but in front; their grouping is not checked, so "1,2" reads as 12.
    if (text.starts_with(',') || text.find_first_not_of("0123456789,") != text.npos)
        return std::nullopt;
    // The sign goes back on before parsing, because the lowest 64-bit value has a magnitude that
    // does not fit without its minus.
    return TryParseLong(sign + Replace(text, ",", ""));
}

} // namespace

bool IPreferences::HasKey(std::string_view key) const {
    return FindString(key).has_value();
}

bool IPreferences::GetBool(std::string_view key, bool defaultValue) const {
    return TryParseBool(GetString(key)).value_or(defaultValue);
}

int IPreferences::GetInt(std::string_view key, int defaultValue) const {
    return TryParseInt(GetString(key)).value_or(defaultValue);
}

int64_t IPreferences::GetLong(std::string_view key, int64_t defaultValue) const {
    return TryParseWholeNumber(GetString(key)).value_or(defaultValue);
}

// The default stands in for an absent key only; a stored empty text is returned as it is.
std::string IPreferences::GetString(std::string_view key, std::string_view defaultValue) const {
    return FindString(key).value_or(std::string(defaultValue));
}

// Two steps can fail, reading the number and turning it into a date, and either one gives the
// default.
DateTime IPreferences::GetDateTime(std::string_view key, DateTime defaultValue) const {
    const std::optional<int64_t> binary = TryParseWholeNumber(GetString(key));
    return binary ? DateTime::TryFromBinary(*binary).value_or(defaultValue) : defaultValue;
}

void IPreferences::Set(std::string_view key, bool value) {
    Store(key, value ? "True" : "False");
}

void IPreferences::Set(std::string_view key, int value) {
    Store(key, std::to_string(value));
}

void IPreferences::Set(std::string_view key, int64_t value) {
    Store(key, std::to_string(value));
}

void IPreferences::Set(std::string_view key, DateTime value) {
    Set(key, value.ToBinary());
}

void IPreferences::Set(std::string_view key, std::string_view value) {
    Store(key, value);
}

void IPreferences::Set(std::string_view key, const char* value) {
    if (!value)
        throw ArgumentNullException("value");
    Store(key, value);
}

} // namespace Quenlo::Orvane
