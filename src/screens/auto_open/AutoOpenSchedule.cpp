/*
 * Builds the list of screens that open by themselves around a change of screen, each with a
 * condition and an action. A constant table pairs member functions of Rules, and
 * MakeAutoOpenSchedule binds every pair to one shared Rules object. The conditions look at the
 * store's configuration, the tutorials, the services and the run, and the actions push a screen
 * onto the current one or, for a restore, present it. The interstitial's condition also leaves
 * behind the transition that its action needs.
 */
#include "screens/auto_open/AutoOpenSchedule.h"

#include "model/config/catalogs/StoreCatalogs.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "model/logic/rewards/RewardManager.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "screen_base/Context.h"
#include "screens/native_overlays/NativeOverlays.h"
#include "screens/native_overlays/NativePopups.h"
#include "screens/restore/RestoreStateController.h"
#include "screens/rewards/LootBoxRewardStateController.h"
#include "services/orvane/ads/InterstitialAdManager.h"
#include "services/orvane/news/NewsManager.h"
#include "services/orvane/persistence/PersistenceManager.h"
#include "services/orvane/wrappers/ComplianceManager.h"
#include "services/orvane/wrappers/UserSupportManager.h"
#include "services/pendra/AppPlugin.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {
namespace {

/// The conditions of the rules and what they open. The schedule's delegates share it.
class Rules {
public:
    Rules(Context& context, ScreenMachine& screenMachine) : context(context), screenMachine(screenMachine) {}

    bool WantsInterstitial(const ScreenMachineTransition& transition) {
        // Without a screen to come from there is no transition to name, so this case leaves
        // without a report, as does a store without interstitials.
        if (!GetStore().HasInterstitials || !transition.FromState)
            return false;
        // Noted before the checks, since both the report of a miss and ShowInterstitial use it.
        // The condition therefore has to run before the action.
        interstitialTransition = {transition.FromState->Id, transition.ToState->Id};
        Orvane::InterstitialAdManager& interstitials = *services.InterstitialAdManager;
        // An empty reason means that the ad can show. During the initial tutorial the manager is
        // not asked at all.
        const std::optional<std::string> reason =
            GetTutorials().IsInitialTutorialDone() ? interstitials.CannotShowReason() : "in-tutorial";
        if (reason)
            interstitials.ReportOpportunityMissReason(interstitialTransition, *reason);
        return !reason;
    }

    bool WantsRestore(const ScreenMachineTransition&) {
        return services.PersistenceManager->IsRestoreReady() != Orvane::PersistenceType::None && !IsRunUnderWay();
    }

    bool WantsConsent(const ScreenMachineTransition&) {
        // MakeFirstState opens the same dialog without asking for a tutorial step, whereas here it
        // waits until the time machine has been upgraded.
        return GetStore().HasConsentTool && services.IsPreferenceCollectionReady() &&
               GetTutorials().IsStepDone(TutorialStep::TimeMachineUpgraded);
    }

    bool WantsSupportMessage(const ScreenMachineTransition&) {
        return services.UserSupportManager->IsAvailable() && services.UserSupportManager->IsMessagePending();
    }

    bool WantsNews(const ScreenMachineTransition&) {
        return services.AutoNewsManager->IsNewsReady() && GetTutorials().AreAllTutorialsDone();
    }

    bool WantsRating(const ScreenMachineTransition&) {
        // The level needed for each value of UserRateTries: 4 at 0, 8 at 1 and 12 at 2, and from 3
        // on the rule no longer applies. The level index counts from zero, so at 1 try index 7 is
        // level 8 and enough, while index 6 is not.
        constexpr std::array LevelsByTries{4, 8, 12};
        const UserContext& user = context.GetUserContext();
        // A negative count would become a huge size_t, so the single test against size() covers
        // both ends. It must stay ahead of the indexing.
        const auto tries = static_cast<size_t>(user.GetUser().RateThisApp.UserRateTries);
        return GetStore().HasRateThisApp && Pendra::RateThisAppPlugin::IsSystemRateThisAppDialogRequired() &&
               services.ComplianceManager->IsAppRatingAllowed() && GetTutorials().AreAllTutorialsDone() &&
               tries < LevelsByTries.size() && user.GetTimeMachine().GetCurrentLevelIndex() + 1 >= LevelsByTries[tries];
    }

    bool WantsNotificationPermission(const ScreenMachineTransition&) { return false; }

