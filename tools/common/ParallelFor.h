#pragma once

#include <cstddef>
#include <functional>

namespace Quenlo::Tools {

/// Runs `work` for each index below `count`, on one thread per core or as many as CMAKE_BUILD_PARALLEL_LEVEL allows.
/// When all have ended, it throws the exception of the lowest index that had one.
void ParallelFor(size_t count, const std::function<void(size_t index)>& work);

} // namespace Quenlo::Tools
