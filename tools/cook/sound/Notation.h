#pragma once

#include <compare>
#include <string_view>
#include <vector>

namespace Quenlo::Cook {

struct Note {
    /// In bars.
    double Start = 0;
    double Length = 0;
    /// As in MIDI: middle C is key 60, and velocities run to 127.
    int Key = 0;
    int Velocity = 0;

    auto operator<=>(const Note&) const = default;
};

struct Phrase {
    std::vector<Note> Notes;
    int Bars = 0;
};

/// Reads notes written like "c5 - e5 [g5 a5] | c4+e4+g4! . bb4' . | %".
///
/// `|` ends a bar, and the steps of a bar share its time equally, so no bar can have the wrong length. A step is
///   - a note (`c4` is middle C, `f#3`, `bb5`), a drum (`kick`, `snare`, `hat`...) or several joined by `+`,
///     followed by any of `!` (accent), `?` (soft) and `'` (short);
///   - `.`, a rest, or `-`, which holds the step before, also across a bar line;
///   - `[ ]` round steps that share the time of one.
/// A bar of `%` repeats the one before. A mistake throws a FormatException that names the bar.
Phrase ParseNotation(std::string_view text);

} // namespace Quenlo::Cook
