/*
 * Spreads indexes over threads through one shared counter, so that a thread which finishes early
 * takes the next index. Each index has its own slot for an exception, which needs no lock.
 */
#include "common/ParallelFor.h"

#include "core/text/Parse.h"

#include <atomic>
#include <thread>

namespace Quenlo::Tools {
namespace {

size_t CountThreads() {
    const char* level = std::getenv("CMAKE_BUILD_PARALLEL_LEVEL");
    const std::optional<int> wanted = level ? TryParseInt(level) : std::nullopt;
    // `hardware_concurrency` may return 0 when it does not know, hence the lower bound.
    return std::max(1, wanted.value_or(static_cast<int>(std::thread::hardware_concurrency())));
}

} // namespace

void ParallelFor(size_t count, const std::function<void(size_t index)>& work) {
    std::vector<std::exception_ptr> errors(count);
    std::atomic<size_t> next = 0;
    const auto takeWork = [&] {
        for (size_t index = next++; index < count; index = next++) {
            try {
                work(index);
            } catch (...) {
                errors[index] = std::current_exception();
            }
        }
    };
    {
        std::vector<std::jthread> others;
        // The calling thread works too: 3 indexes on 8 cores start 2 others. The end of this block
        // joins them before `errors` is read.
        while (others.size() + 1 < std::min(count, CountThreads()))
            others.emplace_back(takeWork);
        takeWork();
    }
    for (const std::exception_ptr& error : errors)
        if (error)
            std::rethrow_exception(error);
}

} // namespace Quenlo::Tools
