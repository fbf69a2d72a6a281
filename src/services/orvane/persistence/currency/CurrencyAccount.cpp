#include "services/orvane/persistence/currency/CurrencyAccount.h"

#include "core/fields/FieldTable.h"

#include <fmt/format.h>

namespace Quenlo::Orvane {

void CurrencyAccount::Describe(FieldTable<CurrencyAccount>& table) {
    table.Field("Balance", "b", &CurrencyAccount::Balance);
    table.Field("CumulativeCredit", "cC", &CurrencyAccount::CumulativeCredit);
    table.Field("CumulativeDebit", "cD", &CurrencyAccount::CumulativeDebit);
    table.Field("Id", "id", &CurrencyAccount::Id);
}

std::string CurrencyAccount::ToString() const {
    return fmt::format("[CurrencyAccount: Id={}, Balance={}, CumulativeDebit={}, CumulativeCredit={}]", Id.value_or(""),
                       Balance, CumulativeDebit, CumulativeCredit);
}

void CurrencyAccount::Credit(int64_t amount) {
    Balance += amount;
    CumulativeCredit += amount;
}

void CurrencyAccount::Debit(int64_t amount) {
    Balance -= amount;
    CumulativeDebit += amount;
}

} // namespace Quenlo::Orvane
