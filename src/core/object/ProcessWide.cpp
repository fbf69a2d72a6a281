/*
 * Unwinds process-wide state as a stack, flushing frame-end releases after each step so that what
 * it handed over dies before the next.
 */
#include "core/object/ProcessWide.h"

#include "core/object/FrameEnd.h"

#include <vector>

namespace Quenlo {
namespace {

std::vector<std::function<void()>> steps;

} // namespace

void AtShutdown(std::function<void()> step) {
    steps.push_back(std::move(step));
}

void RunShutdownSteps() {
    FlushFrameEndReleases();
    while (!steps.empty()) {
        const std::function<void()> step = std::move(steps.back());
        // Removed before it runs, because a step may add more.
        steps.pop_back();
        step();
        FlushFrameEndReleases();
    }
}

} // namespace Quenlo
