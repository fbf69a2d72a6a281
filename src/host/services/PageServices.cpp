/*
 * Shows the pages that open over the game: consent, news, support, the film and the game wall.
 * Each service registers handlers that build a dialog request, and where the game waits for the
 * outcome, a closing callback sends it a message. The Refresh methods compare what may be offered
 * now with a flag for what was last announced, and send only on a change. The consent answer and
 * the last news seen are saved, so they hold at later launches.
 */
#include "host/services/PageServices.h"

#include "core/bytes/Files.h"
#include "core/json/JsonValue.h"
#include "core/log/Log.h"
#include "engine/render/assets/Texture.h"
#include "host/HostContent.h"

namespace Quenlo::Host {

using namespace Engine;

namespace {

constexpr std::string_view ConsentKey = "consent";
constexpr std::string_view SeenNewsKey = "seenNews";
constexpr const char* NewsObject = "PromoNewsPlugin";
constexpr const char* GameWallObject = "GameWallPlugin";

/// Returns whether that was a change.
bool Change(bool& flag, bool value) {
    // With the flag false, a value of true returns true and is stored, and the same call again
    // returns false.
    return std::exchange(flag, value) != value;
}

} // namespace

ConsentService::ConsentService(HostContext& context) : Service(context) {
    Switchboard::Methods& consent = context.Calls.OfGetter("getComplianceManagerWrapper");
    // This call and the one for the settings open the same dialog. Only here does the game wait
    // for the message that the answer has been collected.
    consent.Handle("collectUserCompliancePreferences", [this](const NativeCall&) { Ask(true); });
    consent.AnswerAlways("canShowCompliancePreferencesSettings", true);
    consent.Handle("showCompliancePreferencesSettings", [this](const NativeCall&) { Ask(false); });
    consent.Answer("isCompliant", [this](const NativeCall& call) { return IsCompliant(call[0].AsText()); });
}

void ConsentService::Refresh() {
    // Any saved answer counts, a refusal too, so a player who declined is not asked again at the
    // next launch.
    const bool isAnswered = context.Settings.Consent == ConsentMode::Given || context.Saved.Find(HostStore, ConsentKey);
    // The flag is touched only while the answer is missing, and it is never reset, so the message
    // goes out at most once per launch.
    if (!isAnswered && Change(isAnnounced, true))
        context.Calls.Send("_OnCompliancePreferenceCollectionReady");
}

void ConsentService::Ask(bool isAwaited) {
    DialogRequest dialog{.View = "consent"};
    if (context.Settings.Consent == ConsentMode::Given)
        dialog.ScriptedAnswer = DialogAnswer::Accept;
    dialog.WhenClosed = {this, [this, isAwaited](DialogAnswer answer) {
                             // Saved before the message, so that a game that asks isCompliant in
                             // response gets the new answer.
                             context.Saved.Set(HostStore, ConsentKey, FlagText(answer == DialogAnswer::Accept));
                             if (isAwaited)
                                 context.Calls.Send("_OnUserCompliancePreferencesCollected");
                         }};
    context.Dialogs.Show(std::move(dialog));
}

bool ConsentService::IsCompliant(std::string_view check) const {
    // This stands in only while nothing is saved. A saved "false" wins even when the settings give
    // consent, and then every check but RATE_APP fails.
    const std::string unasked = FlagText(context.Settings.Consent == ConsentMode::Given);
    // Asking for a rating shares nothing about the player.
    return check == "RATE_APP" || context.Saved.Find(HostStore, ConsentKey).value_or(unasked) == FlagText(true);
}

NewsService::NewsService(HostContext& context) : Service(context) {
    Switchboard::Methods& news = context.Calls.OfGetter("getPromoNewsManager");
    news.Handle("initNews", [this](const NativeCall&) {
        // Until the game has made this call, Refresh offers no news, whatever the settings say.
        isWanted = true;
        Refresh();
    });
    news.Handle("openManualNews", [this](const NativeCall&) { Open(true); });
    news.Handle("openAutoNews", [this](const NativeCall&) { Open(false); });
}

void NewsService::Refresh() {
    // The messages below go out both when the offer begins and when it ends. At the end the
    // picture is empty and both flags are "false".
    if (!Change(isOffered, isWanted && context.Settings.News && context.Settings.Network))
        return;
    // With nothing saved, or with the id of older news, the comparison differs and the page counts
    // as unseen. The catalogue is not needed when there is no offer.
    const bool isUnseen = isOffered && context.Saved.Find(HostStore, SeenNewsKey) != HostCatalog::Load()->NewsId;
    const JsonValue button = JsonValue::Members{{"img", isOffered ? WriteButtonPicture() : ""}};
    context.Calls.SendTo(NewsObject, "UpdateManualNewsButton", button.ToString());
    context.Calls.SendTo(NewsObject, "SetManualNewsReady", FlagText(isOffered));
    context.Calls.SendTo(NewsObject, "SetNewsReady", FlagText(isUnseen));
}

std::string NewsService::WriteButtonPicture() const {
    const std::filesystem::path file = context.DataFolder / "news-button.png";
    try {
        // The game gets a path, not the picture itself, so the file is written anew at each offer.
        WriteFileAtomically(file, HostCatalog::Load()->NewsButton->Encoded, Durability::Cached);
    } catch (const IOException& error) {
        // The news stays on offer without its picture.
        Log::Warning("The news button has no picture: {}", error.what());
        return {};
    }
    return file;
}

void NewsService::Open(bool isManual) {
    DialogRequest page = MakePage("news");
    // Both ways of opening show the same page. The flag is only carried along, so that the closing
    // message can tell the game which way it was.
    page.WhenClosed = {this, [this, isManual](DialogAnswer) { Finish(isManual); }};
    context.Dialogs.Show(std::move(page));
}

void NewsService::Finish(bool isManual) {
    // The news counts as seen when the page closes, not when it opens. A later news id will differ
    // from the saved one and be offered as unseen again.
    context.Saved.Set(HostStore, SeenNewsKey, HostCatalog::Load()->NewsId);
    // Sent here because Refresh stays silent while the offer itself is unchanged. The manual
    // button keeps its ready state, so the page can be opened again.
    context.Calls.SendTo(NewsObject, "SetNewsReady", FlagText(false));
    context.Calls.SendTo(NewsObject, "SetNewsClosed", FlagText(isManual));
}

ExtraPagesService::ExtraPagesService(HostContext& context) : Service(context) {
    Switchboard::Methods& support = context.Calls.OfGetter("getUserSupportBinding");
    // The setting is read at each call, so a change to it needs no Refresh here.
    support.Answer("isAvailable", [&context](const NativeCall&) { return context.Settings.Support; });
    support.AnswerAlways("isMessagePending", false);
    for (const char* method : {"showCenter", "showPendingMessage"})
        support.Handle(method, [this](const NativeCall&) { ShowPausing("support"); });

    Switchboard::Methods& activity = context.Calls.OfActivity();
    activity.Ignore({"reportVGButtonImpression"});
    // Both calls show the same film, and an address given with the second is not read.
    for (const char* method : {"openVideoGalleryView", "openVideoGalleryViewWithUrl"})
        activity.Handle(method, [this](const NativeCall&) { ShowFilm(); });

    Switchboard::Methods& gameWall = context.Calls.OfGetter("getGameWallPlugin");
    gameWall.Ignore({"UpdateMinigames", "ToggleSfxSound"});
    gameWall.Handle("ShowGameWall", [this](const NativeCall&) { ShowGameWall(); });
}

void ExtraPagesService::Refresh() {
    // The flag starts as false, so a gallery that is off from the start is not announced.
    // Switching it off later is.
    if (Change(isGalleryOffered, context.Settings.Gallery))
        context.Calls.Send("_SetVideoGalleryReady", FlagText(isGalleryOffered));
    if (Change(isGameWallOffered, context.Settings.GameWall))
        context.Calls.SendTo(GameWallObject, "GameWallAvailable", FlagText(isGameWallOffered));
}

void ExtraPagesService::ShowPausing(std::string view) {
    DialogRequest page = MakePage(std::move(view));
    page.PausesGame = true;
    context.Dialogs.Show(std::move(page));
}

void ExtraPagesService::ShowFilm() {
    DialogRequest page = MakePage("gallery");
    // Unlike the support page, the film asks for its pause at the end and not for the whole time
    // it is open.
    page.PausesAtEnd = true;
    context.Dialogs.Show(std::move(page));
}

void ExtraPagesService::ShowGameWall() {
    DialogRequest page = MakePage("gameWall");
    // The message goes out whatever the answer was, since the game needs to know only that the
    // page has closed.
    page.WhenClosed = {this, [this](DialogAnswer) { context.Calls.SendTo(GameWallObject, "CloseGameWall"); }};
    context.Dialogs.Show(std::move(page));
}

} // namespace Quenlo::Host
