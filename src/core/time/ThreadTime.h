#pragma once

namespace Quenlo {

/// How long this thread has been on the processor, which other programs disturb far less than the wall clock.
double GetThreadMilliseconds();

} // namespace Quenlo
