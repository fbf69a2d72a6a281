#pragma once

#include "core/events/Event.h"
#include "engine/scene/SceneObject.h"
#include "model/config/settings/SwipeDirection.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

/// What the first run shows over its HUD: arrows that say which way to swipe, and "GO" when the lessons are over.
class RunnerTutorialUiView final : public Engine::Component {
    QN_TYPE(RunnerTutorialUiView, Component);

    /// Between these the tutorial's hand swipes.
    struct SwipeAnchors {
        Ref<Engine::SceneObject> Start;
        Ref<Engine::SceneObject> End;
    };

    Event<> OnGoDisplayedAction;

    void SetVisible(bool visible);
    /// Hiding either of these stops its timeline; showing it does not start it.
    void SetGoVisible(bool visible);
    void SetArrowsVisible(bool visible);
    void PlayArrowLoopAnimation();
    /// The timeline shows the text by itself.
    void PlayGoTextTimelineAnimation();

    /// `None` leaves the arrows as they are.
    void SetRotation(SwipeDirection direction);
    SwipeAnchors GetSwipeAnchors(SwipeDirection direction) const;

    static void Describe(FieldTable<RunnerTutorialUiView>& table);

private:
    void OnGoTextTimelineSignal() { OnGoDisplayedAction.Raise(); }

    /// Drawn pointing right.
    Ref<Engine::SceneObject> arrows;
    Ref<Engine::SceneObject> goText;
    Ref<Engine::Director> arrowsLoopTimeline;
    Ref<Engine::Director> goTextTimeline;
    Ref<Engine::SceneObject> swipeAnchorBottomLeft;
    Ref<Engine::SceneObject> swipeAnchorBottomRight;
    Ref<Engine::SceneObject> swipeAnchorTopRight;
};

} // namespace Quenlo::Vantrel::Runner
