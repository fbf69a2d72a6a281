#pragma once

#include "core/object/Trackable.h"
#include "model/config/CurrencyType.h"
#include "services/orvane/persistence/PersistenceType.h"

#include <cstdint>
#include <memory>

namespace Quenlo::Orvane {
class CountryCodeOverrideManager;
class CurrencyAccount;
class CurrencyManager;
class IGcTemplate;
} // namespace Quenlo::Orvane

namespace Quenlo::Vantrel {

class CharacterManager;
class CurrencyCatalog;
class CurrencyExchange;
class EraSelector;
class IContext;
class LootBoxes;
class LootBoxKeyProvider;
class Rewards;
class Roulette;
class SkinManager;
class Stickers;
class TimeMachine;
class TutorialController;
class VtVantrelUser;
struct GcBountyBoxData;
struct PreRegistrationManager;
struct PreRunnerSettings;

/// The one way to the player's progress: the saved player, the balances, and the services that change them.
/// It also counts the player's days and sessions.
class UserContext : public Trackable {
public:
    /// Of the context, only the services and the configuration provider need exist yet.
    explicit UserContext(const IContext& context);
    ~UserContext() override;

    /// Call once, after the configuration provider's `Init`.
    void Init();

    /// Do not keep it beyond the frame: a restore replaces the player.
    VtVantrelUser& GetUser() const;
    void SaveUser(Orvane::UserEntitySaveType type = Orvane::UserEntitySaveType::Disk) const;

    Orvane::CurrencyManager& GetCurrencyManager() const;
    const CurrencyCatalog& GetCurrencyCatalog() const;
    /// Do not keep it beyond the frame either.
    const Orvane::CurrencyAccount& GetCurrencyAccount(CurrencyType currency) const;
    int64_t GetCurrencyBalance(CurrencyType currency) const;
    /// These two save the player and report the change with its cause. A debit is not checked against the balance.
    void GotCurrency(CurrencyType currency, int64_t amount, const Orvane::IGcTemplate& cause);
    void TakeCurrency(CurrencyType currency, int64_t amount, const Orvane::IGcTemplate& cause);
    GcBountyBoxData GetGcBountyBoxData() const;

    /// The new era becomes the chosen one. Neither of these two saves.
    void UnlockEra(int eraLevel);
    void UnlockSpecialPath(int eraLevel);

    const IContext& GetContext() const { return context; }
    Orvane::CountryCodeOverrideManager& GetCountryCodeOverrideManager() const;
    const CurrencyExchange& GetCurrencyExchange() const;
    TimeMachine& GetTimeMachine() const;
    const Rewards& GetRewards() const;
    const LootBoxes& GetLootBoxes() const;
    const Roulette& GetRoulette() const;
    const Stickers& GetStickers() const;
    CharacterManager& GetCharacterManager() const;
    SkinManager& GetSkinManager() const;
    LootBoxKeyProvider& GetLootBoxKeyProvider() const;
    PreRunnerSettings& GetPreRunnerSettings() const;
    TutorialController& GetTutorialController() const;
    EraSelector& GetEraSelector() const;
    PreRegistrationManager& GetPreRegistrationManager() const;

private:
    struct Progression;

    void CountSession();
    void ReportCumulativeCounts() const;

    const IContext& context;
    const std::unique_ptr<Progression> progression;
};

} // namespace Quenlo::Vantrel
