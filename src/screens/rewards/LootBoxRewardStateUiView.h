#pragma once

#include "screen_base/BaseStateViews.h"

namespace Quenlo::Vantrel {

class LastPicture;

/// One button that covers the screen, and the places where the tutorial's hand taps on it.
class LootBoxRewardStateUiView final : public BaseStateUiView {
    QN_TYPE(LootBoxRewardStateUiView, BaseStateUiView);

    Event<> OnTapToOpenButtonClicked;

    Ref<Engine::SceneObject> HandAnchor;
    Ref<Engine::SceneObject> HandResourcesAnchor;
    /// Takes over from the time machine's flash.
    Ref<Engine::SceneObject> WhiteBackgroundFade;

    void RegisterButtons();
    void UnregisterButtons();
    /// Softens what changes at once in this frame, as when a tap skips an animation.
    void FadeFromLastPicture();

    static void Describe(FieldTable<LootBoxRewardStateUiView>& table);

private:
    void RaiseTap() { OnTapToOpenButtonClicked.Raise(); }

    Ref<ButtonComponent> tapToOpenButton;
    Ref<LastPicture> lastPicture;
};

} // namespace Quenlo::Vantrel
