#pragma once

namespace Quenlo::Engine {

/// Left to itself, the C library keeps ever larger blocks in its heap, so the process would stay as big as it was while
/// it unpacked its largest picture.
void GiveLargeBlocksBackWhenFreed();

} // namespace Quenlo::Engine
