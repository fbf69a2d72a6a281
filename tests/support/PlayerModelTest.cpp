/*
 * Runs the headless game against the fake native side with a fixed date, time zone and random
 * seed, so that results repeat. The configuration comes from a file in the streaming assets, and
 * the game is made anew after each relaunch. Helpers move time, change balances, swap
 * configuration lists and turn analytics events into short texts.
 */
#include "support/PlayerModelTest.h"

#include "core/bytes/Files.h"
#include "core/random/Random.h"
#include "core/time/Clock.h"
#include "engine/application/Application.h"
#include "model/logic/rewards/LootBoxes.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "shell/timers/HeartbeatSystem.h"

namespace Quenlo::Vantrel {

using namespace Engine;

const DateTime PlayerModelTest::Launched(2024, 1, 10, 12, 0, 0, DateTimeKind::Utc);

PlayerModelTest::PlayerModelTest() {
    // Clock, seed and configuration must be in place before the game is made, as it may read them
    // while starting.
    Clock::SetTimeZone(TimeZone::Utc());
    Clock::Set(Launched);
    Random::SetProcessSeed(1);
    native->Returns("loadGridData",
                    ReadTextFile(Application::GetSettings().StreamingAssetsPath / "Configuration.json"));
    game.emplace();
}

void PlayerModelTest::Relaunch() {
    BridgeTest::Relaunch();
    // Moved before the new game exists, so it starts with that time already gone by.
    Clock::Advance(away);
    game.emplace();
}

void PlayerModelTest::Reinstall() {
    BridgeTest::Relaunch();
    // Cleared after the relaunch, so anything written during the shutdown goes too.
    native->Files.clear();
    game.emplace();
}

void PlayerModelTest::Play(TimeSpan duration) {
    Clock::Advance(duration);
    // A frame of no length, because the clock has already moved and the heartbeat gets the
    // duration separately.
    Frames(1, 0);
    // The engine would cut a frame of this length short.
    HeartbeatSystem::Instance().Tick(static_cast<float>(duration.TotalSeconds()));
}

void PlayerModelTest::Give(CurrencyType currency, int64_t amount) {
    Player().GotCurrency(currency, amount, Orvane::GcDbg());
}

std::shared_ptr<RewardContent> PlayerModelTest::TakeBox(CurrencyType box) {
    Player().TakeCurrency(box, 1, Orvane::GcDbg());
    return Player().GetLootBoxes().GenerateLootBoxContent(box, true);
}

// Overwrites the list in place, so all who share the pointer see the new content, then raises the
// event for those who must react.
template <class List>
void PlayerModelTest::Replace(const std::shared_ptr<List>& current, const List& delivered) {
    *current = delivered;
    game->GetConfigurationProvider().OnConfigurationChanged.Raise(current);
}

void PlayerModelTest::Publish(const TimeMachineLevelList& levels) {
    Replace(game->GetConfigurationProvider().GetTimeMachineLevelsConfig(), levels);
}

void PlayerModelTest::Publish(const WeightedRewardList& rewards) {
    Replace(game->GetConfigurationProvider().GetDefaultRewardsConfig(), rewards);
}

void PlayerModelTest::Publish(const StickerList& stickers) {
    Replace(game->GetConfigurationProvider().GetStickersConfig(), stickers);
}

std::vector<std::string> PlayerModelTest::TakeEvents() {
    std::vector<std::string> taken;
    for (const JsonValue& event : native->GetAnalyticsEvents()) {
        std::string text = event["gid"].AsText() + "/" + event["eid"].AsText();
        // Missing slots leave no gap: gid "a", eid "b", p1 "x" and p3 5 give "a/b x 5".
        for (const char* slot : {"p1", "p2", "p3", "p4"})
            if (const JsonValue* value = event.Find(slot))
                text += " " + (value->IsText() ? value->AsText() : value->ToString());
        taken.push_back(text);
    }
    // Forgets all recorded calls, not just the events, so look at other calls first.
    native->TakeCalls();
    return taken;
}

} // namespace Quenlo::Vantrel
