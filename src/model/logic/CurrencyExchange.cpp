/*
 * Converts an amount by looking up a rate, multiplying and rounding up to a whole number. The
 * rates are read from the provider at each call, so nothing is cached.
 */
#include "model/logic/CurrencyExchange.h"

#include "model/config/remote/ConfigurationProvider.h"
#include "model/logic/WholeAmount.h"

namespace Quenlo::Vantrel {

int CurrencyExchange::ExchangeCurrency(CurrencyType from, CurrencyType to, int64_t amount) const {
    // With a rate of 2.5, an amount of 3 gives 7.5 and so 8.
    return ToWholeAmount(std::ceil(static_cast<float>(amount) * GetRate(from, to)));
}

float CurrencyExchange::GetRate(CurrencyType from, CurrencyType to) const {
    // Direction is the outer loop, so a rate listed from the target wins even if the opposite one
    // stands earlier in the configuration.
    for (const auto& [source, target] : {std::pair(to, from), std::pair(from, to)})
        for (const CurrencyExchangeRateConfig& rate : *provider.GameExtConfiguration.ExchangeRates)
            if (rate.From == source && rate.To == target)
                return rate.Rate;
    return 1;
}

} // namespace Quenlo::Vantrel
