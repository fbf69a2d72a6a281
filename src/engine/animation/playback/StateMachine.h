#pragma once

#include "engine/animation/playback/LayerPlayer.h"

namespace Quenlo::Engine {

/// A controller as one animator runs it. It lasts until the animator gets another controller.
class StateMachine {
public:
    ParameterValues Parameters;

    StateMachine(Animator& animator, std::shared_ptr<const AnimatorController> controller);

    /// Does nothing when called from a behaviour or an event of its own.
    void Advance(float seconds);
    /// The next `Advance` starts at the entry states.
    void ExitStates();

    void BlendInto(PoseBlender& blender) const;
    LayerPlayer* FindLayer(int index);

private:
    Animator& animator;
    std::shared_ptr<const AnimatorController> controller;
    BehaviourCalls calls;
    std::vector<LayerPlayer> layers;
    bool isAdvancing = false;
    bool hasExited = false;
};

} // namespace Quenlo::Engine
