/*
 * Turns requests for a tutorial hint into a hand that shows after a delay, and dims the screen
 * around one object. The click, swipe and world forms all end in ShowHint, which hides the current
 * hand, makes sure that the views exist and starts a timer that shows the new one. The overlay has
 * a timer of its own, so either can be replaced or cancelled without the other. When the current
 * screen is about to change, both timers are cancelled, the lifted object goes home and both views
 * are hidden.
 */
#include "screen_base/hints/TutorialHelperController.h"

#include "engine/render/Camera.h"
#include "engine/scene/Instantiate.h"
#include "screen_base/hints/TutorialViews.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "shell/screen_stack/StateViews.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using HintTimer = TutorialHelperController::HintTimer;

namespace {

// Empties the field before it destroys the timer, so code that runs during Destroy finds no timer
// there. A null timer is left alone, so callers need not ask whether one is running.
void Cancel(std::shared_ptr<Timer>& timer) {
    if (timer)
        std::exchange(timer, nullptr)->Destroy();
}

// Needs the object of an existing view, which is why both callers run PrepareViews first.
std::shared_ptr<Timer> StartDelay(float seconds, SceneObject& view, Timer::Listener listener) {
    std::shared_ptr<Timer> timer = Timer::Create(seconds, Ref<SceneObject>(view));
    timer->AddListener(std::move(listener));
    timer->Start();
    return timer;
}

} // namespace

TutorialHelperController::TutorialHelperController(AssetReference handUiReference, AssetReference backgroundUiReference,
                                                   ScreenMachine& screenMachine)
    : handUiReference(std::move(handUiReference)), backgroundUiReference(std::move(backgroundUiReference)) {
    screenMachine.GetStackDelegates().emplace_back(*this);
}

HintTimer TutorialHelperController::ShowClickHint(const TutorialHandData& data) {
    // With a rotation of its own the point ignores how the target is turned, as GetRotation falls
    // back to the holder only without one.
    const Quaternion rotation = TutorialHandUiView::PointFromToRotation(data.PointFrom);
    return ShowClickHint({.TransformHolder = data.Target, .Rotation = rotation}, data.Delay, data.HandOffset);
}

HintTimer TutorialHelperController::ShowClickHint(const TutorialHandPoint& point, float delay, Vector2 offset) {
    // A tap needs the end as well as the start, because Show takes the object to scale from the
    // end.
    return ShowHint({delay, point, point, offset, TutorialHandAnimationType::Click});
}

HintTimer TutorialHelperController::ShowSwipeHint(const TutorialHandPoint& start, const TutorialHandPoint& end,
                                                  float delay) {
    return ShowHint({delay, start, end, {}, TutorialHandAnimationType::Swipe});
}

void TutorialHelperController::ShowWorldClickHint(const TutorialHandWorldData& data, const SceneObject& target,
                                                  const Camera& camera) {
    // Runs when the anchors are placed, not within this call. The hand does not follow a target or
    // camera that moves after that, unless the canvas changes its size.
    const auto find = [target = Ref<const SceneObject>(target), camera = Ref<const Camera>(camera)] {
        return Vector2(camera->WorldToScreenPoint(target->GetPosition()));
    };
    const TutorialHandPoint point{.FindPosition = find,
                                  .Rotation = TutorialHandUiView::PointFromToRotation(data.PointFrom)};
    ShowClickHint(point, data.Delay, data.HandOffset)->UseUnscaledTime = true;
}

HintTimer TutorialHelperController::ShowHint(const TutorialHandViewData& data) {
    HideHand();
    PrepareViews();
    // The view is hidden and ready by now. The listener keeps its own copy of the data, since the
    // caller's may be gone when the delay ends.
    delayHandTimer =
        StartDelay(data.Delay, handUiView->GetOwner(), {this, [this, data](Timer&) { handUiView->Show(data); }});
    return delayHandTimer;
}

void TutorialHelperController::HideHand() {
    Cancel(delayHandTimer);
    if (handUiView)
        handUiView->SetVisible(false);
}

bool TutorialHelperController::IsHandVisible() const {
    // Also false during a hint's delay, when the view exists but is inactive.
    return handUiView && handUiView->IsVisible();
}

void TutorialHelperController::AddOverlayBelowObject(SceneObject& object, float delay) {
    // Cancels only an overlay that is still waiting. One that already shows keeps its object until
    // the new delay ends.
    Cancel(delayOverlayTimer);
    PrepareViews();
    const auto show = [this, target = Ref<SceneObject>(object)](Timer&) {
        // With nothing lifted, the overlay would leave nothing to press.
        if (!target)
            return;
        ReplaceOverlayObject(*target);
        // Follows the replacement because that is what makes the overlay active.
        backgroundUiView->PlayTransition();
    };
    delayOverlayTimer = StartDelay(delay, backgroundUiView->GetOwner(), {this, show});
}

void TutorialHelperController::ReplaceOverlayObject(SceneObject& object) {
    if (!backgroundUiView)
        return;
    // An overlay still waiting would otherwise take the place of this object when its delay ends.
    Cancel(delayOverlayTimer);
    PrepareViews();
    backgroundUiView->SetVisible(true);
    backgroundUiView->AddOverlayBelowObject(object);
}

void TutorialHelperController::ReturnOverlayObject() {
    if (backgroundUiView)
        backgroundUiView->Reparent();
}

void TutorialHelperController::PlayReversedTransition() {
    if (backgroundUiView)
        backgroundUiView->PlayReversedTransition();
}

void TutorialHelperController::HideOverlay() {
    Cancel(delayOverlayTimer);
    // Comes before the hiding: the lifted object is a child of the overlay and would vanish with
    // it.
    ReturnOverlayObject();
    if (backgroundUiView)
        backgroundUiView->SetVisible(false);
}

void TutorialHelperController::OnCurrentStateWillChange(const StateStack&, IStateBase& newState) {
    const Ref<StateUiView> view = newState.GetBaseUiView();
    // Only the root is noted here. The overlay itself moves to the new screen with the next
    // PrepareViews.
    stateRoot = view ? &view->GetOwner() : nullptr;
    HideHand();
    HideOverlay();
}

// Loads both assets on first need and makes only the views that are missing. New views start
// hidden, so nothing shows before its delay is over.
void TutorialHelperController::PrepareViews() {
    if (!assetLoader) {
        assetLoader = AssetLoader::Create(handUiReference);
        assetLoader->AddAssetReference(backgroundUiReference);
        assetLoader->Load();
    }
    if (!handUiView) {
        handUiView = Instantiate(assetLoader->GetAsset<TutorialHandUiView>(handUiReference));
        handUiView->SetVisible(false);
    }
    if (!backgroundUiView) {
        backgroundUiView =
            Instantiate(assetLoader->GetAsset<TutorialBackgroundOverlayUiView>(backgroundUiReference), stateRoot);
        backgroundUiView->SetVisible(false);
    }
    // Matters for an overlay that was made earlier, on another screen, and has outlived the
    // change.
    backgroundUiView->GetOwner().SetParent(stateRoot);
}

void WhenHintShows(const HintTimer& hint, Trackable* owner, std::function<void()> action) {
    hint->UseUnscaledTime = true;
    hint->AddListener({owner, [action = std::move(action)](Timer&) { action(); }});
}

} // namespace Quenlo::Vantrel
