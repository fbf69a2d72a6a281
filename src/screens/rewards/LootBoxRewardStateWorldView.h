#pragma once

#include "model/config/CurrencyType.h"
#include "screen_base/BaseStateViews.h"
#include "screens/rewards/CurrencyOrder.h"

#include <map>

namespace Quenlo {
class Timer;
}

namespace Quenlo::Engine {
class Camera;
class Director;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Timeline {
class TimelineBookmark;
class TimelineBookmarkComponent;
} // namespace Quenlo::Timeline

namespace Quenlo::Vantrel {

class LootBoxObject;
class LootBoxWorldViewConfig;
class RewardDeliverable;

enum class TapEffect { None, Skipped, SkippedToOpenBox };

/// The stage of the box-opening screen. It plays the box's fall and opening, then shows the parts that it was given
/// one at a time, in their fixed order, and routes taps to whatever is playing.
class LootBoxRewardStateWorldView final : public BaseStateWorldView {
    QN_TYPE(LootBoxRewardStateWorldView, BaseStateWorldView);

    Event<CurrencyOrder> OnPrepareToShowReward;
    /// A part waits for a tap.
    Event<> OnShowHand;
    /// With the numbers of the part's animations that were skipped, and that could have been.
    Event<int, int> OnRewardReceive;
    /// Once, when no part is left.
    Event<> OnClose;

    void SetWorldCamera(const Ref<Engine::Camera>& camera);
    void SetKeyCounter(int64_t value);
    void SetKeyCounterVisible(bool visible);

    void InstantiateLootBox(const LootBoxWorldViewConfig& config);
    /// Empty without a box.
    Ref<Engine::SceneObject> GetLootBox() const;
    void EnableLootBox();
    void DisableLootBox();

    /// Copies the template and returns the hidden copy, for the caller to fill in.
    Ref<RewardDeliverable> AddPart(CurrencyOrder part, const Ref<Engine::SceneObject>& deliverable);

    void SetDataAndPlay(CurrencyType box, bool throughVideo, bool isPreRegistration);
    void TryResumeActiveSequence();
    TapEffect OnTouch();
    bool IsOver() const { return isOver; }

    // For the signals of the opening timelines, too.
    void OnLootBoxOpened();
    void StartInteractionState() { activeTimeline = nullptr; }
    void OnKeySubtracted();
    /// Makes the last part wait for the glow of the full vials.
    void WillTransitionToTimeMachine(bool value) { toTimeMachineOnEnd = value; }
    void ShowVialsPreviewFill();
    void EnableLootBoxButtonNotification(bool enable);

    static void Describe(FieldTable<LootBoxRewardStateWorldView>& table);

private:
    void WhenCreated() override;

    void BindLootBox(bool isPreRegistration);
    void OnReachBookmark(const Timeline::TimelineBookmark& bookmark);
    void SkipToBoxOpen();

    template <class Kind>
    Ref<Kind> FindPart(CurrencyOrder part) const;
    void ShowPartAfter(std::optional<CurrencyOrder> previous);
    void OnPartShown();
    void OnPartReceived(int skipped, int available);
    void GlowAndClose();
    void Close();

    Ref<Engine::UiText> keysText;
    Ref<Engine::SceneObject> keysPanel;
    Ref<Engine::Canvas> keysCanvas;
    Ref<Engine::SceneObject> lootBoxContainer;
    Ref<Engine::Director> lootBoxFlowTimeline;
    Ref<Engine::Director> lootBoxFlowGettingKeyTimeline;
    Ref<Engine::Director> premiumLootBoxFlowTimeline;
    Ref<Engine::Director> boxOpeningFallTimeline;
    std::vector<Ref<Engine::Director>> playableDirectorsAnimatingBox;
    std::vector<Ref<Engine::Director>> playableDirectorsAnimatingBoxFlare;
    Ref<Timeline::TimelineBookmarkComponent> boxOpeningTimelineBookmarkComponent;

    Ref<Engine::Camera> worldCamera;
    Ref<LootBoxObject> lootBoxObject;
    int64_t keys = 0;
    /// The opening, for as long as taps go to it.
    Ref<Engine::Director> activeTimeline;
    bool didBurst = false;
    bool didSpeedUp = false;

    std::map<CurrencyOrder, Ref<RewardDeliverable>> parts;
    std::optional<CurrencyOrder> currentPart;
    bool toTimeMachineOnEnd = false;
    bool isOver = false;
};

} // namespace Quenlo::Vantrel
