#pragma once

#include "core/events/Delegate.h"
#include "engine/scene/Component.h"

namespace Quenlo::Engine {
class Camera;
class Canvas;
class Director;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo {
class BaseLocalizer;
}

namespace Quenlo::Vantrel {

enum class DeliverableState { Intro, Shown, Outro, RewardDetails, Finished };

/// Presents one part of a reward: it comes into view, waits for a tap, plays its receiving and reports once that it is
/// done. It only animates; the reward has been credited before. Everything in it hangs on a canvas that fills the view
/// of the camera it is given, so it fits any screen.
class RewardDeliverable : public Engine::Component {
    QN_TYPE(RewardDeliverable, Component);

    /// With the numbers of its animations that were skipped, and that could have been.
    using Received = Callback<int, int>;

    /// Where it leaves the box.
    Ref<Engine::SceneObject> ResourceSpawnLocator;

    DeliverableState GetState() const { return state; }
    void SetCamera(const Ref<Engine::Camera>& camera);
    void SetOnReceived(const Received& callback) { onReceived = callback; }

    /// The counter shows `current` now, and `final` from `UpdateAmount` on.
    void SetHudCurrencyAmounts(int64_t current, int64_t final);
    virtual void SetCurrentAmount(int64_t) {}
    virtual void UpdateAmount() {}
    virtual void SetReward(int64_t) {}

    /// It appears in place.
    virtual void PlayShowTimeline(const Callback<>& shown);
    virtual void PlayShowFromLootBoxTimeline(const Callback<>& shown);
    virtual void PlayReceiveTimeline();
    /// Returns whether the tap did anything.
    bool HandleOnTouch() { return ForceStateChange(); }

    static void Describe(FieldTable<RewardDeliverable>& table);

protected:
    /// Appearing and receiving.
    static constexpr int UsualAnimationCount = 2;

    /// What a tap does. Unless a kind has its own way: skip the appearance and receive, receive, or skip the receiving.
    virtual bool ForceStateChange();
    virtual void SkipReceiveToEnd();
    virtual void CountSkip() { ++animationsSkipped; }

    /// Enters `Intro`, with the start of the fly-out on the box.
    void BeginShow(const Callback<>& shown);
    void SkipShowTimelineToEnd();
    void OnShownCompleted();
    void OnReceivedCompleted();

    /// Plays it from the start, and goes on with `next` when it stops. It takes the place of any earlier wait.
    void PlayThen(Engine::Director& timeline, const Callback<>& next, double speed = 1);
    void DropWait();

    /// One that is playing stops in its next update. Returns whether it was.
    static bool SkipToEnd(Engine::Director& timeline);
    /// Lets as many icons fly as the amount, up to all five.
    static void MuteSpareIcons(const Engine::Director& timeline, int64_t amount);
    void ShowGain(Engine::UiText& label, int64_t amount) const;

    /// Names what is gained, where that depends on the amount.
    Ref<BaseLocalizer> countedTitle;
    Ref<Engine::Director> showTimeline;
    Ref<Engine::Director> showFromLootboxTimeline;
    Ref<Engine::Director> receiveTimeline;

    DeliverableState state = DeliverableState::Intro;
    int64_t finalHudCurrencyAmount = 0;
    int animationsSkipped = 0;
    int animationsAvailable = 0;

private:
    void LateUpdate() override;
    void OnAwaitedStopped(Engine::Director& timeline);

    Ref<Engine::Canvas> canvas;
    Ref<Engine::SceneObject> flyLootboxPosition;
    Ref<Engine::Director> soundTimeline;

    Callback<> onShown;
    Received onReceived;
    Ref<Engine::Director> awaited;
    Callback<> afterAwaited;
    /// A tap has skipped the appearance, and receives as soon as that has stopped.
    bool autoClaim = false;
};

} // namespace Quenlo::Vantrel
