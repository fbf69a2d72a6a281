#pragma once

#include "host/Dialogs.h"
#include "host/HostSettings.h"
#include "host/Notices.h"
#include "host/Switchboard.h"
#include "host/storage/Storage.h"

namespace Quenlo::Host {

/// What a page of odds is about.
enum class OddsTopic { Everything, Boxes, Wheel };

/// What the host's services share.
struct HostContext {
    std::filesystem::path DataFolder;
    HostSettings Settings;
    Storage Saved{DataFolder};
    Switchboard Calls;
    Host::Dialogs Dialogs;
    Host::Notices Notices;
    /// The odds of this moment, in the player's language.
    Delegate<std::string(OddsTopic)> DescribeOdds;
};

/// One family of native calls, which it registers when it is made.
class Service : public Trackable {
public:
    explicit Service(HostContext& context) : context(context) {}

    /// Sends whatever is due and has become possible. Comes when the game gets ready for messages, and from then on
    /// whenever a setting or the screen's size changes.
    virtual void Refresh() {}

protected:
    /// The store for the host's own odds and ends.
    static constexpr std::string_view HostStore = "host";

    /// A dialog with nothing to decide. It waits for its button, unless nobody is there to press it.
    DialogRequest MakePage(std::string view) const {
        constexpr float SecondsToGlance = 1;
        return {.View = std::move(view),
                .ScriptedAnswer = context.Settings.IsUnattended ? std::optional(DialogAnswer::Accept) : std::nullopt,
                .SecondsToScriptedAnswer = SecondsToGlance};
    }

    HostContext& context;
};

} // namespace Quenlo::Host
