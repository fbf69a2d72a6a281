/*
 * Reads and changes the player's state in the running game: balances, tutorial and rewards.
 * Changes go through the game's own controllers, so they act on the live player. They get at it
 * through GetContext, which the other groups of functions share and which throws until the game
 * has loaded.
 */
#include "boot/StartupState.h"
#include "core/json/Json.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "model/logic/rewards/RewardManager.h"
#include "playtest/Session.h"
#include "playtest/functions/Functions.h"
#include "screen_base/Context.h"
#include "services/orvane/analytics/IGcTemplate.h"

namespace Quenlo::Playtest {

using namespace Vantrel;

Context& GetContext() {
    if (const Ref<Context> context = StartupStateController::FindContext())
        return *context;
    throw InvalidOperationException("the game has not loaded yet; wait until the loading screen has gone");
}

namespace {

void SetBalance(const Arguments& given) {
    UserContext& player = GetContext().GetUserContext();
    const auto currency = FromContent<CurrencyType>(given[0]);
    // The difference is given or taken, as the player has no call here that sets a balance
    // outright. From 300 to 1000 gives 700, from 300 to 100 takes 200, and an equal balance
    // changes nothing.
    const int64_t missing = given[1].AsInteger() - player.GetCurrencyBalance(currency);
    if (missing > 0)
        player.GotCurrency(currency, missing, Orvane::GcDbg());
    else if (missing < 0)
        player.TakeCurrency(currency, -missing, Orvane::GcDbg());
}

void FinishTutorial(const Arguments& given) {
    // Without an argument the whole tutorial is done.
    const TutorialStep last = given[0].IsNull() ? TutorialController::LastStep : FromContent<TutorialStep>(given[0]);
    // Relies on the order of the enum's values: the steps up to and including the last are marked,
    // and later ones are left as they are.
    for (const TutorialStep step : EnumValues<TutorialStep>())
        if (step != TutorialStep::None && step <= last)
            GetContext().GetUserContext().GetTutorialController().MarkStepAsDone(step);
}

} // namespace

void DefinePlayerFunctions(Session& session) {
    session.DefineQuery("balance", [](const Arguments& given) {
        return JsonValue(GetContext().GetUserContext().GetCurrencyBalance(FromContent<CurrencyType>(given[0])));
    });
    // Gives null before the game has loaded instead of throwing, so a script can ask while it
    // waits.
    session.DefineQuery("live_player", [](const Arguments&) {
        return StartupStateController::FindContext() ? ToJson(GetContext().GetUserContext().GetUser()) : JsonValue();
    });
    session.DefineCommand("set_balance", SetBalance);
    session.DefineCommand("finish_tutorial", FinishTutorial);
    session.DefineCommand("give", [](const Arguments& given) {
        auto reward = FromContent<RewardContent>(given[0]);
        GetContext().GetRewardManager().GiveRewardsToPlayer(reward);
    });
    // Leaves the reward in the manager's queue, where "give" hands it to the player at once.
    session.DefineCommand("queue_reward", [](const Arguments& given) {
        auto reward = std::make_shared<RewardContent>(FromContent<RewardContent>(given[0]));
        GetContext().GetRewardManager().QueueReward(std::move(reward));
    });
}

} // namespace Quenlo::Playtest
