#pragma once

#include <memory>

namespace Quenlo {
class IStateBase;
}

namespace Quenlo::Vantrel {

class Context;

/// How the hub is entered.
enum class TransitionInScenario {
    Default,
    /// It is only passed through, on the way to a run.
    DirectlyToRunner,
    /// After the intro film.
    TutorialRun,
};

/// What a screen presents to go back to the hub.
std::shared_ptr<IStateBase> MakeHubState(Context& context,
                                         TransitionInScenario scenario = TransitionInScenario::Default);

std::shared_ptr<IStateBase> MakeLootBoxesState(Context& context);

/// What follows the loading screen: the consent dialog if it is waiting, the film for a new player, or else the hub.
std::shared_ptr<IStateBase> MakeFirstState(Context& context);

} // namespace Quenlo::Vantrel
