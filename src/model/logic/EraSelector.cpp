/*
 * Picks the starting era of the next run and keeps the player's multiplier for the last era. Both
 * public selectors turn a choice into an index and leave the lookup to SetStartingEra. The
 * multiplier starts from the catalog's default, drops by one decrement at each Init, and starts
 * afresh when an era is unlocked. It is stored in the user object, but nothing here saves the
 * player.
 */
#include "model/logic/EraSelector.h"

#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/PreRunnerSettings.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"

namespace Quenlo::Vantrel {
namespace {

// The floor of the multiplier; a saved value below it is taken as not set.
constexpr float NeutralMultiplier = 1;

} // namespace

void EraSelector::Init() {
    const float saved = context.GetUserContext().GetUser().LastEraProbabilityMultiplier;
    const float fresh = context.GetCatalogs().EraCatalog->LastEraProbabilityMultiplierDefault;
    // A new player has 0 saved and so starts from the default. With a default of 3 and a decrement
    // of 0.5, the first Init stores 2.5 and the next 2. Once at 1, it stays there.
    LowerLastEraMultiplierFrom(saved < NeutralMultiplier ? fresh : saved);
}

// The default is lowered at once, so the stored value already lies one decrement below it, or at
// the floor.
void EraSelector::OnEraUnlocked() {
    LowerLastEraMultiplierFrom(context.GetCatalogs().EraCatalog->LastEraProbabilityMultiplierDefault);
}

void EraSelector::UpdateAndSetLatestUnlockedEra() {
    // Needs at least one unlocked era: an empty list gives -1, for which the lookup with at()
    // throws.
    SetStartingEra(static_cast<int>(context.GetUserContext().GetUser().UnlockedEraLevels.size()) - 1);
}

std::shared_ptr<EraCatalogEntry> EraSelector::UpdateAndSetCurrentEra() {
    const UserContext& player = context.GetUserContext();
    const int chosen = player.GetUser().CurrentEraIndex;
    // With two unlocked eras, a saved index of 2 is out of range and the run starts in era 0. The
    // saved index itself is not corrected.
    const bool isUnlocked = chosen >= 0 && chosen < std::ssize(player.GetUser().UnlockedEraLevels);
    return SetStartingEra(isUnlocked && player.GetTutorialController().IsInitialTutorialDone() ? chosen : 0);
}

std::shared_ptr<EraCatalogEntry> EraSelector::SetStartingEra(int unlockedIndex) {
    const UserContext& player = context.GetUserContext();
    const int eraLevel = player.GetUser().UnlockedEraLevels.at(unlockedIndex);
    PreRunnerSettings& settings = player.GetPreRunnerSettings();
    // The settings change only if the catalog knows the level. The result is thus the era in
    // force, which may be an earlier one, or null if none was set before.
    if (auto era = context.GetCatalogs().EraCatalog->GetByEraLevel(eraLevel))
        settings.StartingEra = std::move(era);
    return settings.StartingEra;
}

void EraSelector::LowerLastEraMultiplierFrom(float multiplier) {
    const float lowered = multiplier - context.GetCatalogs().EraCatalog->LastEraProbabilityDecrement;
    context.GetUserContext().GetUser().LastEraProbabilityMultiplier = std::max(lowered, NeutralMultiplier);
}

} // namespace Quenlo::Vantrel
