#pragma once

#include "core/math/Vectors.h"
#include "engine/audio/SoundNames.h"
#include "screen_base/BaseStateViews.h"
#include "screens/time_machine/TimeMachineStateViewData.h"

namespace Quenlo::Engine {
class Animator;
class Camera;
class Director;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class TimeMachineRewardViewConfig;
class TimeMachineScreenComponent;
class TimeMachineVialComponent;

/// The machine itself: six vials that show the player's resources, and a screen with the displayed level's reward.
/// Only `UpdateRewards`, `ClearResources` and the signals may come before the first `UpdateView`.
class TimeMachineStateWorldView final : public BaseStateWorldView {
    QN_TYPE(TimeMachineStateWorldView, BaseStateWorldView);

    using RewardViews = std::vector<std::shared_ptr<TimeMachineRewardViewConfig>>;

    Event<> OnUpgradeCompleted;
    Event<> OnOfferFillCompleted;

    /// Goes back to the current level. The screen comes on anew only if it showed another, or if the upgrade is new.
    void UpdateView(TimeMachineViewDataPointer data);
    void UpdateRewards(RewardViews configs);
    void SetLevel(int level);
    /// The next `UpdateView` leaves the vials empty, so that the player sees them fill.
    void ClearResources();

    void Upgrade();
    /// Does nothing unless an upgrade is playing.
    void FastForwardUpgradeTimeline();
    void OfferFill();

    /// Where on the screen that resource's vial takes a flying icon, in pixels.
    Vector3 GetResourceIconPosition(int index) const;

    static void Describe(FieldTable<TimeMachineStateWorldView>& table);

private:
    void WhenCreated() override;

    void SetupTimelines() const;
    void UpdateScreen() const;
    /// Whether any was still playing.
    bool FinishScreenTimelines() const;
    void UpdateResources();
    void ChangeVialsActivation(bool active) const;
    /// Of the requirement, with so much more than the player holds.
    float GetShare(int resource, int64_t extra = 0) const;

    // Signals call these too.
    void UpdateLevelReward();
    void UpdateOffer();
    void OnPlayOfferFillVialAnimationSignal();
    void OnFillToCurrentSignal();
    void OnScreenChangeBackgroundSignal();

    Engine::SoundEvent upgradeSequenceAudio;
    std::vector<Ref<TimeMachineVialComponent>> vialComponents;
    Ref<TimeMachineScreenComponent> screenComponent;
    std::vector<Ref<Engine::SceneObject>> resourceIconsTransforms;
    Ref<Engine::Animator> machineAnimator;
    /// Their tracks "Vial1" to "Vial6", and the children of their groups "Vials", play only for a required resource.
    std::vector<Ref<Engine::Director>> vialsTimelines;
    Ref<Engine::Director> upgradeTimeline;
    Ref<Engine::Director> offerFillTimeline;
    Ref<Engine::Director> levelChangeTimeline;
    Ref<Engine::Director> screenActiveToDisabledTimeline;
    Ref<Engine::Director> screenActiveToUpgradableTimeline;
    Ref<Engine::Director> screenDisabledToActiveTimeline;
    Ref<Engine::Director> screenDisabledToUpgradableTimeline;
    Ref<Engine::Director> screenUpgradableToDisabledTimeline;

    Ref<Engine::Camera> worldCamera;
    TimeMachineViewDataPointer viewData;
    RewardViews rewardViews;
    int displayedLevel = -1;
    bool areVialsCleared = false;
};

/// The two views play their halves of an upgrade at one speed, and at a higher one after a tap.
inline constexpr double UpgradeSpeed = 1.5;
inline constexpr double HurriedUpgradeSpeed = 2;

} // namespace Quenlo::Vantrel
