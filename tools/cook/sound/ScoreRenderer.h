#pragma once

#include "cook/media/Recording.h"
#include "cook/sound/Score.h"

namespace Quenlo::Cook {

/// The RMS of the loudest second of every piece, unless its peaks would clip first.
constexpr float MusicLoudness = 0.16f;

/// Plays the score, in stereo, on the instruments of the General MIDI sound font. The same score always gives the
/// same samples. A mistake in it throws an exception that names the part and the bar.
Recording RenderScore(const Score& score);

} // namespace Quenlo::Cook
