#pragma once

#include "core/time/DateTime.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/UserContext.h"
#include "model/logic/rewards/RewardManager.h"
#include "support/BridgeTest.h"
#include "support/HeadlessGame.h"

namespace Quenlo::Vantrel {

/// A new player in a `HeadlessGame` with the bundled configuration, over a fake native side. The clock stands at
/// `Launched`, in the zone UTC, and chance is seeded.
class PlayerModelTest : public BridgeTest {
protected:
    static const DateTime Launched;

    PlayerModelTest();

    void Relaunch() override;
    /// Quits, and launches as a new player.
    void Reinstall();
    /// Lets that much time go by in one frame, on the clock and for the timers.
    void Play(TimeSpan duration);

    UserContext& Player() const { return game->GetUserContext(); }
    VtVantrelUser& User() const { return Player().GetUser(); }
    RewardManager& Rewarder() const { return game->GetRewardManager(); }
    GameConfigurations& Sections() const { return game->GetConfigurationProvider().GameExtConfiguration; }

    int64_t Balance(CurrencyType currency) const { return Player().GetCurrencyBalance(currency); }
    void Give(CurrencyType currency, int64_t amount);
    /// Takes the box from its account and draws its contents, without crediting them.
    std::shared_ptr<RewardContent> TakeBox(CurrencyType box);

    /// As if that list had just been downloaded.
    void Publish(const TimeMachineLevelList& levels);
    void Publish(const WeightedRewardList& rewards);
    void Publish(const StickerList& stickers);

    /// Forgets the native calls, and returns the analytics events among them as "gid/eid p1 p2 p3 p4".
    std::vector<std::string> TakeEvents();

    /// How long the game is closed during a relaunch.
    TimeSpan away;
    std::optional<HeadlessGame> game;

private:
    template <class List>
    void Replace(const std::shared_ptr<List>& current, const List& delivered);
};

} // namespace Quenlo::Vantrel
