/*
 * Turns a film's description into an MP4 file in memory. The sound is mixed whole beforehand,
 * while the pictures are drawn in batches when the encoder asks for them, so that only one batch
 * of finished pictures is kept at a time.
 */
#include "cook/film/FilmBuilder.h"

#include "common/ParallelFor.h"
#include "cook/film/Film.h"
#include "cook/media/MediaWriter.h"
#include "cook/picture/Svg.h"
#include "cook/sound/Mastering.h"
#include "core/fields/AtPlace.h"
#include "core/json/Json.h"

namespace Quenlo::Cook {
namespace {

/// Drawing is the slow part, so this many pictures are drawn side by side ahead of the encoder.
constexpr size_t PicturesPerBatch = 24;
constexpr double ClosingFadeSeconds = 0.15;

// Runs before anything else uses the film: `Rate` is a divisor later, and the encoder's picture
// format halves both sides for colour.
void Validate(const Film& film) {
    if (film.Width <= 0 || film.Height <= 0 || film.Width % 2 != 0 || film.Height % 2 != 0)
        throw ArgumentException(fmt::format("a film's sides must be even, not {} by {}", film.Width, film.Height));
    if (film.Rate <= 0 || film.Pictures.empty())
        throw ArgumentException("a film needs a Rate and at least one picture");
}

Engine::Image DrawPicture(const Film& film, size_t index) {
    // The rectangle has no fill of its own, and SVG's default is black, which gives the
    // background.
    const std::string document = fmt::format(R"(<svg xmlns="http://www.w3.org/2000/svg" width="{0}" height="{1}">)"
                                             R"(<defs>{2}</defs><rect width="{0}" height="{1}"/>{3}</svg>)",
                                             film.Width, film.Height, film.Definitions, film.Pictures[index]);
    Engine::Image image;
    AtPlace(fmt::format("the picture at {:.2f} s", double(index) / film.Rate), [&] { image = DrawSvg(document); });
    return image;
}

std::vector<Engine::Image> DrawBatch(const Film& film, size_t first) {
    // The last batch may be shorter: of 50 pictures, the one starting at 48 has 2. Each thread
    // writes only its own slot.
    std::vector<Engine::Image> batch(std::min(PicturesPerBatch, film.Pictures.size() - first));
    Tools::ParallelFor(batch.size(), [&](size_t index) { batch[index] = DrawPicture(film, first + index); });
    return batch;
}

void AddSound(Recording& track, const FilmSound& sound) {
    if (sound.At < 0)
        throw ArgumentException("it starts before the film does");
    const Recording clip = sound.Clip.Render();
    // A clip with one channel is its own front and back, so it sounds on both sides; one with two
    // keeps them apart.
    MixInto(track.front(), clip.front(), ToSampleCount(sound.At), sound.Volume);
    MixInto(track.back(), clip.back(), ToSampleCount(sound.At), sound.Volume);
}

Recording MixSoundTrack(const Film& film) {
    // An empty recording makes `EncodeMp4` leave out the sound track.
    if (film.Sounds.empty())
        return {};
    Recording track(2);
    for (size_t index = 0; index < film.Sounds.size(); ++index)
        AtPlace(fmt::format("Sounds.{}", index + 1), [&] { AddSound(track, film.Sounds[index]); });
    // The pictures set the length: 90 of them at 30 a second make 3 seconds. The peak is limited
    // afterwards, on the finished sum.
    EndAt(track, ToSampleCount(double(film.Pictures.size()) / film.Rate), ToSampleCount(ClosingFadeSeconds));
    LimitPeak(track);
    return track;
}

} // namespace

JsonValue BuildFilm(const JsonValue& description, BuildContext&) {
    const auto film = FromContent<Film>(description);
    Validate(film);

    std::vector<Engine::Image> batch;
    // Works only if asked for each index once, upwards from 0, as `EncodeMp4` does. Index 24 draws
    // pictures 24 to 47, and index 25 then takes slot 1 of that batch. The pixels are moved out,
    // so a second request would find them gone.
    const auto draw = [&](size_t index) {
        if (index % PicturesPerBatch == 0)
            batch = DrawBatch(film, index);
        return std::move(batch[index % PicturesPerBatch].Bytes);
    };
    return EncodeMp4({film.Width, film.Height, film.Rate, int(film.Pictures.size()), draw}, MixSoundTrack(film));
}

} // namespace Quenlo::Cook
