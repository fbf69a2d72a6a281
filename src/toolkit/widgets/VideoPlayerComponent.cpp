/*
 * Couples a video player with a raw image and a sound event. `Prepare` stores a callback and
 * starts loading; when the player reports readiness, the image gets the texture and its size, and
 * then the callback runs. `Play` works only after that. The player's events are hooked just while
 * the component is enabled, so a preparation that completes while it is disabled goes unnoticed
 * here.
 */
#include "toolkit/widgets/VideoPlayerComponent.h"

#include "engine/audio/Audio.h"
#include "engine/render/assets/Texture.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/graphics/UiRawImage.h"
#include "engine/video/VideoPlayer.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void VideoPlayerComponent::Describe(FieldTable<VideoPlayerComponent>& table) {
    table.Field("rawImage", &VideoPlayerComponent::RawImage);
    table.Field("videoPlayer", &VideoPlayerComponent::videoPlayer).Required();
    table.Field("aspectMode", &VideoPlayerComponent::aspectMode);
    table.Field("aspectRatioSwitch", &VideoPlayerComponent::aspectRatioSwitch);
    table.Field("soundEventId", &VideoPlayerComponent::soundEventId);
}

void VideoPlayerComponent::WhenEnabled() {
    videoPlayer->OnPrepared.Add(this, &VideoPlayerComponent::ShowPrepared);
    videoPlayer->OnError.Add(this, &VideoPlayerComponent::DropCallbacks);
    // The lambda reads the callback at each end, so one given to a later `Play` takes effect
    // without hooking again.
    videoPlayer->OnEndReached.Add(this, [this] { OnEndReached(); });
}

void VideoPlayerComponent::WhenDisabled() {
    if (!videoPlayer)
        return;
    videoPlayer->OnPrepared.RemoveAll(this);
    videoPlayer->OnError.RemoveAll(this);
    videoPlayer->OnEndReached.RemoveAll(this);
}

void VideoPlayerComponent::Prepare(const std::string& url, const Callback<>& onVideoPrepared) {
    // Stored first, so that it is in place however soon the preparation completes.
    OnVideoPrepared = onVideoPrepared;
    InternalPrepare(url);
}

void VideoPlayerComponent::InternalPrepare(const std::string& url) {
    videoPlayer->Url = url;
    videoPlayer->Prepare();
}

void VideoPlayerComponent::Play(const Callback<>& onLoopPoint) {
    if (!videoPlayer->IsPrepared())
        return;
    OnEndReached = onLoopPoint;
    // A paused sound still exists, and posting here would start a second one over it. The test
    // must precede the player's `Play`, which ends the pause.
    if (!videoPlayer->IsPaused())
        soundEventId.Post(GetOwner());
    videoPlayer->Play();
}

void VideoPlayerComponent::Pause() {
    Audio::Pause(soundEventId.Name, GetOwner());
    videoPlayer->Pause();
}

void VideoPlayerComponent::Resume() {
    Audio::Resume(soundEventId.Name, GetOwner());
    videoPlayer->Play();
}

void VideoPlayerComponent::Stop() {
    soundEventId.Stop(GetOwner());
    videoPlayer->Stop();
}

void VideoPlayerComponent::ShowPrepared() {
    const std::shared_ptr<Texture>& film = videoPlayer->TargetTexture;
    if (RawImage) {
        RawImage->SetTexture(film);
        FitImage(static_cast<float>(film->Width) / static_cast<float>(film->Height));
    }
    // The member is emptied before the call, so a callback that prepares another film does not
    // lose the callback it sets.
    std::exchange(OnVideoPrepared, nullptr)();
}

void VideoPlayerComponent::FitImage(float filmAspect) const {
    RectTransform& rect = RawImage->GetRectTransform();
    switch (aspectMode) {
    case AspectMode::None:
        return;
    case AspectMode::WidthControlsHeight:
        // A film of 1080 by 1920 on an image 540 wide gets a height of 960.
        return rect.SetLength(Vertical, rect.GetSize().x / filmAspect);
    case AspectMode::HeightControlsWidth:
        return rect.SetLength(Horizontal, rect.GetSize().y * filmAspect);
    case AspectMode::ScaleWithScreenSizeMatchModeExpand:
        return rect.SetSize(GetExpandedHeight() * Vector2(filmAspect, 1));
    }
    throw NotImplementedException("There is no such aspect mode");
}

float VideoPlayerComponent::GetExpandedHeight() const {
    // The shape of the tallest screen, on which the film is exactly as high as the canvas.
    constexpr float NarrowestAspect = 0.42807016f;
    const Ref<Canvas> canvas = RawImage->GetCanvas();
    if (!canvas)
        throw InvalidOperationException("A film that expands with the screen must lie on a canvas");
    const Vector2 size = canvas->GetRectTransform().GetSize();
    // A canvas of 1080 by 1920 has the shape 0.5625, which gives a height of about 2523. On
    // narrower canvases the height follows the width alone; on wider ones the default switch of 9
    // to 16 caps the growth.
    return size.y * std::min(size.x / size.y, aspectRatioSwitch.x / aspectRatioSwitch.y) / NarrowestAspect;
}

// Clears both callbacks before raising the event, so a listener may prepare again and its new
// callbacks survive.
void VideoPlayerComponent::DropCallbacks(const std::string&) {
    OnVideoPrepared = nullptr;
    OnEndReached = nullptr;
    OnFailed.Raise();
}

} // namespace Quenlo::Vantrel
