#pragma once

#include <chrono>
#include <mutex>

namespace Quenlo::Cook {

/// Prints every few seconds how far a long cook has come. Safe on any thread.
class Progress {
public:
    explicit Progress(size_t total) : total(total) {}

    void Advance();

private:
    std::mutex mutex;
    size_t done = 0;
    size_t total;
    std::chrono::steady_clock::time_point told = std::chrono::steady_clock::now();
};

} // namespace Quenlo::Cook
