/*
 * Gathers a run's arguments from the player's selected character and the skin equipped on it, and
 * starts the loading of an era. PrepareRun only creates the loader, so LoadStartingEra has to be
 * given that loader before the era's assets can arrive.
 */
#include "runner/world/RunnerStateArgs.h"

#include "model/config/catalogs/EraCatalog.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/CharacterManager.h"
#include "model/logic/characters/SkinManager.h"
#include "runner/world/generator/WorldAssetsLoader.h"
#include "settings/PerformanceSettingsHelper.h"

namespace Quenlo::Vantrel::Runner {

RunnerStateArgs PrepareRun(const UserContext& player, const EraCatalogEntry& era, RunnerStartType type,
                           SourceScreenEnum source) {
    const std::string characterId = player.GetCharacterManager().GetSelectedCharacterId();
    // UnlockingEra and OpenComplianceOnQuit are not named here and keep the struct's defaults, so
    // a caller that needs others sets them on the result.
    return {.RunnerCharacterId = characterId,
            .RunnerCharacterSkinId = player.GetSkinManager().GetEquippedSkinId(characterId),
            .RunnerCharacterName = characterId,
            .StartingEra = era.Id,
            .StartType = type,
            .SourceScreen = source,
            .WorldAssetsLoader = std::make_shared<WorldAssetsLoader>()};
}

void LoadStartingEra(WorldAssetsLoader& loader, const EraCatalogEntry& era) {
    WorldAssetsLoader::UnloadNonMatchingEra(era.Id);
    loader.LoadAssets(era, PerformanceSettingsHelper::GetQualityLevel());
}

} // namespace Quenlo::Vantrel::Runner
