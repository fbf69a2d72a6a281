/*
 * Ties the player's saved record to the parts of the logic that work on it. The constructor builds
 * the parts, Init starts them, and the getters then hand them out by reference. The user and the
 * currency accounts are fetched from the services at each call, so a restored player takes effect
 * without rebuilding anything. Unlocking changes the record first and then lets the time machine
 * adapt, and each new session updates the counters before they are reported.
 */
#include "model/logic/UserContext.h"

#include "analytics/SharedRecords.h"
#include "analytics/UserInfoEvents.h"
#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/CurrencyCatalog.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/CurrencyExchange.h"
#include "model/logic/EraSelector.h"
#include "model/logic/IContext.h"
#include "model/logic/PreRegistrationManager.h"
#include "model/logic/PreRunnerSettings.h"
#include "model/logic/TutorialController.h"
#include "model/logic/characters/CharacterManager.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/rewards/LootBoxKeyProvider.h"
#include "model/logic/rewards/LootBoxes.h"
#include "model/logic/rewards/Rewards.h"
#include "model/logic/rewards/Roulette.h"
#include "model/logic/rewards/Stickers.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/persistence/PersistenceManager.h"
#include "services/orvane/persistence/currency/CurrencyManager.h"
#include "services/orvane/timers/AppSession.h"
#include "services/orvane/timers/AppTiming.h"
#include "services/orvane/wrappers/CountryCodeOverrideManager.h"

namespace Quenlo::Vantrel {

using Orvane::CurrencyAccount;

// Members are built in the order of declaration and destroyed in reverse. The two references come
// first because the initialisers below use them.
struct UserContext::Progression {
    const IContext& Context;
    // Refers to the UserContext that is still under construction. A part may store it while being
    // built but must not call it yet, because the pointer to this struct is not set until all
    // parts exist.
    const UserContext& Player;

