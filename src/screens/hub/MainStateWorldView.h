#pragma once

#include "core/math/Vectors.h"
#include "engine/audio/SoundNames.h"
#include "screen_base/BaseStateViews.h"
#include "screen_base/StateTransitionComponent.h"

#include <span>
#include <vector>

namespace Quenlo::Engine {
class Animator;
class Camera;
class Director;
class Material;
class Mesh;
class ParticleSystem;
class Sprite;
class UiImage;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class EntryPointCollider;
class EraWorldSelectorComponent;
class GradientMapComponent;
class MainStateStoriesConfig;
class TouchFeedbackComponent;
struct TimeMachineLevelReward;

/// One character's place in the room.
class MainStateSpawnPoint final : public Engine::Component {
    QN_TYPE(MainStateSpawnPoint, Component);

    /// Stands the character here, as a child.
    void Populate(Engine::SceneObject& character);
    void EnableShadow(bool enable);
    /// The sign that the character has a new outfit.
    void EnableNotification(bool enable);

    static void Describe(FieldTable<MainStateSpawnPoint>& table);

private:
    Ref<Engine::SceneObject> notification;
    Ref<Engine::SceneObject> shadow;
};

/// The hub's room. It tells which of its objects a touch was meant for, and its way out to a run is the go sequence.
class MainStateWorldView final : public BaseStateWorldView, public ISkippableTransition {
    QN_TYPE(MainStateWorldView, BaseStateWorldView);

    /// These two carry the character's slot.
    Event<int> OnCharacterSelectionTouchBegan;
    Event<int> OnCharacterSelectionClicked;
    Event<> OnTimeMachineTouchBegan;
    Event<> OnTimeMachineClicked;
    Event<> OnPortalTouchBegan;
    Event<> OnPortalClicked;
    Event<> OnRouletteTouchBegan;
    Event<> OnRouletteClicked;
    /// The moment of the go sequence at which the era should start to load.
    Event<> OnGoSequenceLoad;
    /// Every frame, with its seconds.
    Event<float> OnUpdate;

    /// By slot: the first is in front of the portal, the others round the table.
    std::vector<Ref<MainStateSpawnPoint>> SpawnPoints;
    Ref<EraWorldSelectorComponent> EraWorldSelector;
    Ref<Engine::Animator> KestrinAnimator;
    Ref<TouchFeedbackComponent> KestrinTouchFeedbackComponent;
    Ref<TouchFeedbackComponent> PortalTouchFeedbackComponent;
    Ref<TouchFeedbackComponent> RouletteTouchFeedbackComponent;
    std::shared_ptr<MainStateStoriesConfig> StoriesConfig;

    /// A hub that is only passed through does not play in.
    void Init(bool directlyToRunner) { goDirectlyToRunner = directlyToRunner; }

    /// Casts that character in the go sequence, among the flying objects of that era.
    void PrepareGoSequence(Engine::Animator& animator, const Engine::SceneObject& head, int eraLevel);
    void OnGoSequenceLoadSignal() { OnGoSequenceLoad.Raise(); }

    /// Shows the level's number, from 1, or else the sign of the era or the path that it unlocks.
    void UpdateTimeMachineLevelText(int level, std::span<const TimeMachineLevelReward> rewards);
    void SetTimeMachineUpgradeReady(bool isReady);
    /// A box that was hidden makes its entrance first.
    void EnableRouletteBox(bool enable);
    /// Moves it sideways only.
    void SetRouletteBoxPosition(const Vector3& screenPoint);
    void EnableSpawnPointNotifications(bool enable);
    void PlayTimePortalSpinSfx() const { portalSpinSfx.Post(GetOwner()); }

    void OnWorldObjectTapBegan(Vector2 screenPosition);
    /// Counts for the object on which the touch began.
    void OnWorldObjectTapped();

    bool ShouldSkipTransitionOut(const IStateBase&) const override { return false; }
    bool ShouldSkipTransitionIn(const IStateBase&) const override { return goDirectlyToRunner; }

    static void Describe(FieldTable<MainStateWorldView>& table);

private:
    static constexpr float RoulettePosFactor = 54;
    static constexpr float RoulettePosOffset = -0.1f;

    void WhenCreated() override;
    void Update() override;
    void FinishRouletteBoxSpawn(Engine::Director& spawn);

    Ref<Engine::Camera> worldCamera;
    Ref<Engine::SceneObject> rouletteBox;
    Ref<Engine::Director> rouletteBoxSpawnTimeline;
    Ref<Engine::Director> rouletteBoxIdleTimeline;
    Ref<Engine::Director> goSequenceDirector;
    Ref<Engine::UiText> timeMachineLevelText;
    Ref<Engine::UiImage> timeMachineLevelIcon;
    Ref<GradientMapComponent> timeMachineLevelIconGradient;
    Ref<Engine::SceneObject> timeMachineUpgradeReadyFx;
    Engine::SoundEvent portalSpinSfx;
    Ref<Engine::ParticleSystem> flyingObjectRenderer;

    // Each has one entry for each era.
    std::vector<std::shared_ptr<Engine::Mesh>> eraFlyingObjectMeshes;
    std::vector<std::shared_ptr<Engine::Material>> eraFlyingObjectMaterials;
    std::vector<std::shared_ptr<Engine::Sprite>> eraIcons;
    std::vector<std::shared_ptr<Engine::Sprite>> specialPathIcons;
    std::vector<int> gradientIndexes;

    Ref<EntryPointCollider> lastHitEntryPoint;
    bool goDirectlyToRunner = false;
};

} // namespace Quenlo::Vantrel
