/*
 * Tests digests, gzip and file writing, mostly at their limits: empty input, damaged data and a
 * write that fails halfway.
 */
#include "core/bytes/Digests.h"
#include "core/bytes/Files.h"
#include "core/bytes/Gzip.h"
#include "core/bytes/Hex.h"
#include "core/errors/Exceptions.h"
#include "core/random/Random.h"
#include "support/TemporaryFolder.h"

#include <gtest/gtest.h>
#include <sys/resource.h>

#include <csignal>

namespace Quenlo {

TEST(Digests, MatchTheStandards) {
    EXPECT_EQ(ToHex(Sha1(AsBytes("abc"))), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(ToHex(Sha256({})), "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855");
}

TEST(Gzip, RoundTripsAndReadsOtherWriters) {
    Random random(1);
    for (const std::size_t size : {0, 32'768, 100'000}) {
        std::vector<std::byte> bytes(size);
        std::ranges::generate(bytes, [&] { return static_cast<std::byte>(random.NextBits()); });
        // The size limit equals the real size, so a result that just fits must be accepted, even
        // at 0 bytes.
        EXPECT_EQ(GzipDecompress(GzipCompress(bytes), size), bytes);
    }
    EXPECT_EQ(ToText(GzipDecompress(*TryFromHex("1f8b08000000000000034b4c4a0600c241243503000000"))), "abc");
}

TEST(Gzip, RejectsBombsAndDamage) {
    std::vector<std::byte> packed = GzipCompress(std::vector<std::byte>(100'000));
    // One byte below the unpacked size is already too little.
    EXPECT_THROW(GzipDecompress(packed, 99'999), FormatException);
    EXPECT_THROW(GzipDecompress(std::span(packed).first(packed.size() - 1)), FormatException);
    EXPECT_THROW(GzipDecompress({}), FormatException);
    // Gzip ends in a four-byte checksum and a four-byte length, so the fifth byte from the end
    // belongs to the checksum and the data itself stays intact.
    packed[packed.size() - 5] ^= std::byte{1};
    EXPECT_THROW(GzipDecompress(packed), FormatException);
}

TEST(Files, AreReplacedWholeOrNotAtAll) {
    const TemporaryFolder folder;
    const std::filesystem::path path = folder.Path() / "saves" / "player";
    EXPECT_THROW(ReadFile(path), IOException);
    WriteFileAtomically(path, "the first and longer save");
    // Shorter than the first text, so a leftover tail would show.
    WriteFileAtomically(path, "second");

    // A limit on file sizes stands in for a full disk.
    rlimit usual{};
    getrlimit(RLIMIT_FSIZE, &usual);
    // Four bytes cannot hold the twelve of "does not fit". The hard limit is kept, or the usual
    // one could not be restored.
    const rlimit tight{4, usual.rlim_max};
    // By default this signal ends the process; ignored, the write fails with an error instead.
    std::signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &tight);
    EXPECT_THROW(WriteFileAtomically(path, "does not fit"), IOException);
    setrlimit(RLIMIT_FSIZE, &usual);

    EXPECT_EQ(ReadTextFile(path), "second");
    // A failed write must not leave a temporary file beside the save.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(path.parent_path()), {}), 1);
}

} // namespace Quenlo
