#pragma once

#include "cook/Builder.h"

namespace Quenlo::Cook {

/// A `SoundClip` from a `ClipSource`: an effect as bare samples, a score as a tune.
JsonValue BuildClip(const JsonValue& description, BuildContext& context);

} // namespace Quenlo::Cook
