#pragma once

#include "cook/media/Recording.h"
#include "cook/sound/EffectDescription.h"

namespace Quenlo::Cook {

/// The RMS of the loudest tenth of a second of every effect, unless its peaks would clip first.
constexpr float EffectLoudness = 0.25f;

/// Renders one channel. A description that cannot sound throws an ArgumentException that names the field.
Recording SynthesizeEffect(const EffectDescription& effect);

} // namespace Quenlo::Cook
