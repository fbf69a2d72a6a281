#pragma once

#include "screen_base/StateController.h"

namespace Quenlo::Engine {
class UiButton;
}

namespace Quenlo::Vantrel {

/// A dialog without a title that waits behind a native page. Only its close button ends it: a tap beside it does not.
class NativePopupUiView : public PopupStateUiView {
    QN_TYPE(NativePopupUiView, PopupStateUiView);

    static void Describe(FieldTable<NativePopupUiView>& table);

protected:
    void WhenEnabled() override;

private:
    Ref<Engine::SceneObject> dialogName;
    Ref<Engine::UiButton> backgroundButton;
};

class GameWallStateUiView final : public NativePopupUiView {
    QN_TYPE(GameWallStateUiView, NativePopupUiView);
};

/// The page of mini-games. The game is silent while it is up.
class GameWallStateController final : public StateController<GameWallStateUiView> {
public:
    explicit GameWallStateController(Context& context) : StateController(context, "GameWallState") {}

private:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnBackButtonPressed() override { Close(); }

    void Close();
};

class UserSupportMessagePendingStateUiView final : public NativePopupUiView {
    QN_TYPE(UserSupportMessagePendingStateUiView, NativePopupUiView);

    /// The application has resumed.
    Event<> OnResume;

private:
    void WhenCreated() override;
};

/// Shows the reply that is waiting in the help centre.
class UserSupportMessagePendingStateController final : public StateController<UserSupportMessagePendingStateUiView> {
public:
    explicit UserSupportMessagePendingStateController(Context& context)
        : StateController(context, "UserSupportMessagePendingState", ScreenType::Transparent) {}

private:
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override {}

    void Close() { PopWhenSettled(); }
};

class RateThisAppStateUiView final : public BaseStateUiView, public IOverlayView {
    QN_TYPE(RateThisAppStateUiView, BaseStateUiView);

    bool HasOverlayBackground() const override { return true; }
};

/// Counts one more try, opens the platform's own review and pops at once.
class RateThisAppStateController final : public StateController<RateThisAppStateUiView> {
public:
    explicit RateThisAppStateController(Context& context)
        : StateController(context, "RateThisAppState", ScreenType::Transparent) {}

private:
    void OnCreate() override;
    void OnBackButtonPressed() override {}
};

} // namespace Quenlo::Vantrel
