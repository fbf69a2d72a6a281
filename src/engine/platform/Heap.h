#pragma once

namespace Quenlo::Engine {

/// Left to itself, the C library keeps ever larger blocks in its heap, so the process would stay as big as it was while
/// it unpacked its largest picture. All threads then share one heap, so this is not for a tool that keeps every core
/// busy.
void GiveLargeBlocksBackWhenFreed();

/// Gives back the gaps that unloaded assets have left inside the heap. It can take a whole frame.
void GiveFreeMemoryBack();

} // namespace Quenlo::Engine
