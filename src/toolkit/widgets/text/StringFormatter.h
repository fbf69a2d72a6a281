#pragma once

#include "core/time/TimeSpan.h"
#include "shell/localization/L10n.h"

/// Numbers, prices and countdowns as every screen writes them.
namespace Quenlo::Vantrel::StringFormatter {

/// "1,234,567", in every language.
std::string ToStringFormat(int64_t value);

/// An amount with its icon, which as a rule comes from `TextSprite::GetText`.
std::string GetLocalizedCurrencyValue(std::string_view currencyIconString, int64_t value);

template <class... Arguments>
std::string GetLocalizedString(std::string_view key, const Arguments&... arguments) {
    return L10n::GetText(key, arguments...);
}

/// "00:59:59". A day counts as 24 hours.
std::string ToClockStringFormat(TimeSpan remaining);
/// "59:59" or "01:00:00".
std::string ToKeyStringFormat(TimeSpan remaining);

} // namespace Quenlo::Vantrel::StringFormatter
