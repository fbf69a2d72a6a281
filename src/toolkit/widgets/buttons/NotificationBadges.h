#pragma once

#include "core/events/Event.h"
#include "engine/scene/Component.h"

namespace Quenlo::Engine {
class Director;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// What all badges share: an icon, an intro that plays once and a loop that calls for attention.
/// A timeline that is not there is skipped.
class NotificationBadge : public Engine::Component {
    QN_TYPE(NotificationBadge, Component);

    /// True plays it unless it is playing; false rewinds it if it is.
    virtual void PlayNotificationIntro(bool enable);
    void PlayNotificationLoop(bool enable);
    void ResetTimelines();

    /// Unless the loop is playing, showing the badge leaves it to `PlayNotificationLoopIfDelayed`.
    void EnableDelayedNotificationLoopTimeline();
    void PlayNotificationLoopIfDelayed();

    static void Describe(FieldTable<NotificationBadge>& table);

protected:
    void Show(bool shown);
    bool IsLooping() const;

    Ref<Engine::SceneObject> notificationIcon;
    Ref<Engine::Director> notificationIntroTimeline;

private:
    Ref<Engine::Director> notificationLoopTimeline;
    bool delayedLoopEnabled = false;
};

/// A badge that is on or off.
class SimpleButtonNotificationComponent : public NotificationBadge {
    QN_TYPE(SimpleButtonNotificationComponent, NotificationBadge);

    /// Unless `instant`, it is the intro that shows the icon.
    void EnableNotification(bool enable, bool instant);
    virtual void SetButtonState(bool notificationActive);

    static void Describe(FieldTable<SimpleButtonNotificationComponent>& table);

protected:
    bool active = false;
};

/// A badge that also changes the look of its button, and that can rest for a while.
class ButtonNotificationComponent final : public SimpleButtonNotificationComponent {
    QN_TYPE(ButtonNotificationComponent, SimpleButtonNotificationComponent);

    void SetButtonState(bool notificationActive) override;
    void PauseNotification(bool keepNotificationIconActive);
    void UnpauseNotification();

    static void Describe(FieldTable<ButtonNotificationComponent>& table);

private:
    Ref<Engine::SceneObject> normalButton;
    Ref<Engine::SceneObject> activeButton;
    Ref<Engine::Director> notificationIconIntroTimeline;
};

/// A badge with a count, shown while that is above zero.
class NumberNotificationComponent final : public NotificationBadge {
    QN_TYPE(NumberNotificationComponent, NotificationBadge);

    /// Also when the intro is cut short.
    Event<> OnIntroTimelineFinished;

    /// Does nothing when the number is the one it was last given, which at first is 0.
    void EnableNotification(int64_t number, bool instant);
    void SetNumber(int64_t number);

    void PlayNotificationIntro(bool enable) override;
    bool IsPlayingIntroTimeline() const;

    static void Describe(FieldTable<NumberNotificationComponent>& table);

private:
    void FinishIntro(Engine::Director& intro);

    Ref<Engine::UiText> notificationNumber;
    int64_t currentNumber = 0;
};

} // namespace Quenlo::Vantrel
