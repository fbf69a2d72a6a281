/*
 * Plays the part of an ad provider: full-screen ads become dialogs over the game, and the banner
 * becomes a strip whose size the game is told. The constructors register handlers for the game's
 * calls, and results go back as messages through the same switchboard. A full-screen ad goes from
 * wanted to loaded to showing. Only Refresh marks it loaded, so a load that finds no network or no
 * fill stays wanted until a later Refresh finds both.
 */
#include "host/services/AdServices.h"

#include "core/json/JsonValue.h"
#include "engine/platform/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/canvas/Canvas.h"
#include "host/HostContent.h"

#include <fmt/format.h>

namespace Quenlo::Host {

using namespace Engine;

namespace {

constexpr const char* AdManager = "getAdManager";
constexpr float VideoSeconds = 5;
constexpr float SecondsBeforeSkipping = 1;

// The strip's height is in canvas units and the game wants pixels, so a height of 50 at a scale
// factor of 2 gives 100. The width is the whole screen's.
glm::ivec2 MeasureStrip(const HostView& view) {
    const float scale = view.GetOwner().GetComponent<Canvas>()->GetScaleFactor();
    return {Screen::GetWidth(), std::lround(RectTransform::Of(*view.Strip).GetSize().y * scale)};
}

} // namespace

FullScreenAdService::FullScreenAdService(HostContext& context, std::string kindOfAd)
    : Service(context), kind(std::move(kindOfAd)) {
    Switchboard::Methods& ads = context.Calls.OfGetter(AdManager);
    ads.Handle(fmt::format("load{}Ad", kind), [this](const NativeCall&) { Load(); });
    ads.Handle(fmt::format("show{}Ad", kind), [this](const NativeCall&) { Show(); });
}

void FullScreenAdService::Refresh() {
    if (!isLoadWanted || isShowing || !context.Settings.Network || !HasFill())
        return;
    // The wish is used up here, or each later Refresh would announce the same load again.
    isLoadWanted = false;
    isLoaded = true;
    context.Calls.Send(fmt::format("_On{}AdLoaded", kind));
}

void FullScreenAdService::Load() {
    isLoadWanted = true;
    Refresh();
}

void FullScreenAdService::Show() {
    // The exchange uses up the loaded ad even when it is then refused, so one load gives one
    // showing at most. Fill is asked for again because the settings may have changed since the
    // load.
    if (!std::exchange(isLoaded, false) || !HasFill()) {
        isLoadWanted |= ReloadsUnasked();
        return context.Dialogs.Refuse({this, [this] { context.Calls.Send("_NativeDialogCancelled"); }});
    }
    isShowing = true;
    DialogRequest card = MakeCard();
    card.PausesGame = true;
    card.WhenClosed = {this, &FullScreenAdService::Finish};
    context.Dialogs.Show(std::move(card));
}

void FullScreenAdService::Finish(DialogAnswer answer) {
    // Cleared before the Refresh below, which does nothing while an ad is showing. The closing
    // message goes out first, so the game hears of it before the next load.
    isShowing = false;
    context.Calls.Send(fmt::format("_On{}AdClosed", kind), DescribeOutcome(answer));
    isLoadWanted |= ReloadsUnasked();
    Refresh();
}

DialogRequest RewardedVideoService::MakeCard() const {
    DialogRequest card{
        .View = "video", .SecondsToWatch = VideoSeconds, .SecondsToScriptedAnswer = SecondsBeforeSkipping};
    // In the Ask mode no answer is scripted, and the outcome is left to the player.
    if (context.Settings.Video != VideoMode::Ask)
        card.ScriptedAnswer =
            context.Settings.Video == VideoMode::Reward ? DialogAnswer::Accept : DialogAnswer::Decline;
    return card;
}

std::string RewardedVideoService::DescribeOutcome(DialogAnswer answer) const {
    const bool isRewarded = answer == DialogAnswer::Accept;
    const JsonValue outcome = JsonValue::Members{
        {"result", isRewarded ? "completed" : "skipped"},
        {"reward", isRewarded},
        {"adProvider", "simulated"},
    };
    return outcome.ToString();
}

BannerService::BannerService(HostContext& context) : Service(context) {
    Switchboard::Methods& ads = context.Calls.OfGetter(AdManager);
    ads.AnswerAlways("isAdsEnabled", true);
    ads.Ignore({"setBannerAdPosition"});
    ads.Handle("setBannerAdVisible", [this](const NativeCall& call) {
        isWanted = call[0].AsBool();
        Refresh();
    });
}

void BannerService::Refresh() {
    const bool hasFill = context.Settings.Banner && context.Settings.Network;
    if (hasFill && isWanted) {
        if (!view)
            view = HostView::Show("banner");
        return Report(MeasureStrip(*view));
    }
    if (view)
        view->Close();
    // A strip that is merely hidden keeps its last reported size; only the loss of fill reports
    // zero.
    if (!hasFill)
        Report({0, 0});
}

void BannerService::Report(glm::ivec2 size) {
    // Stores the new size and compares the old one, so repeated refreshes send nothing. The first
    // value is zero, so a start without fill is silent too.
    if (std::exchange(reportedSize, size) == size)
        return;
    context.Calls.Send("_SetBannerAdHeight", std::to_string(size.y));
    context.Calls.Send("_SetBannerAdWidth", std::to_string(size.x));
}

} // namespace Quenlo::Host
