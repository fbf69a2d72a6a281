/*
 * Counts finished items under a lock and prints the count at most once per interval.
 */
#include "cook/pipeline/Progress.h"

#include <fmt/format.h>

namespace Quenlo::Cook {
namespace {

// Also applies before the first line, so a run shorter than this prints nothing.
constexpr std::chrono::seconds Silence{5};

} // namespace

void Progress::Advance() {
    const std::lock_guard lock(mutex);
    ++done;
    const auto now = std::chrono::steady_clock::now();
    if (now - told < Silence)
        return;
    told = now;
    fmt::print("cook: {} of {} models, pictures and sounds\n", done, total);
    std::fflush(stdout);
}

} // namespace Quenlo::Cook
