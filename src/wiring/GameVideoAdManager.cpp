/*
 * Supplies the built-in table of video placements and overrides their limits from the backend
 * configuration. The table is the starting point; each configuration that arrives goes through
 * OnGridLoaded, which passes on just the limits it contains.
 */
#include "wiring/GameVideoAdManager.h"

#include "model/config/remote/GameBackendConfiguration.h"
#include "services/orvane/backend/BackendConfigurationManager.h"

namespace Quenlo::Vantrel {

std::span<const GameVideoAdManager::Position> GameVideoAdManager::GetVideoAdPlacementPositions() {
    constexpr int Plenty = 10000;
    // Static, because the returned span refers to the array after the function has ended.
    static const Position Positions[] = {
        {VideoAdPlacementId::LootBox, {.DailyCap = Plenty}, "instant-key"},
        {VideoAdPlacementId::Roulette, {.DailyCap = Plenty}, "random-reward"},
        {VideoAdPlacementId::SaveMe, {.DailyCap = Plenty}, "continue-run"},
        {VideoAdPlacementId::TimeMachineOffer, {.DailyCap = 2}, "resource-fill"},
    };
    return Positions;
}

GameVideoAdManager::GameVideoAdManager(Orvane::BackendConfigurationManager& backendConfigurationManager,
                                       Orvane::VideoAdManager<VideoAdPlacementId>& videoAdManager)
    : videoAdManager(videoAdManager) {
    // videoAdManager is set in the initialiser list, so OnGridLoaded finds it ready even if the
    // registration calls it at once.
    backendConfigurationManager.RegisterAndTriggerConfigurationChanged<GameBackendConfiguration>(
        {this, &GameVideoAdManager::OnGridLoaded});
}

void GameVideoAdManager::OnGridLoaded(const std::shared_ptr<GameBackendConfiguration>& backendConfiguration) {
    // Both levels are optional; without either, the present limits stay.
    if (!backendConfiguration->Ext || !backendConfiguration->Ext->RewardVideoConfig)
        return;
    const RewardVideoConfig& limits = *backendConfiguration->Ext->RewardVideoConfig;
    TryUpdateVideoAdPlacementConfig(VideoAdPlacementId::LootBox, limits.LootBoxVideoConfig);
    TryUpdateVideoAdPlacementConfig(VideoAdPlacementId::Roulette, limits.RouletteVideoConfig);
    TryUpdateVideoAdPlacementConfig(VideoAdPlacementId::SaveMe, limits.SaveMeVideoConfig);
    TryUpdateVideoAdPlacementConfig(VideoAdPlacementId::TimeMachineOffer, limits.TimeMachineOfferVideoConfig);
}

void GameVideoAdManager::TryUpdateVideoAdPlacementConfig(
    VideoAdPlacementId placementId, const std::optional<Orvane::BaseVideoPlacementConfig>& config) {
    // Each placement stands alone: a configuration with limits for SaveMe only leaves the other
    // three as they were.
    if (config)
        videoAdManager->SetVideoAdPlacementConfig(placementId, config);
}

} // namespace Quenlo::Vantrel
