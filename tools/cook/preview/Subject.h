#pragma once

#include "cook/preview/Preview.h"

namespace Quenlo::Cook {

/// Puts the asset into the running scenes, with whatever it needs to be seen, and starts what is to be played.
/// Returns for how many seconds that plays, or 0.
float SetUpSubject(const PreviewOptions& options);

} // namespace Quenlo::Cook
