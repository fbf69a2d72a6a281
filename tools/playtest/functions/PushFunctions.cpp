/*
 * Lets a script open screens directly, without playing up to them. "push" wraps the context, the
 * top screen's id and the script's arguments in a Request, looks up a maker by the screen's id,
 * and pushes what it makes onto the top screen. Makers whose screens report back pass on the
 * Request's Answer, and the texts gather in a list that "answers" hands over and empties. The
 * developer overlay and the way to the hub have commands of their own.
 */
#include "boot/MainComponent.h"
#include "core/fields/Enums.h"
#include "core/json/Json.h"
#include "model/config/catalogs/RewardCatalogs.h"
#include "model/logic/rewards/RewardManager.h"
#include "playtest/Session.h"
#include "playtest/functions/Functions.h"
#include "screen_base/Context.h"
#include "screens/ScreenFactories.h"
#include "screens/developer/DeveloperPanel.h"
#include "screens/native_overlays/NativeOverlays.h"
#include "screens/native_overlays/NativePopups.h"
#include "screens/rewards/LootBoxRewardStateController.h"
#include "screens/roulette/RouletteOffer.h"
#include "screens/video_offers/VideoOfferStates.h"
#include "services/orvane/ads/video/VideoAdManager.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "wiring/OrvaneContext.h"

#include <map>

