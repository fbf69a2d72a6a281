#pragma once

#include "core/fields/Reflected.h"

#include <string>
#include <vector>

namespace Quenlo::Cook {

/// What one instrument plays.
struct ScorePart {
    /// The General MIDI program, counted from 0; for drums, the kit.
    int Program = 0;
    bool Drums = false;
    /// In the notation of ParseNotation. A part with fewer bars than the longest repeats.
    std::string Notes;
    /// Semitones.
    int Transpose = 0;
    /// 0 to 1.
    float Volume = 0.8f;
    /// -1 (left) to 1.
    float Pan = 0;
    /// 0 to 1.
    float Reverb = 0.3f;
    /// The intensity, 0 to 1, from which it joins in.
    float From = 0;

    static void Describe(FieldTable<ScorePart>& table);
};

/// A piece of music as notes.
struct Score {
    /// Beats a minute.
    float Tempo = 120;
    int BeatsPerBar = 4;
    /// How late the second half of each beat comes: 0 is straight, 1 is a triplet shuffle.
    float Swing = 0;
    /// A loop ends exactly on its last bar line, and what still rings there is heard over its first bar.
    bool Loop = false;
    /// The bars of a section; 0 makes the whole piece one.
    int SectionBars = 0;
    /// The sections, counted from 0, as they follow each other; all in turn when empty.
    std::vector<int> Order;
    std::vector<ScorePart> Parts;

    static void Describe(FieldTable<Score>& table);
};

} // namespace Quenlo::Cook
