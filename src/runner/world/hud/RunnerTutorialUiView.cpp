/*
 * Shows and hides the tutorial's arrows and its go text, runs their timelines, and turns a swipe
 * direction into an arrow rotation and a pair of anchors. Visibility and playback are separate
 * steps, so a caller that wants moving arrows both shows them and starts their loop. The method
 * registered in Describe passes the go timeline's signal on to listeners of OnGoDisplayedAction.
 */
#include "runner/world/hud/RunnerTutorialUiView.h"

#include "engine/timeline/Director.h"

namespace Quenlo::Vantrel::Runner {

void RunnerTutorialUiView::Describe(FieldTable<RunnerTutorialUiView>& table) {
    using View = RunnerTutorialUiView;
    table.Field("arrows", &View::arrows).Required();
    table.Field("goText", &View::goText).Required();
    table.Field("arrowsLoopTimeline", &View::arrowsLoopTimeline).Required();
    table.Field("goTextTimeline", &View::goTextTimeline).Required();
    table.Field("swipeAnchorBottomLeft", &View::swipeAnchorBottomLeft).Required();
    table.Field("swipeAnchorBottomRight", &View::swipeAnchorBottomRight).Required();
    table.Field("swipeAnchorTopRight", &View::swipeAnchorTopRight).Required();
    table.Method("OnGoTextTimelineSignal", &View::OnGoTextTimelineSignal);
}

void RunnerTutorialUiView::SetVisible(bool visible) {
    SetGoVisible(visible);
    SetArrowsVisible(visible);
}

void RunnerTutorialUiView::SetGoVisible(bool visible) {
    if (!visible)
        goTextTimeline->Stop();
    goText->SetActive(visible);
}

void RunnerTutorialUiView::SetArrowsVisible(bool visible) {
    if (!visible)
        arrowsLoopTimeline->Stop();
    arrows->SetActive(visible);
}

void RunnerTutorialUiView::PlayArrowLoopAnimation() {
    arrowsLoopTimeline->Play();
}

void RunnerTutorialUiView::PlayGoTextTimelineAnimation() {
    goTextTimeline->Play();
}

void RunnerTutorialUiView::SetRotation(SwipeDirection direction) {
    using enum SwipeDirection;
    // The angles are turns about z away from the drawn direction, so Right needs 0 and Up a
    // quarter turn of 90. A direction without a row here matches nothing and changes nothing.
    constexpr std::pair<SwipeDirection, float> Degrees[] = {{Right, 0}, {Up, 90}, {Left, 180}, {Down, -90}};
    for (const auto& [way, degrees] : Degrees)
        if (way == direction)
            arrows->SetLocalEulerAngles({0, 0, degrees});
}

RunnerTutorialUiView::SwipeAnchors RunnerTutorialUiView::GetSwipeAnchors(SwipeDirection direction) const {
    // Three anchors serve four directions: vertical swipes run along the right edge and horizontal
    // ones along the bottom, sharing the bottom right corner. Opposite directions swap start and
    // end.
    switch (direction) {
    case SwipeDirection::Up:
        return {swipeAnchorBottomRight, swipeAnchorTopRight};
    case SwipeDirection::Down:
        return {swipeAnchorTopRight, swipeAnchorBottomRight};
    case SwipeDirection::Left:
        return {swipeAnchorBottomRight, swipeAnchorBottomLeft};
    // Right and `None` both end here, so the caller gets a usable pair even without a direction.
    default:
        return {swipeAnchorBottomLeft, swipeAnchorBottomRight};
    }
}

} // namespace Quenlo::Vantrel::Runner
