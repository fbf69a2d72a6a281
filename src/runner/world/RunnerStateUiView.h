#pragma once

#include "model/config/settings/SwipeDirection.h"
#include "screen_base/BaseStateViews.h"

namespace Quenlo::Engine {
class Director;
class ParticleSystem;
class SoundEmitter;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {
class HudCurrency;
class LastPicture;
class SwipeGestureRecognizerComponent;
class TouchDetectorComponent;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

class CollectedCurrencyNotification;
class HudDebugInfo;
class HudScore;
class NewHighScore;
class RunnerMusicComponent;
class RunnerTutorialUiView;

/// The HUD of a run: it turns swipes and the pause button into events, and shows the counters and the fades.
class RunnerStateUiView final : public BaseStateUiView {
    QN_TYPE(RunnerStateUiView, BaseStateUiView);

    Ref<Runner::RunnerMusicComponent> RunnerMusicComponent;
    Ref<Vantrel::TouchDetectorComponent> TouchDetectorComponent;
    Ref<HudScore> ScoreHud;
    Ref<Runner::NewHighScore> NewHighScore;
    Ref<Runner::HudDebugInfo> HudDebugInfo;
    /// The template of the tutorial's overlay.
    Ref<RunnerTutorialUiView> RunnerTutorialUiPrefab;
    Ref<Engine::ParticleSystem> SpeedLinesParticles;
    /// For the sounds of the run that come from nowhere in particular.
    Ref<Engine::SoundEmitter> AudioEmitter;

    Event<> OnPauseButtonClicked;
    /// The flag says whether the swipe may wait in a queue.
    Event<SwipeDirection, bool> OnSwipeDone;

    /// Covers the screen in white, until the start transition or a fade clears it.
    void Init();
    /// Raises the frame's swipes before it returns.
    void OnPreUpdate();
    /// Swipes and the pause button are reported only between these two.
    void RegisterActions();
    void UnregisterActions();

    /// With the run's total.
    void OnGoldCollected(int goldBars);
    /// With what one pickup gave.
    void OnGoldCollectedNotification(int amount);
    void OnScoreIncreased(int score);

    void PlayWhiteScreenFade();
    void PlayShieldHitWhiteOutTimeline();
    /// Takes over from the era-unlock fade.
    void PlayEraSwitchFade();
    void PlayEraUnlockFade();
    /// Also starts the music.
    void PlayRunnerStartTransition();

    /// The pause button and both counters.
    void DisplayTopHud(bool isShown);
    void SetPauseButtonInteractableStatus(bool isInteractable);

    static void Describe(FieldTable<RunnerStateUiView>& table);

private:
    void SwipeCompletedEvent(SwipeDirection direction, bool canQueue) { OnSwipeDone.Raise(direction, canQueue); }
    void FirePauseButtonClickedEvent() { OnPauseButtonClicked.Raise(); }

    Ref<SwipeGestureRecognizerComponent> swipeGestureRecognizerComponent;
    Ref<HudCurrency> currencyHud;
    Ref<CollectedCurrencyNotification> collectedCurrencyNotification;
    Ref<ButtonComponent> pauseButton;
    Ref<Engine::SceneObject> whiteBackgroundFadeObject;
    Ref<Engine::Director> screenWhiteFadeTimeline;
    Ref<Engine::Director> shieldHitWhiteOutTimeline;
    Ref<Engine::Director> eraSwitchFadeTimeline;
    Ref<LastPicture> oldEra;
    Ref<Engine::Director> eraUnlockFadeTimeline;
    Ref<Engine::Director> vortexTransitionTimeline;
};

} // namespace Quenlo::Vantrel::Runner
