#pragma once

#include "core/fields/FieldTable.h"
#include "engine/codec/EncodedMedia.h"

#include <limits>
#include <vector>

namespace Quenlo::Engine {

/// Music that is strung together from sections as it plays. Each section rings on into the next.
struct Tune {
    struct Section {
        /// For each layer the recording that it plays, or -1.
        std::vector<int> Recordings{0};
        /// What is in tune with the section, in steps of equal length: bit 0 is C, bit 11 is B.
        std::vector<int> Harmony;

        static void Describe(FieldTable<Section>& table);
    };

    /// Each an Ogg or MP4 file.
    std::vector<EncodedMedia> Recordings;
    /// In samples. A last section, and anything shorter, plays to its end.
    int SectionLength = std::numeric_limits<int>::max();
    std::vector<Section> Sections{{}};
    /// The sections as they follow each other.
    std::vector<int> Order{0};
    /// The intensity, 0 to 1, from which each layer is heard.
    std::vector<float> Layers{0};

    static void Describe(FieldTable<Tune>& table);

private:
    void CheckOrder() const;
};

} // namespace Quenlo::Engine
