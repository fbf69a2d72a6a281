#pragma once

#include <memory>

namespace Quenlo {

/// Keeps an object's memory until the frame ends, so that it may be dropped inside its own callback.
/// Takes a `unique_ptr` too. Main thread only.
void ReleaseAtFrameEnd(std::shared_ptr<const void> object);

/// Lets go of everything handed over so far, and of whatever their destructors hand over.
void FlushFrameEndReleases();

} // namespace Quenlo
