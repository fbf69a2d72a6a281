/*
 * Loads a film on a worker, then shows its pictures by a clock that `Update` moves on while the
 * sound plays beside it. `Prepare` starts a `Load`, whose result is taken over only if no `Stop`
 * came in between. `Motion` tells whether the clock runs, and `pictures` whether a film is ready.
 * Failures in loading or decoding go through `Fail`, which stops the player before it raises the
 * event.
 */
#include "engine/video/VideoPlayer.h"

#include "core/bytes/Files.h"
#include "core/log/Log.h"
#include "core/tasks/Workers.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundBank.h"
#include "engine/codec/PictureReader.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace Quenlo::Engine {
namespace {

const std::string FilmSound = "(film)";

struct OpenedFilm {
    EncodedMedia File;
    std::shared_ptr<PictureReader> Pictures;
};

Task<OpenedFilm> OpenOnWorker(std::string url) {
    constexpr std::string_view FileScheme = "file://";
    if (url.starts_with(FileScheme))
        url.erase(0, FileScheme.size());
    // Reading and opening both happen on the worker. The reader shares the file's bytes, which are
    // also kept for the sound and for reopening.
    return Workers::Run([path = std::move(url)] {
        const EncodedMedia file = std::make_shared<std::vector<std::byte>>(ReadFile(path));
        return OpenedFilm{file, PictureReader::Open(file)};
    });
}

} // namespace

void VideoPlayer::Prepare() {
    Stop();
    // `Stop` clears this flag and raises `latestRequest`, so it has to run before both are used
    // here.
    isPreparing = true;
    Load(latestRequest).Detach();
}

void VideoPlayer::Play() {
    if (!IsPrepared()) {
        if (!isPreparing)
            Prepare();
        // Set after `Prepare`, since the `Stop` in there would clear it again.
        playsWhenPrepared = true;
        return;
    }
    if (motion == Motion::Paused) {
        Audio::Resume(FilmSound, GetOwner());
    } else if (motion == Motion::Still) {
        // Still with a film loaded means newly prepared or run to its end; `Rewind` acts only in
        // the second case.
        Rewind();
        StartSound();
    }
    motion = Motion::Playing;
}

void VideoPlayer::Pause() {
    playsWhenPrepared = false;
    if (motion != Motion::Playing)
        return;
    motion = Motion::Paused;
    Audio::Pause(FilmSound, GetOwner());
}

void VideoPlayer::Stop() {
    if (motion != Motion::Still)
        Audio::Stop(FilmSound, GetOwner());
    motion = Motion::Still;
    film = nullptr;
    pictures = nullptr;
    time = 0;
    isPreparing = false;
    playsWhenPrepared = false;
    // Makes a load under way outdated, so that it ends without touching the player.
    ++latestRequest;
}

void VideoPlayer::Describe(FieldTable<VideoPlayer>& table) {
    table.Field("Url", &VideoPlayer::Url);
    table.Field("Loop", &VideoPlayer::Loop);
    table.Field("SoundBus", &VideoPlayer::SoundBus).Names(Engine::SoundBus::Vocabulary);
    table.Field("TargetTexture", &VideoPlayer::TargetTexture);
}

void VideoPlayer::WhenDisabled() {
    Stop();
}

void VideoPlayer::Update() {
    if (motion != Motion::Playing)
        return;
    try {
        time += Time::GetUnscaledDeltaTime();
        if (pictures->AdvanceTo(time))
            ShowPicture();
    } catch (const FormatException& damage) {
        return Fail(damage.what());
    }
    if (time < pictures->GetSeconds())
        return;

    // `time` stays past the end on purpose: a later `Play` finds the player still and its time
    // above zero, and so starts over.
    motion = Motion::Still;
    Audio::Stop(FilmSound, GetOwner());
    if (Loop)
        Play();
    // Raised last, so a looping film is already playing again when the listeners run, and they may
    // stop it.
    OnEndReached.Raise();
}

Task<> VideoPlayer::Load(int request) {
    const Task<OpenedFilm> opening = OpenOnWorker(Url);
    try {
        const OpenedFilm opened = co_await opening;
        // A newer request or a stop owns the state by now, so nothing may be written, not even
        // `isPreparing`.
        if (request != latestRequest)
            co_return;
        film = opened.File;
        pictures = opened.Pictures;
        ShowPicture();
    } catch (const Exception& failure) {
        if (request == latestRequest)
            Fail(failure.what());
        co_return;
    }
    isPreparing = false;
    if (std::exchange(playsWhenPrepared, false))
        Play();
    OnPrepared.Raise();
}

void VideoPlayer::Rewind() {
    // At time 0 the first picture is already showing. Otherwise the film is opened anew, as the
    // reader only goes forward.
    if (std::exchange(time, 0) > 0) {
        pictures = PictureReader::Open(film);
        ShowPicture();
    }
}

void VideoPlayer::StartSound() {
    const SoundClip track{.Tune = Tune{.Recordings = {film}}};
    Audio::Play(std::make_shared<Sound>(Sound{.Name = FilmSound, .Clips = {track}, .Bus = SoundBus}), GetOwner());
}

void VideoPlayer::ShowPicture() {
    if (!TargetTexture)
        TargetTexture = std::make_shared<Texture>();
    TargetTexture->SetPixels(pictures->GetWidth(), pictures->GetHeight(), pictures->GetPixels());
}

void VideoPlayer::Fail(std::string_view reason) {
    const std::string text = fmt::format("Cannot play the film {}: {}", Url, reason);
    Log::Error("{}", text);
    // The text is made first, and the event comes after the stop, so that a listener can call
    // `Prepare` without it being undone.
    Stop();
    OnError.Raise(text);
}

void RegisterVideoTypes() {
    RegisterTypes<VideoPlayer>();
}

} // namespace Quenlo::Engine
