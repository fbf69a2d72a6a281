#pragma once

#include <algorithm>
#include <cstdint>
#include <iterator>
#include <string_view>

namespace Quenlo {

/// A small, fast generator (SplitMix64) whose draws depend on the seed alone, on every platform and compiler, which
/// the standard distributions do not promise. One generator serves one thread at a time. Not for secrets.
class Random {
public:
    explicit Random(std::uint64_t seed) : state(seed) {}

    /// A source of its own that follows from the process seed and the name, so draws made elsewhere never shift it.
    static Random ForStream(std::string_view name);

    /// The main thread's generator, for everything that needs no stream of its own.
    static Random& Shared();

    /// Differs from launch to launch unless it was set. Setting it restarts the shared generator; do so before any
    /// stream is made.
    static std::uint64_t GetProcessSeed();
    static void SetProcessSeed(std::uint64_t seed);

    /// A draw from the process seed that any thread may make, for ids. It leaves the other sources untouched.
    static std::uint64_t NextIdBits();

    std::uint64_t NextBits();

    /// From `min` (or 0) up to but excluding `max`; `min` itself when they are equal.
    /// Throws ArgumentOutOfRangeException when `max` is the lower.
    int Next(int min, int max);
    int Next(int max) { return Next(0, max); }

    /// From 0 up to but excluding 1.
    double NextDouble();
    float NextFloat();

    /// Between the two, both included, in either order.
    float Range(float from, float to);

    template <class Items>
    void Shuffle(Items& items) {
        for (int count = static_cast<int>(std::size(items)); count > 1; --count)
            std::iter_swap(std::begin(items) + (count - 1), std::begin(items) + Next(count));
    }

private:
    std::uint64_t state;
};

} // namespace Quenlo
