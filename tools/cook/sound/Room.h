#pragma once

#include "cook/media/Recording.h"
#include "cook/sound/EffectDescription.h"

namespace Quenlo::Cook {

/// Both lengthen the sound by their tail.
void AddEcho(Samples& samples, const EchoDescription& echo);
void AddReverb(Samples& samples, const ReverbDescription& reverb);

} // namespace Quenlo::Cook
