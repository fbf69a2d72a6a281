/*
 * Packs 16-bit samples into a stream of bits and back. After the count come blocks of up to 64
 * samples, each with a shift, an order, a width and one miss per sample. Packing tries each order
 * on a block and keeps the narrowest result. Both directions feed the predictor with the decoded
 * samples, not the originals, so that their guesses agree and rounding errors do not add up.
 */
#include "engine/codec/PackedSamples.h"

#include "core/errors/Exceptions.h"

#include <algorithm>
#include <bit>
#include <climits>

namespace Quenlo::Engine {
namespace {

constexpr size_t BlockLength = 64;
constexpr int KeptBits = 10;
constexpr int HighestOrder = 2;

// The widths of the fields, in bits.
constexpr int CountBits = 32;
// A 16-bit sample folds to at most 16 bits, of which 10 are kept, so the shift is at most 6.
constexpr int ShiftBits = 3;
constexpr int OrderBits = 2;
// Order 0 needs at most 11 bits, since 512 steps fold to 1024, and another order is taken only if
// it is narrower.
constexpr int WidthBits = 4;

class BitWriter {
public:
    // The lowest bits go first. The value must fit the width, as nothing masks it. Fewer than 8
    // bits stay pending between calls, so 32 more fit easily.
    void Write(uint32_t value, int width) {
        pending |= uint64_t{value} << pendingCount;
        for (pendingCount += width; pendingCount >= CHAR_BIT; pendingCount -= CHAR_BIT, pending >>= CHAR_BIT)
            bytes.push_back(static_cast<std::byte>(pending));
    }

    std::vector<std::byte> Finish() {
        // Seven zeros complete a byte that has been begun, but add none when nothing is pending.
        Write(0, CHAR_BIT - 1);
        return std::move(bytes);
    }

private:
    std::vector<std::byte> bytes;
    uint64_t pending = 0;
    int pendingCount = 0;
};

class BitReader {
public:
    explicit BitReader(std::span<const std::byte> bytes) : unread(bytes) {}

    uint32_t Read(int width) {
        for (; pendingCount < width; pendingCount += CHAR_BIT, unread = unread.subspan(1)) {
            if (unread.empty())
                throw FormatException("The samples are cut off");
            pending |= static_cast<uint64_t>(unread.front()) << pendingCount;
        }
        // A width of 0 takes no bits and gives 0, so a block without misses is only its 9 bits of
        // header.
        const auto value = static_cast<uint32_t>(pending & ((uint64_t{1} << width) - 1));
        pending >>= width;
        pendingCount -= width;
        return value;
    }

private:
    std::span<const std::byte> unread;
    uint64_t pending = 0;
    int pendingCount = 0;
};

/// Guesses each sample from the two before it. Only what the guess misses by is stored.
struct Predictor {
    /// Order 0 guesses silence, 1 the same again and 2 the same step again.
    int Guess(int order, int shift) const { return (order == 0 ? 0 : order == 1 ? Last : 2 * Last - Before) >> shift; }

    int16_t Accept(int steps, int shift) {
        // Rounding can overshoot: at shift 6 the sample 32767 becomes 512 steps, which is 32768
        // again and needs the clamp.
        Before = std::exchange(Last, std::clamp(steps << shift, INT16_MIN, INT16_MAX));
        return static_cast<int16_t>(Last);
    }

    // Both are at full scale, so they still hold when the next block has another shift.
    int Last = 0;
    int Before = 0;
};

/// The sign goes into the lowest bit, so that small numbers of either sign are short.
uint32_t Fold(int number) {
    // 0, -1, 1 and -2 become 0, 1, 2 and 3.
    return number < 0 ? ~number << 1 | 1 : number << 1;
}

int Unfold(uint32_t bits) {
    return static_cast<int>(bits & 1 ? ~(bits >> 1) : bits >> 1);
}

struct Block {
    int Shift = 0;
    int Order = 0;
    int Width = 0;
    std::vector<uint32_t> Misses;
    Predictor After;
};

Block MakeBlock(std::span<const int16_t> samples, int order, Predictor predictor) {
    const auto [lowest, highest] = std::ranges::minmax(samples);
    // The union is as wide as the wider of the two. Samples from -512 to 511 fit in 10 bits and
    // get shift 0, which loses nothing.
    const int peakBits = static_cast<int>(std::bit_width(Fold(lowest) | Fold(highest)));
    Block block{.Shift = std::max(peakBits - KeptBits, 0), .Order = order};
    for (const int sample : samples) {
        // Half a step is added so that the shift rounds to the nearest step instead of down.
        const int steps = (sample + (1 << block.Shift) / 2) >> block.Shift;
        block.Misses.push_back(Fold(steps - predictor.Guess(order, block.Shift)));
        predictor.Accept(steps, block.Shift);
    }
    block.Width = static_cast<int>(std::bit_width(std::ranges::max(block.Misses)));
    block.After = predictor;
    return block;
}

Block MakeShortestBlock(std::span<const int16_t> samples, const Predictor& predictor) {
    Block shortest = MakeBlock(samples, 0, predictor);
    // Each try starts from a copy of the same predictor. On a tie the lower order stays.
    for (int order = 1; order <= HighestOrder; ++order)
        if (Block block = MakeBlock(samples, order, predictor); block.Width < shortest.Width)
            shortest = std::move(block);
    return shortest;
}

} // namespace

std::vector<std::byte> PackSamples(std::span<const int16_t> samples) {
    BitWriter writer;
    writer.Write(static_cast<uint32_t>(samples.size()), CountBits);
    Predictor predictor;
    for (size_t first = 0; first < samples.size(); first += BlockLength) {
        const size_t length = std::min(BlockLength, samples.size() - first);
        const Block block = MakeShortestBlock(samples.subspan(first, length), predictor);
        writer.Write(block.Shift, ShiftBits);
        writer.Write(block.Order, OrderBits);
        writer.Write(block.Width, WidthBits);
        for (const uint32_t miss : block.Misses)
            writer.Write(miss, block.Width);
        predictor = block.After;
    }
    return writer.Finish();
}

std::vector<int16_t> UnpackSamples(std::span<const std::byte> packed) {
    BitReader reader(packed);
    const size_t count = reader.Read(CountBits);
    // A block takes more than a byte, so 6400 samples, or 100 blocks, cannot come from 100 bytes
    // or fewer. Testing this first keeps a damaged count from allocating gigabytes.
    if (count / BlockLength > packed.size())
        throw FormatException("The samples are cut off");

    std::vector<int16_t> samples(count);
    Predictor predictor;
    for (size_t first = 0; first < count; first += BlockLength) {
        const auto shift = static_cast<int>(reader.Read(ShiftBits));
        const auto order = static_cast<int>(reader.Read(OrderBits));
        const auto width = static_cast<int>(reader.Read(WidthBits));
        for (int16_t& sample : std::span(samples).subspan(first, std::min(BlockLength, count - first)))
            sample = predictor.Accept(predictor.Guess(order, shift) + Unfold(reader.Read(width)), shift);
    }
    return samples;
}

} // namespace Quenlo::Engine
