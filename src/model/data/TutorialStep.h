/*
 * The order matters: TutorialController compares steps and adds one to reach the next, from None
 * at 0 to TutorialSkinEquipped at 4.
 */
#pragma once

namespace Quenlo::Vantrel {

enum class TutorialStep { None, RunnerFinished, LootBoxOpened, TimeMachineUpgraded, TutorialSkinEquipped };

} // namespace Quenlo::Vantrel
