#include "services/orvane/persistence/currency/CurrencyManager.h"

#include "services/orvane/persistence/PersistenceManager.h"

#include <fmt/format.h>

namespace Quenlo::Orvane {

std::string CurrencyBalanceChanged::ToString() const {
    return fmt::format("[CurrencyBalanceChangeEvent: Account={}, OldBalance={}]", Account ? Account->ToString() : "",
                       OldBalance);
}

CurrencyManager::CurrencyManager(const Ref<PersistenceManagerBase>& persistenceManager,
                                 const std::vector<const ICurrency*>& currencies)
    : persistenceManager(persistenceManager) {
    for (const ICurrency* currency : currencies)
        initialBalancesById.Add(currency->GetId(), currency->GetInitialBalance());
    SynchronizeAccounts();
    persistenceManager->OnRestoreStateApplied.Add(this, [this] { OnCurrencyBalanceChange({}); });
}

int64_t CurrencyManager::GotCurrency(const ICurrency& currency, int64_t amount, const IGcTemplate& gcEvent) {
    CurrencyAccount& account = OpenAccount(currency);
    account.Credit(amount);
    return Commit(currency, account, amount, gcEvent);
}

int64_t CurrencyManager::TakeCurrency(const ICurrency& currency, int64_t amount, const IGcTemplate& gcEvent) {
    CurrencyAccount& account = OpenAccount(currency);
    account.Debit(amount);
    return Commit(currency, account, -amount, gcEvent);
}

CurrencyAccount& CurrencyManager::OpenAccount(const ICurrency& currency) {
    auto& accounts = persistenceManager->GetUserEntity().CurrencyAccountsById;
    const std::string id = currency.GetId();
    if (const auto* account = accounts.Find(id); account && *account)
        return **account;
    SynchronizeAccounts();
    if (!initialBalancesById.Contains(id))
        throw KeyNotFoundException(fmt::format("There is no currency \"{}\"", id));
    return *accounts.At(id);
}

void CurrencyManager::SynchronizeAccounts() {
    auto& accounts = persistenceManager->GetUserEntity().CurrencyAccountsById;
    for (const auto& [id, initialBalance] : initialBalancesById)
        if (!accounts[id])
            accounts[id] = std::make_unique<CurrencyAccount>(id, initialBalance);
}

int64_t CurrencyManager::Commit(const ICurrency& currency, const CurrencyAccount& account, int64_t change,
                                const IGcTemplate& gcEvent) {
    const int64_t newBalance = account.Balance;
    persistenceManager->Save(UserEntitySaveType::Disk);
    gcEvent.Post(account.Id.value_or(currency.GetId()), change, newBalance);
    if (change != 0)
        OnCurrencyBalanceChange({.Account = &account, .OldBalance = newBalance - change, .CurrencyType = &currency});
    return newBalance;
}

} // namespace Quenlo::Orvane
