#pragma once

#include "model/config/CurrencyType.h"

#include <cstdint>

namespace Quenlo::Vantrel {

class ConfigurationProvider;

/// Says what an amount of one currency is worth in another, at the rates of the moment. It changes no balance.
class CurrencyExchange {
public:
    explicit CurrencyExchange(const ConfigurationProvider& provider) : provider(provider) {}

    /// Rounded up. A configured rate serves both directions as it stands, and of two the one listed from `to` wins.
    /// Without any, the rate is 1.
    int ExchangeCurrency(CurrencyType from, CurrencyType to, int64_t amount) const;

private:
    float GetRate(CurrencyType from, CurrencyType to) const;

    const ConfigurationProvider& provider;
};

} // namespace Quenlo::Vantrel
