/*
 * Passes calls to the native wall and turns its messages into events. The constructor connects
 * five plugin events to private handlers. The two availability handlers keep a flag and drop
 * repeats, the mini-game and close handlers forward what they get, and the reward handler parses
 * JSON first.
 */
#include "services/orvane/wrappers/GameWallManager.h"

#include "core/json/Json.h"
#include "services/pendra/plugins/PromotionPlugins.h"

namespace Quenlo::Orvane {

void GameWallMiniGame::Describe(FieldTable<GameWallMiniGame>& table) {
    table.Field("Id", "id", &GameWallMiniGame::Id);
    table.Field("Name", "name", &GameWallMiniGame::Name);
}

void GameWallRewardData::Describe(FieldTable<GameWallRewardData>& table) {
    table.Field("Amount", "virtualCurrencyAmount", &GameWallRewardData::Amount);
}

GameWallManager::GameWallManager(Ref<Pendra::IGameWallPlugin> gameWallPlugin) : plugin(std::move(gameWallPlugin)) {
    plugin->OnGameWallAvailabilityChanged.Add(this, &GameWallManager::SetAvailable);
    plugin->OnMiniGameOpen.Add(this, &GameWallManager::OpenMiniGame);
    plugin->OnGameWallClose.Add(this, &GameWallManager::InformClosed);
    plugin->OnGameWallRewardAvailabilityChanged.Add(this, &GameWallManager::SetGameWallRewardAvailable);
    plugin->OnInstantRewardClaimed.Add(this, &GameWallManager::InstantRewardClaim);
}

void GameWallManager::Open(bool soundEffectsEnabled, const std::optional<std::vector<GameWallMiniGame>>& miniGames) {
    // The sound setting and the list are sent before the wall opens.
    plugin->ToggleSfxSound(soundEffectsEnabled);
    if (miniGames)
        UpdateMiniGames(*miniGames);
    plugin->Open();
}

void GameWallManager::UpdateMiniGames(const std::vector<GameWallMiniGame>& miniGames) {
    plugin->UpdateMiniGames(ToJson(miniGames));
}

void GameWallManager::SetAvailable(bool available) {
    // `std::exchange` stores the new value and returns the old one, so listeners already see the
    // new state in `IsAvailable`. Starting from false, the reports true, true, false raise two
    // events: true, then false.
    if (std::exchange(isAvailable, available) != available)
        AvailabilityChanged.Raise(available);
}

void GameWallManager::SetGameWallRewardAvailable(bool available) {
    if (std::exchange(isRewardAvailable, available) != available)
        RewardAvailabilityChanged.Raise(available);
}

void GameWallManager::OpenMiniGame(const std::string& id) {
    MiniGameOpenRequested.Raise(id);
}

void GameWallManager::InformClosed() {
    OnClosed.Raise();
}

void GameWallManager::InstantRewardClaim(const std::string& rewardDataJson) {
    // JSON `null` gives no reward, and then no event is raised.
    if (const auto reward = FromJson<std::optional<GameWallRewardData>>(rewardDataJson))
        InstantRewardClaimed.Raise(*reward);
}

} // namespace Quenlo::Orvane
