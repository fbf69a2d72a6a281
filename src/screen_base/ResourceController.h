#pragma once

#include "core/tasks/Task.h"
#include "shell/screen_stack/Observers.h"

namespace Quenlo::Vantrel {

/// Frees the assets that nothing uses any more, whenever a screen has played out or memory runs low.
class ResourceController final : public Trackable, public IScreenMachineTransitionDelegate {
public:
    ResourceController();

    /// Does nothing while an earlier one is still running.
    static void UnloadUnusedResources();

    void OnTransitionOutCompleted(ScreenMachineTransition&) override { UnloadUnusedResources(); }
};

} // namespace Quenlo::Vantrel
