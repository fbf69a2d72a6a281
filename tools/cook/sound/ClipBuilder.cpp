/*
 * Builds the content of a sound clip from its description. A score becomes a tune whose sections
 * refer by index to a shared list of encoded recordings; an effect is rendered and packed
 * directly.
 */
#include "cook/sound/ClipBuilder.h"

#include "cook/media/MediaWriter.h"
#include "cook/sound/ClipSource.h"
#include "cook/sound/ScoreRenderer.h"
#include "core/json/Json.h"
#include "engine/audio/SoundBank.h"

#include <algorithm>
#include <numeric>

namespace Quenlo::Cook {
namespace {

/// The place of the sound among the recordings, where it is added unless it is there already.
int Store(const Recording& sound, std::vector<Engine::EncodedMedia>& recordings) {
    // A silent layer takes no space; -1 marks its place in the section.
    if (sound.empty())
        return -1;
    std::vector<std::byte> encoded = EncodeOgg(sound);
    // Comparing encoded bytes lets a layer that repeats across sections be stored once.
    const auto same = std::ranges::find_if(recordings, [&](const auto& stored) { return *stored == encoded; });
    // Taken before push_back, which may invalidate the iterator. With no match it equals the old
    // size, which is the index the new recording gets.
    const auto place = static_cast<int>(same - recordings.begin());
    if (same == recordings.end())
        recordings.push_back(std::make_shared<std::vector<std::byte>>(std::move(encoded)));
    return place;
}

Engine::Tune BuildTune(const Score& score) {
    const Performance performance = Perform(score);
    Engine::Tune tune{.SectionLength = int(performance.SectionLength),
                      .Sections = {},
                      .Order = score.Order,
                      .Layers = performance.Intensities};
    for (const Performance::Section& played : performance.Sections) {
        Engine::Tune::Section section{{}, played.Harmony};
        for (const Recording& layer : played.Layers)
            section.Recordings.push_back(Store(layer, tune.Recordings));
        tune.Sections.push_back(section);
    }
    // A score without an order plays its sections once through: three sections give 0, 1, 2.
    if (tune.Order.empty()) {
        tune.Order.resize(tune.Sections.size());
        std::iota(tune.Order.begin(), tune.Order.end(), 0);
    }
    return tune;
}

} // namespace

JsonValue BuildClip(const JsonValue& description, BuildContext&) {
    const auto source = FromContent<ClipSource>(description);
    Engine::SoundClip clip{.Loop = source.IsLoop()};
    // Without a score, Render also rejects a source that has no effect. An effect has one channel,
    // so front() is all of it.
    if (source.Score)
        clip.Tune = BuildTune(*source.Score);
    else
        clip.Effect = Engine::SoundClip::Pack(source.Render().front());
    return WriteValue(ValueOf(clip), DocumentForm::Content);
}

} // namespace Quenlo::Cook
