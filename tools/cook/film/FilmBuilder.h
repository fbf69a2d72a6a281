#pragma once

#include "cook/Builder.h"

namespace Quenlo::Cook {

/// The bytes of an MP4 file, from a `Film`. A mistake names the picture or the sound that has it.
JsonValue BuildFilm(const JsonValue& description, BuildContext& context);

} // namespace Quenlo::Cook
