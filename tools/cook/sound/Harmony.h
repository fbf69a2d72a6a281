#pragma once

#include "cook/sound/Notation.h"

#include <span>

namespace Quenlo::Cook {

/// What is in tune with the notes of a passage: for each of `stepCount` equal steps the pitch classes of its scale that
/// are no semitone from any note that sounds then, or the longest of those notes. Bit 0 is C, bit 11 is B.
std::vector<int> FindHarmony(std::span<const Note> notes, double bars, int stepCount);

} // namespace Quenlo::Cook
