#pragma once

#include "engine/scene/Component.h"
#include "model/logic/ApplicationEventsHandler.h"

namespace Quenlo::Vantrel {

/// Passes the engine's pauses, focus changes and frames on: first to the services library, then to the game.
/// Losing focus counts as a pause, and gaining it as a resume.
class ApplicationEventsHandlerComponent : public Engine::Component {
    QN_TYPE(ApplicationEventsHandlerComponent, Component);

    ApplicationEventsHandler ApplicationEventHandler;

private:
    void WhenCreated() override;
    void Update() override;
    void HandlePauseChanged(bool isPaused);
    void HandleFocusChanged(bool hasFocus);
};

} // namespace Quenlo::Vantrel
