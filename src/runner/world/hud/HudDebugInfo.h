#pragma once

#include "engine/scene/Component.h"

#include <string_view>

namespace Quenlo::Engine {
class UiImage;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel::Runner {

/// The developer's panel over a run: what is happening on the track, and buttons for time, crashes and re-centring.
class HudDebugInfo final : public Engine::Component {
    QN_TYPE(HudDebugInfo, Component);

    void SetActive(bool isShown);
    void SetButtonsActive(bool areShown);

    /// The block shown until now becomes the previous one.
    void SetInfo(std::string_view currentBlock, std::string_view speed);
    void SetAnimation(std::string_view info);

    void OnNoCrashMode();
    void OnSpeedFaster() { SetSpeedStep(speedStep + 1); }
    void OnSpeedSlower() { SetSpeedStep(speedStep - 1); }
    void OnSpeedNormal() { SetSpeedStep(NormalSpeedStep); }
    void OnPauseUnpauseToggle();
    void OnRecenter();

    static void Describe(FieldTable<HudDebugInfo>& table);

private:
    static constexpr int NormalSpeedStep = 2;

    void Update() override;
    void SetSpeedStep(int step);

    Ref<Engine::SceneObject> uiParent;
    Ref<Engine::UiImage> noCrashModeButton;
    Ref<Engine::UiImage> pauseUnpauseButton;
    Ref<Engine::UiText> previousBlockText;
    Ref<Engine::UiText> nextBlockText;
    Ref<Engine::UiText> speedText;
    Ref<Engine::UiText> dizzyDuration;
    Ref<Engine::UiText> magnetDuration;
    Ref<Engine::UiText> shieldDuration;
    Ref<Engine::UiText> jetpackDuration;
    Ref<Engine::UiText> speedBoostDuration;
    Ref<Engine::UiText> animationText;

    int speedStep = NormalSpeedStep;
    bool noCrashMode = false;
};

} // namespace Quenlo::Vantrel::Runner
