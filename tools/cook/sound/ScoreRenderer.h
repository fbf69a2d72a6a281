#pragma once

#include "cook/media/Recording.h"
#include "cook/sound/Score.h"

namespace Quenlo::Cook {

/// The RMS of the loudest second of every piece, as the ear weighs it, unless its peaks would clip first.
constexpr float MusicLoudness = 0.1f;

/// A score as it is played, in stereo, on the instruments of the General MIDI sound font.
struct Performance {
    struct Section {
        /// One for each layer, all starting together and ringing out past the section's end. A silent one is empty.
        std::vector<Recording> Layers;
        /// As in Engine::Tune.
        std::vector<int> Harmony;
    };

    /// The intensity from which each layer is heard.
    std::vector<float> Intensities;
    /// In samples.
    size_t SectionLength = 0;
    std::vector<Section> Sections;

    /// All of it, once through.
    Recording Mix() const;
};

/// The same score always gives the same samples. A mistake in it throws an exception that names the part and the bar.
Performance Perform(const Score& score);

} // namespace Quenlo::Cook
