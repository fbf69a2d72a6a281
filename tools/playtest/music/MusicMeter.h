#pragma once

#include "core/json/JsonValue.h"
#include "core/object/Trackable.h"

#include <array>
#include <span>
#include <vector>

namespace Quenlo::Playtest {

/// Judges the mix as music, from its wave alone. Turn the effects off, so that the music is all there is.
class MusicMeter : public Trackable {
public:
    MusicMeter();

    /// The largest difference between two samples in a row since the last call. A pop is one.
    float TakeSharpestStep();

    /// Of the sounds that keep in tune, the count of `notes` and of those that `clash`, being a semitone from the
    /// music.
    JsonValue CountClashes() const;

    /// How often the passage of that many seconds that is heard most is heard.
    int CountRepeats(double seconds) const;

private:
    static constexpr int LowestKey = 57;
    static constexpr int KeyCount = 44;
    using Spectrum = std::array<float, KeyCount>;

    struct PlayedNote {
        size_t Sample;
        int Key;
    };

    void Listen(std::span<const float> samples);
    /// The strength of each key in the quarter of a second from that sample on.
    Spectrum Analyse(size_t from) const;
    /// The music ten times a second, each without what all have in common and at the same length.
    std::vector<Spectrum> Describe() const;

    /// One channel, at a quarter of the sample rate.
    std::vector<float> music;
    float coarse = 0;
    size_t coarseCount = 0;
    std::vector<PlayedNote> notes;
    std::array<float, 2> last{};
    float sharpestStep = 0;
};

} // namespace Quenlo::Playtest
