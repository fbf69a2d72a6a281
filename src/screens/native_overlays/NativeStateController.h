#pragma once

#include "screen_base/StateController.h"

namespace Quenlo::Vantrel {

/// Stands on the stack for an interface that the native side draws over the game, and hides the screens below it.
class NativeStateController : public StateController<NativeStateUiView> {
protected:
    NativeStateController(Context& context, const std::string& id) : StateController(context, id) {}

    /// Comes when the application pauses or loses focus, which is when the native interface takes over. A screen that
    /// leaves then is gone by the time the player is back.
    virtual void OnResume() {}

    void OnCreate() override;
    void OnDestroy() override;
};

} // namespace Quenlo::Vantrel
