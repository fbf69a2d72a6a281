#pragma once

#include "screen_base/StateController.h"

namespace Quenlo::Vantrel {

class VideoPlayerComponent;

class GameIntroVideoStateUiView final : public BaseStateUiView, public IPreparedView {
    QN_TYPE(GameIntroVideoStateUiView, BaseStateUiView);

    /// A film that cannot be prepared or played counts as ended.
    void PrepareAndPlayVideo(const Callback<>& onEnd);
    /// A pause also holds a film that is still being prepared.
    void PauseVideo();
    void ResumeVideo();
    bool IsReady() const override;

    static void Describe(FieldTable<GameIntroVideoStateUiView>& table);

private:
    void PlayVideo();
    void GiveUp();

    Ref<VideoPlayerComponent> videoPlayerComponent;
    Callback<> endAction;
    bool isPaused = false;
};

/// Plays the film of the first start, then goes on to the hub: by way of the consent dialog, if that is waiting.
class GameIntroVideoStateController final : public StateController<GameIntroVideoStateUiView> {
public:
    explicit GameIntroVideoStateController(Context& context) : StateController(context, "GameIntroVideoState") {}

private:
    /// The film takes no notice of banners and cut-outs.
    void OnBringToFront() override;
    void OnBackButtonPressed() override;

    void GoOn();

    bool videoPaused = false;
};

} // namespace Quenlo::Vantrel
