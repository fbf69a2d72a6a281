#pragma once

#include "core/events/Event.h"
#include "shell/screen_stack/StateViews.h"

namespace Quenlo::Engine {
class Light;
}

namespace Quenlo::Orvane {
struct DisplayObstructionsInfo;
}

namespace Quenlo::Vantrel {

class ButtonComponent;
class SafeAreaComponent;

/// What every screen's UI has: the back key, and a layout that keeps clear of banners and cut-outs.
class BaseStateUiView : public StateUiView {
    QN_TYPE(BaseStateUiView, StateUiView);

    Event<> OnBackButtonPressed;
    /// The E key, for developers.
    Event<> OnEmptyButtonPressed;

    virtual void SetBannerHeightInPx(int pixels);
    void SetDisplayObstructionsInfo(const Orvane::DisplayObstructionsInfo& info);

protected:
    void WhenCreated() override;
    void Update() override;

private:
    Ref<SafeAreaComponent> safeAreaComponent;
};

/// A screen's 3D world. It starts hidden, and announces itself so that it can be found when it comes in a scene.
class BaseStateWorldView : public StateWorldView {
    QN_TYPE(BaseStateWorldView, StateWorldView);

    Ref<Engine::Light> DirectionalLight;
    Ref<Engine::Canvas> Canvas;

    static bool IsRootObjectReady();
    /// The view created last; it is handed out once.
    static Ref<BaseStateWorldView> GetPendingRootObject();

    void SetBannerHeightInPx(int pixels);
    void SetDisplayObstructionsInfo(const Orvane::DisplayObstructionsInfo& info);

    static void Describe(FieldTable<BaseStateWorldView>& table);

protected:
    void WhenCreated() override;

private:
    Ref<SafeAreaComponent> safeAreaComponent;
};

/// A dialog with a close button, over the dimmed screens below.
class PopupStateUiView : public BaseStateUiView, public IOverlayView {
    QN_TYPE(PopupStateUiView, BaseStateUiView);

    Event<> OnCloseButtonClicked;

    bool HasOverlayBackground() const override { return true; }
    void FireCloseButtonClickedEvent() { OnCloseButtonClicked.Raise(); }

    static void Describe(FieldTable<PopupStateUiView>& table);

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

    Ref<ButtonComponent> closeButton;
};

/// For a screen whose content the native side draws over the game.
class NativeStateUiView : public BaseStateUiView {
    QN_TYPE(NativeStateUiView, BaseStateUiView);
};

} // namespace Quenlo::Vantrel
