#pragma once

#include "core/tasks/Task.h"

namespace Quenlo::Engine {

struct LoadedAsset;

/// Frees, in the next frame, the assets of unloaded bundles that only link to each other any more. Those that are in no
/// cycle need no help: they go with their last user.
Task<> UnloadUnusedAssets();

/// Takes an asset whose bundle is gone. References to it read as destroyed at once; its memory lasts until the frame
/// has ended and nothing uses it.
void RetireAsset(LoadedAsset asset);

} // namespace Quenlo::Engine
