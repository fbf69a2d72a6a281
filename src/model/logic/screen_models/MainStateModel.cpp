/*
 * Answers the hub's questions from the player's tutorial, time machine and balances, asked anew at
 * each call, so nothing here can go stale. Listeners are handed on to the time machine's own
 * event.
 */
#include "model/logic/screen_models/MainStateModel.h"

#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "model/logic/time_machine/TimeMachine.h"

namespace Quenlo::Vantrel {

TutorialStep MainStateModel::GetTutorialHintToShow() const {
    using enum TutorialStep;
    // The order of this list decides the hint: with only the first and third steps done, the
    // answer is `LootBoxOpened`.
    for (const TutorialStep step : {RunnerFinished, LootBoxOpened, TimeMachineUpgraded, TutorialSkinEquipped})
        if (!player->GetTutorialController().IsStepDone(step))
            return step;
    return None;
}

bool MainStateModel::IsTimeMachineUpgradable() const {
    const TimeMachine& machine = player->GetTimeMachine();
    // Until a box has been opened, the answer is no, even if the upgrade could be paid for.
    return player->GetTutorialController().IsStepDone(TutorialStep::LootBoxOpened) &&
           (machine.CanUpgrade() || machine.CouldUpgradeWithVideoOrHardCurrency());
}

bool MainStateModel::IsAnyFreeLootBoxAvailable() const {
    return player->GetCurrencyBalance(CurrencyType::Keys) > 0 &&
           player->GetCurrencyBalance(CurrencyType::RunningBoxes) > 0;
}

int MainStateModel::GetTimeMachineLevel() const {
    return player->GetTimeMachine().GetCurrentLevelNumber();
}

void MainStateModel::AddTimeMachineOfferChangeListener(const Callback<>& listener) const {
    player->GetTimeMachine().OnOfferStatusChanged.Add(listener);
}

} // namespace Quenlo::Vantrel
