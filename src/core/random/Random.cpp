/*
 * Produces draws from one 64-bit state that `NextBits` advances by a fixed step and then
 * scrambles. The typed draws each use up exactly one `NextBits`, so changing that would shift
 * every later draw of the same generator. Streams, ids and the shared generator all derive from
 * the process seed, which comes from the random device unless it is set.
 */
#include "core/random/Random.h"

#include "core/errors/Exceptions.h"
#include "core/text/StringHash.h"

#include <fmt/format.h>

#include <atomic>
#include <random>

namespace Quenlo {
namespace {

constexpr std::string_view SharedStream = "shared";
constexpr int FloatPrecision = 24;
constexpr int DoublePrecision = 53;

constinit std::atomic<std::uint64_t> idDrawCount = 0;

std::uint64_t DrawDeviceSeed() {
    std::random_device device;
    return std::uint64_t{device()} << 32 | device();
}

std::atomic<std::uint64_t>& ProcessSeed() {
    static std::atomic<std::uint64_t> seed = DrawDeviceSeed();
    return seed;
}

} // namespace

Random Random::ForStream(std::string_view name) {
    // Scrambling before and after the name is mixed in keeps similar seeds or hashes from giving
    // similar starting states.
    const std::uint64_t scrambledSeed = Random(GetProcessSeed()).NextBits();
    return Random(Random(scrambledSeed ^ static_cast<std::uint32_t>(StringHash(name))).NextBits());
}

Random& Random::Shared() {
    static Random shared = ForStream(SharedStream);
    return shared;
}

std::uint64_t Random::GetProcessSeed() {
    return ProcessSeed();
}

void Random::SetProcessSeed(std::uint64_t seed) {
    ProcessSeed() = seed;
    idDrawCount = 0;
    // The new seed must be stored by now, because `ForStream` reads it. Assigning in place keeps
    // references to the shared generator valid.
    Shared() = ForStream(SharedStream);
}

std::uint64_t Random::NextIdBits() {
    // The atomic count gives each caller a different state, and `NextBits` maps different states
    // to different results, so ids under one seed do not repeat until the count wraps.
    return Random(ForStream("ids").state + idDrawCount++).NextBits();
}

std::uint64_t Random::NextBits() {
    state += 0x9E3779B97F4A7C15;
    std::uint64_t bits = state;
    bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9;
    bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EB;
    return bits ^ (bits >> 31);
}

int Random::Next(int min, int max) {
    if (max < min)
        throw ArgumentOutOfRangeException(fmt::format("Cannot draw from {} up to {}", min, max));
    // With 64 bits against a range of 32 at most, the remainder's bias is below one in four billion.
    const auto range = static_cast<std::uint64_t>(std::int64_t{max} - min);
    // Drawn even for an empty range, so that later draws do not depend on whether the bounds were
    // equal.
    const std::uint64_t bits = NextBits();
    return range == 0 ? min : static_cast<int>(min + static_cast<std::int64_t>(bits % range));
}

double Random::NextDouble() {
    // Keeps as many bits as a double holds exactly, so the quotient cannot round up to 1.
    return static_cast<double>(NextBits() >> (64 - DoublePrecision)) / (std::uint64_t{1} << DoublePrecision);
}

float Random::NextFloat() {
    return static_cast<float>(NextBits() >> (64 - FloatPrecision)) / (1 << FloatPrecision);
}

float Random::Range(float from, float to) {
    // Dividing by the largest possible draw, not by the number of draws, lets the share reach 1
    // and so includes `to`.
    const double share = static_cast<double>(NextBits() >> (64 - FloatPrecision)) / ((1 << FloatPrecision) - 1);
    return static_cast<float>(from + (double{to} - from) * share);
}

} // namespace Quenlo
