/*
 * Writes a level number on the padlock of a special path as its controller enters. The time
 * machine supplies the number: its current level index on a crossroad that is being unlocked, and
 * otherwise the level that unlocks the special path of the world's current era.
 */
#include "runner/placeables/special_paths/SpecialPathPadLock.h"

#include "engine/ui/text/WorldText.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {

void SpecialPathPadLock::Describe(FieldTable<SpecialPathPadLock>& table) {
    table.Field("unlockNumberText", &SpecialPathPadLock::unlockNumberText).Required();
}

void SpecialPathPadLock::SetUnlockLevel(std::string_view level) const {
    unlockNumberText->SetText(level);
}

void SpecialPathPadLockController::OnEnter() {
    const TimeMachine& machine = RunnerObjectsController->GetContext().GetUserContext().GetTimeMachine();
    // A padlock without a block counts as not being unlocked, and shows the era's level.
    const bool isBeingUnlocked = WorldBlock && WorldBlock->FlowState.RoadShape == PathShapeType::CrossroadUnlock;
    view->SetUnlockLevel(std::to_string(
        isBeingUnlocked ? machine.GetCurrentLevelIndex()
                        : machine.GetSpecialPathUnlockLevelForEra(WorldGenerator->CurrentEraCatalog->EraLevel)));
}

} // namespace Quenlo::Vantrel::Runner
