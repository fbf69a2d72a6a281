#pragma once

#include "engine/scene/Component.h"

namespace Quenlo::Engine {

/// The game's switch for UI touches, which are on until it is deactivated. The overlay scene is not affected.
class InputModule final : public Component {
    QN_TYPE(InputModule, Component);

    void Activate();
    /// Presses in progress end without a click, even if input is activated again before the next frame.
    void Deactivate();
};

} // namespace Quenlo::Engine
