#pragma once

#include "core/events/Event.h"
#include "core/math/Vectors.h"
#include "engine/audio/SoundNames.h"
#include "engine/scene/Component.h"

namespace Quenlo::Engine {
class UiRawImage;
class VideoPlayer;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// Shows a film on a raw image, with a sound event in step. When the film fails, neither callback comes.
class VideoPlayerComponent final : public Engine::Component {
    QN_TYPE(VideoPlayerComponent, Component);

    /// How the image takes the film's shape once that is prepared.
    enum class AspectMode { None, WidthControlsHeight, HeightControlsWidth, ScaleWithScreenSizeMatchModeExpand };

    /// Absent where the film is shown on a model, from the player's texture.
    Ref<Engine::UiRawImage> RawImage;
    /// Called once, when the next preparation is complete.
    Callback<> OnVideoPrepared;
    /// Called at every end.
    Callback<> OnEndReached;
    /// The player has logged the reason.
    Event<> OnFailed;

    void Prepare(const std::string& url, const Callback<>& onVideoPrepared);
    /// Leaves the callbacks as they are.
    void InternalPrepare(const std::string& url);
    /// Does nothing until the film is prepared. After a pause the sound stays paused: `Resume` goes on with both.
    void Play(const Callback<>& onLoopPoint);
    void Pause();
    void Resume();
    void Stop();

    static void Describe(FieldTable<VideoPlayerComponent>& table);

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    void ShowPrepared();
    void FitImage(float filmAspect) const;
    float GetExpandedHeight() const;
    void DropCallbacks(const std::string& error);

    Ref<Engine::VideoPlayer> videoPlayer;
    AspectMode aspectMode = AspectMode::None;
    /// The widest shape of screen that the expanding mode grows with.
    Vector2 aspectRatioSwitch{9, 16};
    Engine::SoundEvent soundEventId;
};

} // namespace Quenlo::Vantrel
