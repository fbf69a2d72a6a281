#pragma once

#include "core/containers/OrderedMap.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "services/orvane/persistence/currency/CurrencyAccount.h"
#include "services/orvane/persistence/currency/ICurrency.h"

#include <vector>

namespace Quenlo::Orvane {

class PersistenceManagerBase;

/// Good for the length of the call that carries it. It is empty when a restore may change every balance.
struct CurrencyBalanceChanged {
    const CurrencyAccount* Account = nullptr;
    int64_t OldBalance = 0;
    const ICurrency* CurrencyType = nullptr;

    std::string ToString() const;
};

/// Keeps the balances inside the saved player. Every change is saved, then reported to analytics, then announced.
/// A currency that has no account and was not listed at construction throws `KeyNotFoundException`.
class CurrencyManager : public Trackable {
public:
    Callback<const CurrencyBalanceChanged&> OnCurrencyBalanceChange;

    /// Opens the accounts that the player lacks. The currencies are only read here; two with one id throw.
    CurrencyManager(const Ref<PersistenceManagerBase>& persistenceManager,
                    const std::vector<const ICurrency*>& currencies);

    /// Do not keep it beyond the frame: a restore replaces the player, accounts and all.
    const CurrencyAccount& GetCurrencyAccount(const ICurrency& currency) { return OpenAccount(currency); }
    bool CanDebit(const ICurrency& currency, int64_t amount) { return OpenAccount(currency).CanDebit(amount); }

    /// Returns the new balance.
    int64_t GotCurrency(const ICurrency& currency, int64_t amount, const IGcTemplate& gcEvent);
    /// Returns the new balance, which may be negative: ask `CanDebit` first.
    int64_t TakeCurrency(const ICurrency& currency, int64_t amount, const IGcTemplate& gcEvent);

private:
    CurrencyAccount& OpenAccount(const ICurrency& currency);
    void SynchronizeAccounts();
    int64_t Commit(const ICurrency& currency, const CurrencyAccount& account, int64_t change,
                   const IGcTemplate& gcEvent);

    Ref<PersistenceManagerBase> persistenceManager;
    OrderedMap<std::string, int64_t> initialBalancesById;
};

} // namespace Quenlo::Orvane
