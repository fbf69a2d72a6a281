/*
 * Holds the process-wide state of the application and turns the platform's wishes into notices.
 * FollowPlatform combines the wishes with the cover, Request queues a notice for each real change,
 * and DeliverNextNotice later flips the fact and raises its event. IsPaused and HasFocus therefore
 * tell what has been delivered, not what was last requested.
 */
#include "engine/application/Application.h"

#include "core/bytes/Files.h"
#include "core/object/ProcessWide.h"
#include "engine/application/ApplicationCover.h"

#include <deque>

namespace Quenlo::Engine::Application {
namespace {

/// A yes-or-no fact about the application, which changes only when its notice is delivered.
struct Switch {
    bool Current = false;
    // Starts equal to Current, so asking for the initial state queues nothing.
    bool Requested = Current;
    Event<bool> OnChanged;
};

struct State {
    // For programs in game/bin this gives game/assets.
    ApplicationSettings Settings{.StreamingAssetsPath = ProgramFolder().parent_path() / "assets"};
    Switch Paused{false};
    Switch Focused{true};
    // A switch may wait here more than once, one entry for each change still to be delivered.
    std::deque<Switch*> Notices;
    /// What the platform last asked for, which a cover may keep from the game.
    bool WantsPause = false;
    bool WantsFocus = true;
    ApplicationCover Cover = ApplicationCover::None;
    bool IsQuitRequested = false;
    NetworkReachability Reachability = NetworkReachability::LocalAreaNetwork;
    Event<> OnLowMemory;
    Event<> OnQuitting;
};

State& Get() {
    return ProcessWide<State>();
}

// Compares with the last request rather than with Current. A pause and a resume before any
// delivery thus queue two notices, and the game sees both.
void Request(Switch& fact, bool value) {
    if (std::exchange(fact.Requested, value) != value)
        Get().Notices.push_back(&fact);
}

void FollowPlatform() {
    State& state = Get();
    Request(state.Paused, state.WantsPause || state.Cover == ApplicationCover::PausingDialog);
    // Under a cover the wish stays in WantsFocus, and SetCover(None) comes through here again to
    // pass it on.
    if (state.Cover == ApplicationCover::None)
        Request(state.Focused, state.WantsFocus);
}

} // namespace

ApplicationSettings& GetSettings() {
    return Get().Settings;
}

bool IsPaused() {
    return Get().Paused.Current;
}

bool HasFocus() {
    return Get().Focused.Current;
}

bool IsQuitRequested() {
    return Get().IsQuitRequested;
}

NetworkReachability GetInternetReachability() {
    return Get().Reachability;
}

void SetInternetReachability(NetworkReachability reachability) {
    Get().Reachability = reachability;
}

// Carrier data counts as reachable too.
bool IsInternetReachable() {
    return Get().Reachability != NetworkReachability::NotReachable;
}

void RequestPause(bool paused) {
    Get().WantsPause = paused;
    FollowPlatform();
}

void RequestFocus(bool focused) {
    Get().WantsFocus = focused;
    FollowPlatform();
}

void SetCover(ApplicationCover cover) {
    Get().Cover = cover;
    FollowPlatform();
}

void RequestQuit() {
    Get().IsQuitRequested = true;
}

Event<bool>& OnPauseChanged() {
    return Get().Paused.OnChanged;
}

Event<bool>& OnFocusChanged() {
    return Get().Focused.OnChanged;
}

Event<>& OnLowMemory() {
    return Get().OnLowMemory;
}

void CallWhenQuitting(const Callback<>& handler) {
    Get().OnQuitting.Add(handler);
}

void AnnounceQuitting() {
    Get().OnQuitting.RaiseGuarded();
}

bool DeliverNextNotice() {
    std::deque<Switch*>& notices = Get().Notices;
    if (notices.empty())
        return false;
    Switch& fact = *notices.front();
    // Removed before the handlers run, so a handler may queue further notices.
    notices.pop_front();
    // Flipping is enough, because Request queues only changes and so the notices of one fact
    // alternate.
    fact.Current = !fact.Current;
    fact.OnChanged.RaiseGuarded(fact.Current);
    return true;
}

} // namespace Quenlo::Engine::Application
