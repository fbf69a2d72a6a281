#pragma once

#include "core/events/Event.h"
#include "core/fields/Reflected.h"

#include <optional>
#include <string>
#include <vector>

namespace Quenlo::Pendra {
class IGameWallPlugin;
}

namespace Quenlo::Orvane {

/// A mini-game of our own that the wall should offer.
struct GameWallMiniGame {
    std::optional<std::string> Id;
    std::optional<std::string> Name;

    static void Describe(FieldTable<GameWallMiniGame>& table);
};

/// Currency that the player claimed on the wall.
struct GameWallRewardData {
    int Amount = 0;

    static void Describe(FieldTable<GameWallRewardData>& table);
};

/// Opens the native page of mini-games and follows what it offers. The availability events come only on a change.
class GameWallManager : public Trackable {
public:
    Event<bool> AvailabilityChanged;
    /// Carries the game's id.
    Event<const std::string&> MiniGameOpenRequested;
    Event<> OnClosed;
    Event<bool> RewardAvailabilityChanged;
    Event<const GameWallRewardData&> InstantRewardClaimed;

    explicit GameWallManager(Ref<Pendra::IGameWallPlugin> gameWallPlugin);

    bool IsAvailable() const { return isAvailable; }
    bool IsRewardAvailable() const { return isRewardAvailable; }

    /// Without a list, the wall keeps the mini-games it has.
    void Open(bool soundEffectsEnabled, const std::optional<std::vector<GameWallMiniGame>>& miniGames = {});
    void UpdateMiniGames(const std::vector<GameWallMiniGame>& miniGames);

private:
    void SetAvailable(bool available);
    void SetGameWallRewardAvailable(bool available);
    void OpenMiniGame(const std::string& id);
    void InformClosed();
    void InstantRewardClaim(const std::string& rewardDataJson);

    Ref<Pendra::IGameWallPlugin> plugin;
    bool isAvailable = false;
    bool isRewardAvailable = false;
};

} // namespace Quenlo::Orvane
