/*
 * Tells the pacing which paced screens open and close, and picks at most one screen to open by
 * itself at each step of a transition. The transition callbacks feed `PopupManager` and then call
 * `Solve`, which walks the schedule in order and asks `IsAllowedByPacing` about a rule that wants
 * to show.
 */
#include "screen_base/AutoOpenStatesSolver.h"

#include "core/log/Log.h"
#include "shell/screen_stack/ScreenMachineTransition.h"

namespace Quenlo::Vantrel {
namespace {

std::vector<std::shared_ptr<Orvane::PopUp>> ListPopUps(const AutoOpenStatesSolver::PopUpsByScreen& states) {
    std::vector<std::shared_ptr<Orvane::PopUp>> popUps;
    for (const auto& [id, popUp] : states)
        popUps.push_back(popUp);
    return popUps;
}

} // namespace

// `PopupManager` is declared before `states`, so it is built first and lists the pop-ups before
// the parameter is moved from. Declaring them the other way round would break this.
AutoOpenStatesSolver::AutoOpenStatesSolver(Orvane::BackendConfigurationManager& backendConfiguration,
                                           const Ref<Orvane::AppSession>& appSession,
                                           const Ref<Orvane::IPreferences>& preferences, PopUpsByScreen states,
                                           std::vector<AutoOpen> schedule)
    : PopupManager(backendConfiguration, appSession, preferences, ListPopUps(states)), states(std::move(states)),
      schedule(std::move(schedule)) {}

void AutoOpenStatesSolver::OnTransitionOutStarted(ScreenMachineTransition& transition) {
    // There may be no screen to leave, and a screen without a pop-up entry is of no concern to the
    // pacing.
    if (const auto* popUp = transition.FromState ? states.Find(transition.FromState->Id) : nullptr)
        PopupManager.OnPopUpClosed(**popUp);
}

void AutoOpenStatesSolver::OnTransitionInStarted(ScreenMachineTransition& transition) {
    // A canceled transition does not reach `Solve`, so it does not use up a pending
    // `IgnoreNextTransition`.
    if (!transition.IsCanceled())
        Solve(transition, AutoOpenTrigger::BeforeTransition);
}

void AutoOpenStatesSolver::OnTransitionInCompleted(ScreenMachineTransition& transition) {
    // The opening is reported before the solve, so that the pacing knows of this screen when it
    // judges the next one.
    if (const auto* popUp = states.Find(transition.ToState->Id))
        PopupManager.OnPopUpOpend(**popUp);
    Solve(transition, AutoOpenTrigger::AfterTransition);
}

void AutoOpenStatesSolver::Solve(const ScreenMachineTransition& transition, AutoOpenTrigger trigger) {
    if (std::exchange(ignoreNextTransition, false))
        return;
    // The order of the schedule is the priority. A rule that the pacing refuses does not end the
    // search, so a later one can still open.
    for (const AutoOpen& rule : schedule)
        if (rule.Trigger == trigger && rule.ShouldShow(transition) && IsAllowedByPacing(rule, transition))
            return rule.Show();
}

bool AutoOpenStatesSolver::IsAllowedByPacing(const AutoOpen& rule, const ScreenMachineTransition& transition) {
    if (const auto* popUp = states.Find(rule.StateId)) {
        const auto from =
            transition.FromState ? std::optional<std::string_view>(transition.FromState->Id) : std::nullopt;
        return PopupManager.CanShow(**popUp, from, transition.ToState->Id);
    }
    // Refusing would strand what the player has paid for.
    if (reportedUnpaced.insert(rule.StateId).second)
        Log::Warning("\"{}\" has no pop-up configuration, so it opens unpaced", rule.StateId);
    return true;
}

} // namespace Quenlo::Vantrel