    // Dereferenced while building, so the services must be filled in before the UserContext is
    // made. The next line needs the configuration provider in the same way.
    Orvane::CountryCodeOverrideManager CountryCode{*Context.GetServices().BackendConfigurationManager};
    CurrencyExchange Exchange{Context.GetConfigurationProvider()};
    TimeMachine Machine{Context};
    Rewards Pools{Context};
    LootBoxes Boxes{Context};
    // Takes Pools, so it has to stay below it.
    Roulette Wheel{Pools};
    Stickers Albums{Context};
    CharacterManager Characters{Context};
    SkinManager Skins{Context};
    LootBoxKeyProvider Keys{Context};
    PreRunnerSettings NextRun{};
    TutorialController Tutorial{Player};
    EraSelector Eras{Context};
    PreRegistrationManager PreRegistration{};
};

// The braces set the two references, and the default initialisers build the rest. The parts are
// started later, in Init.
UserContext::UserContext(const IContext& context) : context(context), progression(new Progression{context, *this}) {}

// Stands below the definition of Progression, since deleting an object through a pointer needs its
// complete type.
UserContext::~UserContext() = default;

// To be called once: a second call would lower the era multiplier again, add the previous
// session's duration twice and register the listeners anew.
void UserContext::Init() {
    progression->Machine.Init();
    progression->Pools.Init();
    progression->Albums.Init();
    progression->Keys.Init();
    progression->Eras.Init();
    // A new user object may be at another level with other eras unlocked, so the time machine has
    // to be fitted to it.
    context.GetServices().PersistenceManager->OnUserEntityReplaced.Add(this,
                                                                       [this] { progression->Machine.FitToPlayer(); });
    // The time span passed in is not used; CountSession asks the services itself.
    context.GetServices().AppSession->OnNewSession.Add(this, [this](TimeSpan) { CountSession(); });
    // Counts the session of this launch, with the parts started; the listener is for the ones that
    // follow.
    CountSession();
}

VtVantrelUser& UserContext::GetUser() const {
    // A cast to a reference throws std::bad_cast if the manager keeps another kind of user.
    return dynamic_cast<VtVantrelUser&>(context.GetServices().PersistenceManager->GetUserEntity());
}

// Const, as the change happens in the services. This lets TutorialController save through its
// const reference.
void UserContext::SaveUser(Orvane::UserEntitySaveType type) const {
    context.GetServices().PersistenceManager->Save(type);
}

Orvane::CurrencyManager& UserContext::GetCurrencyManager() const {
    return *context.GetServices().CurrencyManager;
}

const CurrencyCatalog& UserContext::GetCurrencyCatalog() const {
    return *context.GetCatalogs().CurrencyCatalog;
}

const CurrencyAccount& UserContext::GetCurrencyAccount(CurrencyType currency) const {
    // The catalog must have an entry for the currency, because the result is dereferenced without
    // a check. GotCurrency and TakeCurrency rely on the same.
    return GetCurrencyManager().GetCurrencyAccount(*GetCurrencyCatalog().GetByCurrencyType(currency));
}

int64_t UserContext::GetCurrencyBalance(CurrencyType currency) const {
    return GetCurrencyAccount(currency).Balance;
}

// Goes through the manager instead of changing the balance directly, so that the cause is passed
// on with the amount.
void UserContext::GotCurrency(CurrencyType currency, int64_t amount, const Orvane::IGcTemplate& cause) {
    GetCurrencyManager().GotCurrency(*GetCurrencyCatalog().GetByCurrencyType(currency), amount, cause);
}

void UserContext::TakeCurrency(CurrencyType currency, int64_t amount, const Orvane::IGcTemplate& cause) {
    GetCurrencyManager().TakeCurrency(*GetCurrencyCatalog().GetByCurrencyType(currency), amount, cause);
}

GcBountyBoxData UserContext::GetGcBountyBoxData() const {
    using enum CurrencyType;
    // The accounts double as counters: the credit of the box currency is the number earned, the
    // debit the number opened. With 10 credited and 7 debited, the data says 10 earned and 7
    // opened.
    const CurrencyAccount& boxes = GetCurrencyAccount(RunningBoxes);
    const CurrencyAccount& keys = GetCurrencyAccount(Keys);
    return {.CumulativeRunningBoxesEarned = boxes.CumulativeCredit,
            .CumulativeRunningBoxesOpened = boxes.CumulativeDebit,
            .TimeMachineLevel = GetTimeMachine().GetCurrentLevelNumber(),
            .TimeMachineLevelProgress = GetTimeMachine().GetAnalyticsProgress(),
            .TimeUntilNewKey = GetLootBoxKeyProvider().GetMinutesTillNewKey(),
            .KeysBalance = keys.Balance,
            .CumulativeKeysEarned = keys.CumulativeCredit,
            .CumulativeKeysUsed = keys.CumulativeDebit,
            .InstantBoxesInfo = {{BoxTypeEnum::PremiumBox, GetCurrencyAccount(PremiumBoxes).CumulativeCredit},
                                 {BoxTypeEnum::EpicBox, GetCurrencyAccount(EpicBoxes).CumulativeCredit},
                                 {BoxTypeEnum::TimeMachineBox, GetCurrencyAccount(TimeMachineBoxes).CumulativeCredit}}};
}

void UserContext::UnlockEra(int eraLevel) {
    VtVantrelUser& user = GetUser();
    // Must come before the new level is added: with two eras unlocked the size is 2, which is the
    // index that the push below fills. The new era thereby becomes the chosen one.
    user.CurrentEraIndex = static_cast<int>(user.UnlockedEraLevels.size());
    user.UnlockedEraLevels.push_back(eraLevel);
    GetEraSelector().OnEraUnlocked();
    // Comes last, so that the machine sees the longer list. The player is not saved here.
    GetTimeMachine().FitToPlayer();
}

void UserContext::UnlockSpecialPath(int eraLevel) {
    // The level is added as it comes, without a test for duplicates, and before the machine is
    // fitted.
    GetUser().UnlockedSpecialPathLevels.push_back(eraLevel);
    GetTimeMachine().FitToPlayer();
}

void UserContext::CountSession() {
    const ModelServices& services = context.GetServices();
    // Compares dates, not elapsed time: a pause at 23:50 and a start at 00:10 add a day, two
    // sessions on one date do not. An absence of five days still adds one, since days played are
    // counted.
    if (services.AppTiming->GetPauseTime().Date() < services.AppTiming->GetStartTime().Date())
        ++GetUser().ActiveDaySinceInstall;
    // A session's length is added when the following one begins, so the total covers finished
    // sessions.
    GetUser().TotalSessionDurationInMs += services.AppSession->GetPreviousSessionDuration().WholeMilliseconds();
    // Comes after both updates, so that the report contains them.
    ReportCumulativeCounts();
}

void UserContext::ReportCumulativeCounts() const {
    const ModelServices& services = context.GetServices();
    const VtVantrelUser& user = GetUser();
    const GcBountyBoxData boxData = GetGcBountyBoxData();
    // A device clock set back before the first start makes this negative; the count of days below
    // is then held at 0.
    const TimeSpan sinceInstall = Orvane::AppTiming::UtcNow() - services.AppTiming->GetFirstStartTime();

    // The running session is reported separately from the total, which does not yet include it.
    // The box and key figures are taken from boxData, so they are worked out once.
    CumulativeCountsData counts{.DaysSinceInstall = std::max(sinceInstall.Days(), 0),
                                .ActiveDaysSinceInstall = user.ActiveDaySinceInstall,
                                .SessionDuration =
                                    services.AppSession->GetCurrentSessionRunningDuration().WholeMilliseconds(),
                                .TotalSessionDuration = user.TotalSessionDurationInMs,
                                .RunSequenceNumber = user.NumberOfRuns,
                                .CumulativeRunningBoxesEarned = boxData.CumulativeRunningBoxesEarned,
                                .CumulativeRunningBoxesOpened = boxData.CumulativeRunningBoxesOpened,
                                .TimeMachineLevel = boxData.TimeMachineLevel,
                                .TimeMachineLevelProgress = boxData.TimeMachineLevelProgress,
                                .TimeUntilNewKey = boxData.TimeUntilNewKey};
    // Goes through the whole enum, so currencies with a zero balance are reported too. A currency
    // added to the enum needs a catalog entry, or the lookup of its account fails here.
    for (const CurrencyType currency : EnumValues<CurrencyType>()) {
        const CurrencyAccount& account = GetCurrencyAccount(currency);
        counts.BalanceInfo.push_back({GetCurrencyCatalog().GetByCurrencyType(currency)->Id, account.Balance,
                                      account.CumulativeCredit, account.CumulativeDebit});
    }
    // The record is moved because this is its last use.
    PostEvent(UserInfoCumulativeCounts{std::move(counts)});
}

// This and the getters below refer into Progression, so the references hold as long as the
// UserContext does. Being const does not stop some of them from giving out parts that can be
// changed, since constness ends at the pointer.
Orvane::CountryCodeOverrideManager& UserContext::GetCountryCodeOverrideManager() const {
    return progression->CountryCode;
}

const CurrencyExchange& UserContext::GetCurrencyExchange() const {
    return progression->Exchange;
}

TimeMachine& UserContext::GetTimeMachine() const {
    return progression->Machine;
}

// Handed out as const, like the exchange, the loot boxes, the roulette and the stickers: callers
// may query these parts but not change them.
const Rewards& UserContext::GetRewards() const {
    return progression->Pools;
}

const LootBoxes& UserContext::GetLootBoxes() const {
    return progression->Boxes;
}

const Roulette& UserContext::GetRoulette() const {
    return progression->Wheel;
}

const Stickers& UserContext::GetStickers() const {
    return progression->Albums;
}

CharacterManager& UserContext::GetCharacterManager() const {
    return progression->Characters;
}

SkinManager& UserContext::GetSkinManager() const {
    return progression->Skins;
}

LootBoxKeyProvider& UserContext::GetLootBoxKeyProvider() const {
    return progression->Keys;
}

// Shared, changeable state: EraSelector writes the starting era here. It is no part of the saved
// user, so it begins with its defaults at each launch.
PreRunnerSettings& UserContext::GetPreRunnerSettings() const {
    return progression->NextRun;
}

TutorialController& UserContext::GetTutorialController() const {
    return progression->Tutorial;
}

// UnlockEra also reaches the selector this way, to restart the multiplier.
EraSelector& UserContext::GetEraSelector() const {
    return progression->Eras;
}

// The status can be changed through this reference and lives as long as the UserContext, starting
// at NotStarted.
PreRegistrationManager& UserContext::GetPreRegistrationManager() const {
    return progression->PreRegistration;
}

} // namespace Quenlo::Vantrel
