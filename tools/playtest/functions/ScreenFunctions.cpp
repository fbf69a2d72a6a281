/*
 * Tells a playtest script which screens are up, whether the screen machine has come to rest, and
 * what the stored player data holds. The queries read the machine or the host's preferences anew
 * at each call. On top of them `wait_screen` is defined in Lua, which needs `wait_until` to be
 * there beforehand.
 */
#include "boot/MainComponent.h"
#include "host/DesktopHost.h"
#include "playtest/Session.h"
#include "playtest/functions/Functions.h"
#include "services/orvane/persistence/PersistenceManager.h"
#include "shell/screen_stack/ScreenMachine.h"

namespace Quenlo::Playtest {

using Vantrel::MainComponent;

namespace {

// Captures `screen` and `settled` as it loads, so it has to be defined after both queries.
// Matching the id is not enough: the wait also lasts until no transition is pending.
constexpr std::string_view WaitScreen = R"(
    local screen, settled, wait_until = screen, settled, wait_until

    function wait_screen(id, timeout)
        wait_until(function() return screen() == id and settled() end, timeout, "the screen " .. id)
    end
)";

JsonValue::Array ListScreens() {
    JsonValue::Array ids;
    if (const Ref<ScreenMachine> machine = MainComponent::FindScreenMachine())
        for (const auto& state : machine->GetStack().GetStates())
            ids.emplace_back(state->Id);
    return ids;
}

/// Read from the host's store, not from the game: this is what a kill would leave behind.
JsonValue ReadStoredPlayer(Host::DesktopHost& host) {
    const char* const store = Orvane::PersistenceManagerBase::StoreName;
    // The store holds the current user's id under one key and that user's data under the id
    // itself. With no id stored, "0" is used; with no data under the id, the answer is null.
    const std::string id = host.FindPreference(store, "PersistenceManager::CurrentUserId").value_or("0");
    const std::optional<std::string> text = host.FindPreference(store, id);
    return text ? JsonValue::Parse(*text) : JsonValue();
}

} // namespace

void DefineScreenFunctions(Session& session) {
    session.DefineQuery("stack", [](const Arguments&) { return ListScreens(); });
    session.DefineQuery("screen", [](const Arguments&) {
        const JsonValue::Array ids = ListScreens();
        // The last screen of the stack counts as the current one.
        return ids.empty() ? JsonValue() : ids.back();
    });
    session.DefineQuery("settled", [](const Arguments&) {
        const Ref<ScreenMachine> machine = MainComponent::FindScreenMachine();
        // Without a machine this is false, so a script that waits for it goes on waiting.
        return machine && machine->GetPendingTransitions().empty();
    });
    session.DefineQuery("player", [&](const Arguments&) { return ReadStoredPlayer(session.GetHost()); });
    session.DefineInLua(WaitScreen);
}

} // namespace Quenlo::Playtest
