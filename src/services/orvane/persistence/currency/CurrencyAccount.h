#pragma once

#include "core/fields/Reflected.h"

#include <cstdint>
#include <optional>
#include <string>

namespace Quenlo::Orvane {

/// One balance of the saved player, with the totals that led to it. Only the currency manager changes it.
class CurrencyAccount {
public:
    int64_t Balance = 0;
    int64_t CumulativeCredit = 0;
    int64_t CumulativeDebit = 0;
    std::optional<std::string> Id;

    CurrencyAccount() = default;
    CurrencyAccount(std::string id, int64_t balance) : Balance(balance), Id(std::move(id)) {}

    /// What is free can be had even in debt.
    bool CanDebit(int64_t amount) const { return amount == 0 || Balance >= amount; }
    std::string ToString() const;

    static void Describe(FieldTable<CurrencyAccount>& table);

private:
    friend class CurrencyManager;

    void Credit(int64_t amount);
    void Debit(int64_t amount);
};

} // namespace Quenlo::Orvane
