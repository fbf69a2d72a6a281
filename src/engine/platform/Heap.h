#pragma once

namespace Quenlo::Engine {

/// The system hands out memory page by page as it is first touched, which is a fifth of a launch. So a thread touches
/// it ahead of the others, and the heap keeps what is freed until the next function is called. All threads then share
/// one heap, so this is not for a tool that keeps every core busy.
void TakeRoomForLaunch();

/// Left to itself, the C library keeps ever larger blocks in its heap, so the process would stay as big as it was while
/// it unpacked its largest picture.
void GiveLargeBlocksBackWhenFreed();

/// Gives back the gaps that unloaded assets have left inside the heap. It can take a whole frame. During the launch it
/// does nothing, for the first screen fills them at once.
void GiveFreeMemoryBack();

} // namespace Quenlo::Engine
