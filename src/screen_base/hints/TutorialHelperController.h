#pragma once

#include "core/events/Event.h"
#include "engine/assets/AssetReference.h"
#include "screen_base/hints/TutorialHandData.h"
#include "screen_base/hints/TutorialHandViewData.h"
#include "shell/screen_stack/Observers.h"
#include "shell/timers/Timer.h"

#include <memory>

namespace Quenlo {
class AssetLoader;
class ScreenMachine;
} // namespace Quenlo

namespace Quenlo::Engine {
class Camera;
}

namespace Quenlo::Vantrel {

class TutorialBackgroundOverlayUiView;
class TutorialHandUiView;

/// How every tutorial points at something: with a hand that taps or swipes, and an overlay that dims all but one
/// object. The hand is drawn over every screen, the overlay on the top one, and both are hidden before that changes.
/// The context holds the only one.
///
/// A hint replaces the one before it and shows after its delay, never within the call. The timer of that delay is
/// returned: it counts scaled time until told otherwise, and its listeners run just before the hand shows.
class TutorialHelperController final : public IStateStackDelegate, public Trackable {
public:
    using HintTimer = std::shared_ptr<Timer>;

    TutorialHelperController(Engine::AssetReference handUiReference, Engine::AssetReference backgroundUiReference,
                             ScreenMachine& screenMachine);

    HintTimer ShowClickHint(const TutorialHandData& data);
    HintTimer ShowClickHint(const TutorialHandPoint& point, float delay, Vector2 offset = {});
    HintTimer ShowSwipeHint(const TutorialHandPoint& start, const TutorialHandPoint& end, float delay);
    /// Over the place where the camera shows the target now. Its delay is in unscaled time.
    void ShowWorldClickHint(const TutorialHandWorldData& data, const Engine::SceneObject& target,
                            const Engine::Camera& camera);
    HintTimer ShowHint(const TutorialHandViewData& data);
    /// Also cancels a hint that has not shown yet.
    void HideHand();
    bool IsHandVisible() const;

    /// Fades the overlay in, after a delay in scaled seconds.
    void AddOverlayBelowObject(Engine::SceneObject& object, float delay);
    /// At once. Like the next two, it does nothing on a screen that has shown no hint yet.
    void ReplaceOverlayObject(Engine::SceneObject& object);
    /// The overlay stays.
    void ReturnOverlayObject();
    void PlayReversedTransition();
    /// Also cancels an overlay that has not shown yet.
    void HideOverlay();

    void OnCurrentStateWillChange(const StateStack& stack, IStateBase& newState) override;

private:
    /// Brings the overlay to the top screen, and makes a new one if the last has gone with its screen.
    void PrepareViews();

    Engine::AssetReference handUiReference;
    Engine::AssetReference backgroundUiReference;
    std::shared_ptr<AssetLoader> assetLoader;
    Ref<TutorialHandUiView> handUiView;
    Ref<TutorialBackgroundOverlayUiView> backgroundUiView;
    std::shared_ptr<Timer> delayHandTimer;
    std::shared_ptr<Timer> delayOverlayTimer;
    Ref<Engine::SceneObject> stateRoot;
};

/// Makes a hint's delay count unscaled time, and runs the action as its hand shows, unless `owner` has gone by then.
void WhenHintShows(const TutorialHelperController::HintTimer& hint, Trackable* owner, std::function<void()> action);

} // namespace Quenlo::Vantrel
