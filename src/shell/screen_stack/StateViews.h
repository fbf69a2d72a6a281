#pragma once

#include "engine/scene/SceneObject.h"

namespace Quenlo::Engine {
class Canvas;
}

namespace Quenlo {

/// The root component of something that a screen shows.
class StateView : public Engine::Component {
    QN_TYPE(StateView, Component);

    virtual void SetVisible(bool visible) { GetOwner().SetActive(visible); }
};

class StateUiView : public StateView {
    QN_TYPE(StateUiView, StateView);

    /// The canvas on the view's own object.
    Ref<Engine::Canvas> GetCanvas() const;
};

class StateWorldView : public StateView {
    QN_TYPE(StateWorldView, StateView);
};

/// A UI view with something to load once it is on the stack. Until it is ready, the picture of the screen before stays.
class IPreparedView {
public:
    virtual bool IsReady() const = 0;

protected:
    ~IPreparedView() = default;
};

/// A UI view that may want the screens below it dimmed.
class IOverlayView {
public:
    virtual bool HasOverlayBackground() const = 0;

protected:
    ~IOverlayView() = default;
};

} // namespace Quenlo
