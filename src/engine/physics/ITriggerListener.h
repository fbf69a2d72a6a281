#pragma once

namespace Quenlo::Engine {

class BoxCollider;

/// For a component on the same object as a trigger. The calls come before the frame's updates and never at time scale
/// 0: first the exits, then the enters in the order in which the triggers were reached. Something that went right
/// through in one frame exits in the next. There is no exit when either side is deactivated or destroyed.
class ITriggerListener {
public:
    virtual void WhenTriggerEntered(BoxCollider&) {}
    virtual void WhenTriggerExited(BoxCollider&) {}

protected:
    ~ITriggerListener() = default;
};

} // namespace Quenlo::Engine
