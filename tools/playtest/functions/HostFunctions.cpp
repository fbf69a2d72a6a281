/*
 * Gives scripts a hold on what surrounds the game: its launch and death, its window, pause and
 * focus, its settings and stored preferences, and the messages sent to it. In the other direction,
 * it reads the session's record of the game's calls to the host and picks the analytics events out
 * of it. The handlers keep references to the session and its host, so both must outlive them.
 */
#include "engine/application/Application.h"
#include "engine/platform/Letterbox.h"
#include "engine/platform/Screen.h"
#include "host/DesktopHost.h"
#include "playtest/Session.h"
#include "playtest/functions/Functions.h"
#include "wiring/GamePersistence.h"

namespace Quenlo::Playtest {

using namespace Engine;

namespace {

// Does no more than place a request; the "app" command then runs frames in which the game can meet
// it. Each pair shares a branch, where the second comparison gives the flag: "focus_lost" asks for
// a focus of false.
void Notify(const std::string& what) {
    if (what == "pause" || what == "resume")
        Application::RequestPause(what == "pause");
    else if (what == "focus_lost" || what == "focus_gained")
        Application::RequestFocus(what == "focus_gained");
    else
        throw ArgumentException(fmt::format("\"{}\" is none of pause, resume, focus_lost and focus_gained", what));
}

// An event travels as JSON text in the first argument of an "addBqEvent" call, so it is parsed
// once more here. A call of that method without arguments makes at() throw.
JsonValue ListEvents(const JsonValue::Array& calls) {
    JsonValue::Array events;
    for (const JsonValue& call : calls)
        if (call["method"].AsText() == "addBqEvent")
            events.push_back(JsonValue::Parse(call["args"].AsArray().at(0).AsText()));
    return events;
}

JsonValue ListReceipts(const Host::DesktopHost& host) {
    JsonValue::Array receipts;
    for (const std::string& purchase : host.ListUnconfirmedPurchases())
        receipts.push_back(JsonValue::Parse(purchase));
    return receipts;
}

// The text is copied into the handler, because the handler stays on after the command has
// returned. It matches anywhere in the call's text form, and using the command twice leaves two
// handlers listening.
void KillAtCall(Session& session, const std::string& text) {
    NativeBridge::OnCall().Add(&session, [&session, text](const NativeCall& call) {
        if (call.ToString().find(text) != std::string::npos)
            session.Kill();
    });
}

} // namespace

void DefineHostFunctions(Session& session) {
    Host::DesktopHost& host = session.GetHost();
    session.DefineCommand("launch", [&](const Arguments&) { session.Launch(); });
    session.DefineCommand("kill", [&](const Arguments&) { session.Kill(); });
    session.DefineCommand("kill_at_call", [&](const Arguments& given) { KillAtCall(session, given[0].AsText()); });
    session.DefineCommand("resize", [&](const Arguments& given) {
        // The size set is that of the picture Letterbox fits into the size asked for, so the two
        // may differ.
        Screen::SetSize(Letterbox::Fit({given[0].AsInteger(), given[1].AsInteger()}).PictureSize);
        session.RunFrames();
    });
    session.DefineCommand("app", [&](const Arguments& given) {
        Notify(given[0].AsText());
        session.RunFrames();
    });
    session.DefineQuery("quit_requested", [](const Arguments&) { return Application::IsQuitRequested(); });

    // Builds on the settings in force, so a script can change them in several steps.
    session.DefineCommand("host", [&](const Arguments& given) { host.SetSettings(host.GetSettings().With(given[0])); });
    session.DefineCommand("config", [&](const Arguments& given) { host.SetConfiguration(given[0].AsText()); });
    session.DefineCommand("message", [&](const Arguments& given) {
        host.SendMessage(given[0].AsText(), given[1].AsText(), given[2].IsNull() ? "" : given[2].AsText());
    });

    session.DefineCommand("set_pref", [&](const Arguments& given) {
        host.SetPreference(given[0].AsText(), given[1].AsText(), given[2].AsText());
    });
    session.DefineCommand("keep_in_cloud", [](const Arguments&) {
        // Replaces the whole set of flags, so the later of this and "keep_on_backend" wins.
        Vantrel::GamePersistenceType = Orvane::PersistenceType::Disk | Orvane::PersistenceType::ICloud;
    });
    session.DefineQuery("pref", [&](const Arguments& given) {
        const std::optional<std::string> text = host.FindPreference(given[0].AsText(), given[1].AsText());
        // A preference that is not there gives null, which a script can tell from an empty text.
        return text ? JsonValue(*text) : JsonValue();
    });
    session.DefineQuery("data_dir", [&](const Arguments&) { return session.GetWorld().GetDataFolder().string(); });
    session.DefineQuery("calls", [&](const Arguments&) { return session.GetCalls().ReadAll(); });
    session.DefineQuery("events", [&](const Arguments&) { return ListEvents(session.GetCalls().ReadAll()); });
    // The bookmark lives in the handler and moves on with each reading: the first call gives the
    // events from the start, the next those that came since. "events" reads the whole record and
    // leaves the bookmark alone.
    session.DefineQuery("new_events", [&session, bookmark = 0L](const Arguments&) mutable {
        return ListEvents(session.GetCalls().ReadOn(bookmark));
    });
    session.DefineQuery("receipts", [&](const Arguments&) { return ListReceipts(host); });
}

} // namespace Quenlo::Playtest
