#pragma once

#include "engine/scene/Component.h"

namespace Quenlo {

/// Drives the heartbeat from the scene, starting it afresh. Without one, no timer runs.
class HeartbeatSystemComponent : public Engine::Component {
    QN_TYPE(HeartbeatSystemComponent, Component);

private:
    void WhenCreated() override;
    void Update() override;
    void HandlePauseChanged(bool isPaused);
};

} // namespace Quenlo
