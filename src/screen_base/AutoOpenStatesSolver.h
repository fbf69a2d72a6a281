#pragma once

#include "core/containers/OrderedMap.h"
#include "core/events/Delegate.h"
#include "services/orvane/pop_ups/PopUpManager.h"
#include "shell/screen_stack/Observers.h"

#include <set>
#include <string>
#include <vector>

namespace Quenlo::Vantrel {

enum class AutoOpenTrigger {
    /// When a screen starts to play in.
    BeforeTransition,
    /// When it has.
    AfterTransition,
};

/// A rule by which a screen opens of its own accord.
struct AutoOpen {
    /// Names the rule's pacing in the screen-states catalog.
    std::string StateId;
    AutoOpenTrigger Trigger = AutoOpenTrigger::AfterTransition;
    /// Asked only at the rule's own trigger. It opens nothing.
    Delegate<bool(const ScreenMachineTransition&)> ShouldShow;
    /// Opens exactly one screen.
    Callback<> Show;
};

/// Around each transition, opens the screen of the first rule that wants to and that the pacing allows.
/// It also tells the pacing when paced screens open and close.
class AutoOpenStatesSolver final : public Trackable, public IScreenMachineTransitionDelegate {
public:
    using PopUpsByScreen = OrderedMap<std::string, std::shared_ptr<Orvane::PopUp>>;

    Orvane::PopUpManager PopupManager;

    AutoOpenStatesSolver(Orvane::BackendConfigurationManager& backendConfiguration,
                         const Ref<Orvane::AppSession>& appSession, const Ref<Orvane::IPreferences>& preferences,
                         PopUpsByScreen states, std::vector<AutoOpen> schedule);

    /// Skips the next solve, whatever its trigger.
    void IgnoreNextTransition() { ignoreNextTransition = true; }

    void OnTransitionOutStarted(ScreenMachineTransition& transition) override;
    void OnTransitionInStarted(ScreenMachineTransition& transition) override;
    void OnTransitionInCompleted(ScreenMachineTransition& transition) override;

private:
    void Solve(const ScreenMachineTransition& transition, AutoOpenTrigger trigger);
    bool IsAllowedByPacing(const AutoOpen& rule, const ScreenMachineTransition& transition);

    PopUpsByScreen states;
    std::vector<AutoOpen> schedule;
    std::set<std::string> reportedUnpaced;
    bool ignoreNextTransition = false;
};

} // namespace Quenlo::Vantrel
