#pragma once

#include "core/events/Event.h"
#include "core/tasks/Task.h"
#include "engine/codec/EncodedMedia.h"
#include "engine/render/assets/Texture.h"
#include "engine/scene/Component.h"

#include <string>

namespace Quenlo::Engine {

class PictureReader;

/// Plays an MP4 file onto a texture, with its sound. It follows unscaled game time, so a script sees the same picture
/// in the same frame every time. Disabling it stops it.
class VideoPlayer : public Component {
    QN_TYPE(VideoPlayer, Component);

    /// The file's path, with or without "file://". It is read by the next `Prepare`.
    std::string Url;
    bool Loop = false;
    std::string SoundBus = "Master";
    /// Shows the film from its preparation on, at the film's size. Set it to a texture that a material links to,
    /// or let `Prepare` make one.
    std::shared_ptr<Texture> TargetTexture;

    Event<> OnPrepared;
    /// At every end of a looping film too.
    Event<> OnEndReached;
    /// The player has stopped; the text names the file and the reason.
    Event<const std::string&> OnError;

    /// Stops, then loads the film. `OnPrepared` or `OnError` follows in a later frame, unless it is stopped first.
    void Prepare();
    /// Goes on after a pause, starts again after the end, and prepares first when it has to.
    void Play();
    void Pause();
    /// Lets go of the film. The texture keeps its last picture.
    void Stop();

    bool IsPrepared() const { return pictures != nullptr; }
    bool IsPlaying() const { return motion == Motion::Playing; }
    bool IsPaused() const { return motion == Motion::Paused; }

    static void Describe(FieldTable<VideoPlayer>& table);

protected:
    void WhenDisabled() override;

private:
    enum class Motion { Still, Playing, Paused };

    void Update() override;

    Task<> Load(int request);
    void Rewind();
    void StartSound();
    void ShowPicture();
    void Fail(std::string_view reason);

    EncodedMedia film;
    std::shared_ptr<PictureReader> pictures;
    Motion motion = Motion::Still;
    double time = 0;
    bool isPreparing = false;
    bool playsWhenPrepared = false;
    /// Counts the stops, so that a load can tell that it is no longer wanted.
    int latestRequest = 0;
};

void RegisterVideoTypes();

} // namespace Quenlo::Engine
