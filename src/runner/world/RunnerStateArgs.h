#pragma once

#include "analytics/RunEvents.h"
#include "model/config/RunnerStartType.h"

#include <memory>
#include <string>

namespace Quenlo::Vantrel {
class EraCatalogEntry;
class UserContext;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

class WorldAssetsLoader;

/// What a run starts from. Characters, skins and eras are named by their catalog ids.
struct RunnerStateArgs {
    std::string RunnerCharacterId;
    std::string RunnerCharacterSkinId;
    /// What analytics and the screens around the run call the character.
    std::string RunnerCharacterName;
    std::string StartingEra = "EraPrehistoric";
    /// The era that an era-unlock run opens.
    std::string UnlockingEra = "EraAncient";
    RunnerStartType StartType = RunnerStartType::NormalRun;
    SourceScreenEnum SourceScreen = SourceScreenEnum::Main;
    /// Puts the consent dialog, if it is waiting, before the game-over screen.
    bool OpenComplianceOnQuit = false;
    /// The caller makes it, and has it load the starting era before or after presenting: the run waits for it.
    std::shared_ptr<Runner::WorldAssetsLoader> WorldAssetsLoader;

    bool IsRunnerType(RunnerStartType type) const { return StartType == type; }
};

/// A run of the selected character. Its loader has nothing to load yet.
RunnerStateArgs PrepareRun(const UserContext& player, const EraCatalogEntry& era, RunnerStartType type,
                           SourceScreenEnum source);
/// Starts loading the era that a run begins in, and unloads the others.
void LoadStartingEra(WorldAssetsLoader& loader, const EraCatalogEntry& era);

} // namespace Quenlo::Vantrel::Runner