namespace Quenlo::Playtest {

using namespace Vantrel;

namespace {

/// What a screen is made from.
struct Request {
    // Refers to the game's context without owning it.
    Vantrel::Context& Context;
    std::string OpenedFrom;
    // The whole of the command's arguments: 0 is the screen's id, so a maker's own begin at 1.
    // They are held by reference, so a Request must not outlive its command.
    const Arguments& Given;
    /// Keeps what the screen tells whoever opened it.
    Callback<std::string> Answer;
};

using Screen = std::shared_ptr<IStateBase>;

// For screens that need nothing but the context. Each instance has the same signature as the other
// makers, which lets them share one table.
template <class T>
Screen MakePlain(const Request& request) {
    return std::make_shared<T>(request.Context);
}

Screen MakeInterstitial(const Request& request) {
    const InterstitialStateArgs args{{request.OpenedFrom, request.OpenedFrom}};
    return std::make_shared<InterstitialStateController>(request.Context, args);
}

Screen MakeNews(const Request& request) {
    // Anything but the text "auto", null included, means news that the player asked for.
    const NewsStateArgs args{.IsAutoNews = request.Given[1] == JsonValue("auto")};
    return std::make_shared<NewsStateController>(request.Context, args);
}

Screen MakeGallery(const Request& request) {
    return std::make_shared<VideoGalleryStateController>(request.Context, VideoGalleryStateArgs{request.OpenedFrom});
}

Screen MakeSupport(const Request& request) {
    return std::make_shared<UserSupportStateController>(request.Context, UserSupportStateArgs{request.OpenedFrom});
}

Screen MakeQuestion(const Request& request) {
    // Arguments 1 and 2 are the dialog's texts. The callbacks copy Answer, because the Request is
    // gone by the time a button is pressed.
    const CustomDialogStateArgs args{request.Given[1].AsText(), request.Given[2].AsText(),
                                     [answer = request.Answer] { answer("yes"); },
                                     [answer = request.Answer] { answer("no"); }};
    return std::make_shared<CustomDialogStateController>(request.Context, args);
}

Screen MakeVideoOffer(const Request& request) {
    constexpr VideoAdPlacementId Placement = VideoAdPlacementId::SaveMe;
    // The top screen is looked up when the report comes, not when the offer is made, so the answer
    // shows where the player was at that moment. It reads as the status, then "on", then the
    // screen's id.
    const auto report = [answer = request.Answer](const std::string&, VideoAdPlacementId,
                                                  Orvane::VideoAdStatus status) {
        const std::string top = MainComponent::FindScreenMachine()->GetCurrentState()->Id;
        answer(fmt::format("{} on {}", EnumName(status), top));
    };
    // The availability is that of the moment the screen is made.
    return MakeVideoOfferState(request.Context, OrvaneContext::Get().VideoAdManager->GetAvailabilityStatus(Placement),
                               {report, Placement});
}

// Argument 1 is the reward. The others count only when 2 names a box: 3 is the screen it was
// opened from, and "video" as 4 means it was opened by watching one.
Screen MakeBoxOpening(const Request& request) {
    LootBoxRewardStateArgs args{.RewardContent =
                                    std::make_shared<RewardContent>(FromContent<RewardContent>(request.Given[1]))};
    if (const JsonValue& box = request.Given[2]; !box.IsNull()) {
        args.LootBoxCatalogEntry = request.Context.GetCatalogs().LootBoxCatalog->GetEntry(box.AsText());
        args.SourceScreen = FromContent<LootBoxRewardStateArgs::SourceScreens>(request.Given[3]);
        args.OpeningThroughVideo = request.Given[4] == JsonValue("video");
        // Set before the reward is stored, so that the manager receives it with its currency
        // filled in. The manager and the screen are handed the same reward, not two copies.
        args.RewardContent->SourceCurrency = Ref<const LootBoxCatalogEntry>(args.LootBoxCatalogEntry)->CurrencyType;
        request.Context.GetRewardManager().StorePaidBox(args.RewardContent);
    }
    return std::make_shared<LootBoxRewardStateController>(request.Context, args);
}

Screen MakePaidSpin(const Request& request) {
    return MakeRouletteState(request.Context, {.FromWatchAd = true});
}

// Works as a lookup from id to maker, in a table built on the first call. An unknown id throws
// before anything has been pushed, and a new screen needs a line here to be within a script's
// reach.
Screen MakeScreen(const std::string& id, const Request& request) {
    static const std::map<std::string, Screen (*)(const Request&)> Makers{
        {"ComplianceState", MakePlain<ComplianceStateController>},
        {"CustomDialogState", MakeQuestion},
        {"ExitGameState", MakePlain<ExitGameStateController>},
        {"GameWallState", MakePlain<GameWallStateController>},
        {"InterstitialState", MakeInterstitial},
        {"LootBoxRewardState", MakeBoxOpening},
        {"NewsState", MakeNews},
        {"NotificationAuthorizationState", MakePlain<NotificationAuthorizationStateController>},
        {"PlayVideoState", MakeVideoOffer},
        {"RateThisAppState", MakePlain<RateThisAppStateController>},
        {"RouletteState", MakePaidSpin},
        {"UserSupportMessagePendingState", MakePlain<UserSupportMessagePendingStateController>},
        {"UserSupportState", MakeSupport},
        {"VideoGalleryState", MakeGallery},
    };
    const auto found = Makers.find(id);
    if (found == Makers.end())
        throw ArgumentException(fmt::format("a script cannot push \"{}\"", id));
    return found->second(request);
}

} // namespace

void DefinePushFunctions(Session& session) {
    // Shared with the callbacks of pushed screens, which may answer long after "push" has
    // returned.
    const auto answers = std::make_shared<JsonValue::Array>();
    session.DefineQuery("answers", [answers](const Arguments&) { return std::exchange(*answers, {}); });
    session.DefineCommand("developer_overlay", [](const Arguments&) { PlaceDeveloperOverlay(GetContext().DebugMenu); });
    session.DefineCommand("push", [answers](const Arguments& given) {
        // Taken before the new screen is made, as its id becomes OpenedFrom and the push goes
        // through it. The first argument to "push" must be an id in the table of MakeScreen.
        const Screen top = MainComponent::FindScreenMachine()->GetCurrentState();
        const Request request{GetContext(), top->Id, given,
                              [answers](std::string answer) { answers->emplace_back(std::move(answer)); }};
        top->PushState(MakeScreen(given[0].AsText(), request));
    });
    session.DefineCommand("go_to_hub", [](const Arguments& given) {
        // Only the exact text "DirectlyToRunner" goes there; any other value, even a misspelt one,
        // takes the default way without an error.
        const auto scenario = given[0] == JsonValue("DirectlyToRunner") ? TransitionInScenario::DirectlyToRunner
                                                                        : TransitionInScenario::Default;
        MainComponent::FindScreenMachine()->PresentState(MakeHubState(GetContext(), scenario));
    });
}

} // namespace Quenlo::Playtest
