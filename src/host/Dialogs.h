#pragma once

#include "core/events/Event.h"
#include "core/object/Ref.h"

#include <deque>
#include <optional>
#include <string>
#include <vector>

namespace Quenlo::Host {

class HostView;

enum class DialogAnswer { Accept, Decline, Fail, Pending };

struct DialogRequest {
    /// The name of a `HostView`.
    std::string View;
    std::string Detail;
    bool PausesGame = false;
    /// For a page that needs the game's clock and sound, under a screen that leaves at a pause.
    bool PausesAtEnd = false;
    /// There is nothing to accept until the dialog has been up for this long.
    float SecondsToWatch = 0;
    /// Given in the player's place.
    std::optional<DialogAnswer> ScriptedAnswer;
    float SecondsToScriptedAnswer = 0;
    /// Comes after the resume, and is where the closing message is sent.
    Callback<DialogAnswer> WhenClosed;
};

/// Shows the host's dialogs above the game, one at a time, and keeps touches, keys and focus changes from the game
/// meanwhile. A dialog opens, and reports its closing, only while no screen transition is pending: a screen that is
/// told during one would miss it and never leave.
class Dialogs : public Trackable {
public:
    void Show(DialogRequest request);
    /// For a dialog that is called off: the refusal waits for its turn as a closing message would.
    void Refuse(const Callback<>& refusal);
    /// Once a frame, after everything that could start a transition.
    void Update(float seconds);

    /// Without it, none ever is.
    Delegate<bool()> IsTransitionPending;
    /// A page that has paused the game stays in sight while this holds, so that what it led to is the next thing seen.
    Delegate<bool()> IsScreenComing;

private:
    enum class Stage { Waiting, Showing, Closed, Reported };

    void PutLastPictureAway();
    void Open();
    void Run(float seconds);
    void Close();
    void Report();
    void Uncover();

    /// The first is the one that `stage` is about.
    std::deque<DialogRequest> requests;
    std::vector<Callback<>> refusals;
    Stage stage = Stage::Waiting;
    Ref<HostView> view;
    Ref<HostView> lastPicture;
    bool isScreenExpected = false;
    float secondsShown = 0;
    std::optional<DialogAnswer> answer;
};

} // namespace Quenlo::Host
