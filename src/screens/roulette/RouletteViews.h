#pragma once

#include "model/logic/rewards/Roulette.h"
#include "screens/GatedUiView.h"

namespace Quenlo::Engine {
class Camera;
class Director;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class CameraOperatorComponent;
class SwipeDetector;

/// One sector of the wheel.
class RouletteRewardView final : public Engine::Component {
    QN_TYPE(RouletteRewardView, Component);

    void Init(int64_t amount);

    static void Describe(FieldTable<RouletteRewardView>& table);

private:
    Ref<Engine::UiText> amountText;
};

/// The wheel and its buttons. Every spin is the same animation, which ends upright; while it is too fast to follow, it
/// has the sectors turned so that the prize is the one on top.
class RouletteStateUiView final : public BaseStateUiView {
    QN_TYPE(RouletteStateUiView, BaseStateUiView);

    /// In seconds.
    float CelebrationDuration = 1;
    /// By the button or a swipe; true for clockwise.
    Event<bool> OnClickSpin;
    Event<> OnClickWatchAd;
    Event<> OnClickClose;
    /// Once for each `SpinWheel`.
    Event<> OnWheelSpinEnd;

    /// Throws `ArgumentOutOfRangeException` for a currency that has no sector.
    void SetData(const RouletteSetupData& wheel);
    void EnableButtonsDependingOnOrigin(bool isPaid);
    void SpinWheel(bool clockwise);
    /// These two do nothing unless a spin is under way.
    void PauseWheel();
    void ResumeWheel();

    static void Describe(FieldTable<RouletteStateUiView>& table);

private:
    void WhenCreated() override;
    const Ref<RouletteRewardView>& GetTileTemplate(CurrencyType currency) const;
    void PositionReward();
    void SpinEnded();

    Ref<ButtonComponent> closeButton;
    Ref<ButtonComponent> spinButton;
    Ref<ButtonComponent> watchAdButton;
    Ref<SwipeDetector> swipeDetector;
    Ref<Engine::SceneObject> rewardContainer;
    Ref<Engine::Director> clockwiseTimeline;
    Ref<Engine::Director> counterClockwiseTimeline;
    Ref<RouletteRewardView> softCurrencyTile;
    Ref<RouletteRewardView> hardCurrencyTile;
    Ref<RouletteRewardView> keysTile;
    std::vector<Ref<RouletteRewardView>> resourceTiles;
    Ref<RouletteRewardView> jackpotTile;
    float selectedAngle = 0;
    Ref<Engine::Director> activeTimeline;
};

/// The fairground behind the wheel, and the player's character, who balances on top of it.
class RouletteStateWorldView final : public BaseStateWorldView {
    QN_TYPE(RouletteStateWorldView, BaseStateWorldView);

    Ref<Engine::SceneObject> CharacterSpawnPoint;

    /// From now until `UnsetCamera`, the background camera draws straight after the world camera.
    void SetCamera(const Ref<CameraOperatorComponent>& cameras);
    void UnsetCamera();
    /// Keeps `pivot`, a joint of the character, on the spawn point, whatever its moves do.
    void SetCharacterPosition(Engine::SceneObject& placed, const Ref<Engine::SceneObject>& pivot);

    static void Describe(FieldTable<RouletteStateWorldView>& table);

private:
    void LateUpdate() override;

    Ref<Engine::Camera> backgroundCamera;
    Ref<CameraOperatorComponent> cameraOperator;
    Ref<Engine::SceneObject> character;
    Ref<Engine::SceneObject> characterPivot;
};

class RouletteRewardSequenceStateUiView final : public GatedUiView {
    QN_TYPE(RouletteRewardSequenceStateUiView, GatedUiView);

    Event<> OnTapToOpenButtonClicked;
    Ref<Engine::SceneObject> HandAnchor;

    static void Describe(FieldTable<RouletteRewardSequenceStateUiView>& table);

private:
    void WhenCreated() override;

    Ref<ButtonComponent> tapToOpenButton;
};

class RouletteRewardSequenceStateWorldView final : public BaseStateWorldView {
    QN_TYPE(RouletteRewardSequenceStateWorldView, BaseStateWorldView);

    /// With the frame's scaled seconds.
    Event<float> OnUpdate;

private:
    void Update() override;
};

void RegisterRouletteTypes();

} // namespace Quenlo::Vantrel
