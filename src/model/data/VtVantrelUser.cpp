/*
 * Brings a restored player into a state that the game's logic can work with, and names the fields
 * of the record. OnRestore first fills in what is absent, then limits the counters and currency
 * accounts, and last completes the list of tutorial steps. The repairs leave valid values
 * unchanged, so running them again does no harm.
 */
#include "model/data/VtVantrelUser.h"

#include "core/fields/Enums.h"

#include <algorithm>
#include <limits>

namespace Quenlo::Vantrel {
namespace {

// A level as the era catalog knows it, not an index; it ends up at index 0 of UnlockedEraLevels.
constexpr int FirstEraLevel = 1;

/// Beyond anything that play can reach, and with room left to count on.
template <class Number>
constexpr Number Ceiling = std::numeric_limits<Number>::max() / 4;

// Handles each argument by its own type: an int of -5 becomes 0, and one above 536870911 becomes
// 536870911. The type is given to clamp explicitly because the literal 0 is an int and would not
// match an int64_t.
template <class... Counts>
void LimitCounts(Counts&... counts) {
    ((counts = std::clamp<Counts>(counts, 0, Ceiling<Counts>)), ...);
}

/// The lessons build on each other: one that is missing before a later one would never be offered again.
void CloseGaps(std::vector<TutorialStep>& done) {
    // Relies on the values coming in the order in which the steps are declared.
    const std::vector<TutorialStep> steps = EnumValues<TutorialStep>();
    // Searches backwards, so the first hit is the highest step done, wherever it stands in the
    // list.
    const auto last = std::find_first_of(steps.rbegin(), steps.rend(), done.begin(), done.end());
    // The base of a reverse iterator lies one past its element, so the hit is included: {None,
    // LootBoxOpened} becomes {None, RunnerFinished, LootBoxOpened}. Without a hit the base is the
    // beginning, and the maximum keeps None.
    done.assign(steps.begin(), std::max(last.base(), steps.begin() + 1));
}

} // namespace

// The parameter has no name because the repairs are the same for each kind of persistence.
void VtVantrelUser::OnRestore(Orvane::PersistenceType) {
    if (UnlockedEraLevels.empty())
        UnlockedEraLevels.push_back(FirstEraLevel);
    // The check is needed, since InitializeData would replace a valid selection. The skins below
    // need none, as existing maps are left alone there.
    if (!CharacterUserData.IsInitialized())
        CharacterUserData.InitializeData();
    SkinUserData.InitializeNewSkinData(DefaultCharacterId, DefaultSkinId);

    LimitCounts(NumberOfRuns, TimeMachineLevel, ActiveDaySinceInstall, TotalSessionDurationInMs);
    // An entry may hold a null account, which is skipped.
    for (const auto& [id, account] : CurrencyAccountsById)
        if (account)
            LimitCounts(account->Balance, account->CumulativeCredit, account->CumulativeDebit);
    CloseGaps(Tutorial.DoneTutorialSteps);
}

void VtVantrelUser::Describe(FieldTable<VtVantrelUser>& table) {
    table.Field("HighScore", "hS", &VtVantrelUser::HighScore);
    table.Field("NumberOfRuns", "nR", &VtVantrelUser::NumberOfRuns);
    table.Field("TimeMachineLevel", "tML", &VtVantrelUser::TimeMachineLevel);
    table.Field("LootBoxData", "lBUD", &VtVantrelUser::LootBoxData);
    table.Field("CharacterUserData", "cUD", &VtVantrelUser::CharacterUserData);
    table.Field("SkinUserData", "sUD", &VtVantrelUser::SkinUserData);
    table.Field("Tutorial", "t", &VtVantrelUser::Tutorial);
    table.Field("Settings", "s", &VtVantrelUser::Settings);
    table.Field("RateThisApp", "rTA", &VtVantrelUser::RateThisApp);
    table.Field("Notifications", "nD", &VtVantrelUser::Notifications);
    table.Field("ActiveDaySinceInstall", "aDSI", &VtVantrelUser::ActiveDaySinceInstall);
    table.Field("TotalSessionDurationInMs", "tSDIM", &VtVantrelUser::TotalSessionDurationInMs);
    table.Field("LastEraProbabilityMultiplier", "lEPM", &VtVantrelUser::LastEraProbabilityMultiplier);
    table.Field("UserStickers", "uS", &VtVantrelUser::UserStickers);
    table.Field("UnlockedEraLevels", "uEL", &VtVantrelUser::UnlockedEraLevels);
    table.Field("CurrentEraIndex", "cE", &VtVantrelUser::CurrentEraIndex);
    table.Field("UnlockedSpecialPathLevels", "uSPL", &VtVantrelUser::UnlockedSpecialPathLevels);
}

} // namespace Quenlo::Vantrel