    /// It only peeks: a reward leaves the queue when it is credited, so a push that is dropped loses nothing.
    bool WantsReward(const ScreenMachineTransition&) {
        return context.GetRewardManager().PeekNextReward() && !IsRunUnderWay();
    }

    void ShowInterstitial() { Push<InterstitialStateController>(InterstitialStateArgs{interstitialTransition}); }
    // Presented and not pushed like the others, which is why WantsRestore holds it back during a
    // run.
    void ShowRestore() { screenMachine.PresentState(std::make_shared<RestoreStateController>(context)); }
    void ShowConsent() { Push<ComplianceStateController>(); }
    void ShowSupportMessage() { Push<UserSupportMessagePendingStateController>(); }
    void ShowNews() { Push<NewsStateController>(NewsStateArgs{.IsAutoNews = true}); }
    void ShowRating() { Push<RateThisAppStateController>(); }
    void ShowNotificationPermission() { Push<NotificationAuthorizationStateController>(); }
    void ShowReward() {
        // Looked up again and not kept from the condition, so the screen gets whatever heads the
        // queue now.
        const std::shared_ptr<RewardContent> reward = context.GetRewardManager().PeekNextReward();
        screenMachine.GetCurrentState()->PushState(MakeQueuedRewardState(context, reward));
    }

private:
    // Makes a new state on each call, from the context and then the arguments, if there are some,
    // and puts it on top of the current screen.
    template <class Screen, class... Args>
    void Push(Args... args) {
        screenMachine.GetCurrentState()->PushState(std::make_shared<Screen>(context, std::move(args)...));
    }

    // Looked up on each call, so a change of the current store configuration counts from the next
    // condition on.
    const StoreConfigCatalogEntry& GetStore() const {
        return *Ref<StoreConfigCatalogEntry>(context.GetCatalogs().StoreConfigCatalog->CurrentStoreConfig);
    }

    /// The screens that present another one in the end would take the run away, with its gold and its game over.
    bool IsRunUnderWay() const { return screenMachine.GetStack().GetRootState()->Id == "RunnerState"; }

    const TutorialController& GetTutorials() const { return context.GetUserContext().GetTutorialController(); }

    // Held by reference, so the context and the machine must outlive every delegate of the
    // schedule.
    Context& context;
    ScreenMachine& screenMachine;
    // Fetched when the rules are made, so the services' context must be available by then.
    const OrvaneContext& services = OrvaneContext::Get();
    // Written by WantsInterstitial, even when it then answers no, and read by ShowInterstitial.
    Orvane::ScreenTransition interstitialTransition;
};

// Holds pointers to members and not closures, so the table can be constant and needs no Rules
// object until the schedule is made.
struct Rule {
    const char* StateId;
    bool (Rules::*Wants)(const ScreenMachineTransition&);
    void (Rules::*Show)();
    AutoOpenTrigger Trigger = AutoOpenTrigger::AfterTransition;
};

// Only the interstitial comes before the transition, and the others take the default trigger. The
// schedule keeps the order of these rows.
constexpr Rule Schedule[] = {
    {"InterstitialState", &Rules::WantsInterstitial, &Rules::ShowInterstitial, AutoOpenTrigger::BeforeTransition},
    {"RestoreState", &Rules::WantsRestore, &Rules::ShowRestore},
    {"ComplianceState", &Rules::WantsConsent, &Rules::ShowConsent},
    {"UserSupport", &Rules::WantsSupportMessage, &Rules::ShowSupportMessage},
    {"NewsState", &Rules::WantsNews, &Rules::ShowNews},
    {"RateThisAppState", &Rules::WantsRating, &Rules::ShowRating},
    {"NotificationAuthorizationState", &Rules::WantsNotificationPermission, &Rules::ShowNotificationPermission},
    {"LootBoxRewardState", &Rules::WantsReward, &Rules::ShowReward},
};

} // namespace

std::vector<AutoOpen> MakeAutoOpenSchedule(Context& context, ScreenMachine& screenMachine) {
    // Each bound function holds a copy of this pointer, so the rules live as long as the last of
    // them, and the interstitial's two functions see the same stored transition.
    const auto rules = std::make_shared<Rules>(context, screenMachine);
    std::vector<AutoOpen> schedule;
    // Binding fills in only the object: the condition still takes the transition from its caller,
    // and the action takes nothing.
    for (const Rule& rule : Schedule)
        schedule.push_back(
            {rule.StateId, rule.Trigger, std::bind_front(rule.Wants, rules), std::bind_front(rule.Show, rules)});
    return schedule;
}

} // namespace Quenlo::Vantrel
