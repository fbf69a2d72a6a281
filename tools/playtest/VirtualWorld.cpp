/*
 * Prepares the process for a scripted run: it picks the data folder, sets the clock, time zone,
 * seed and workers, and then moves the clock on frame by frame. The time and the count of launches
 * are read from a small file in the folder at the start, and Remember writes them back. A
 * temporary folder keeps no such memory and is deleted on leaving.
 */
#include "playtest/VirtualWorld.h"

#include "core/bytes/Files.h"
#include "core/json/JsonValue.h"
#include "core/log/Log.h"
#include "core/random/Random.h"
#include "core/tasks/Workers.h"
#include "core/time/Clock.h"

#include <cstdlib>

namespace Quenlo::Playtest {
namespace {

constexpr std::string_view MemoryFile = "playtest.json";
constexpr std::string_view DefaultStartTime = "2024-01-10T12:00:00Z";
/// Far from any seed that somebody would type.
constexpr uint64_t SeedStepPerLaunch = uint64_t{1} << 40;

std::filesystem::path MakeTemporaryFolder() {
    std::string pattern = std::filesystem::temp_directory_path() / "kestrel-quest-playtest-XXXXXX";
    // mkdtemp fills in the X's in place, so afterwards the pattern holds the real path.
    if (!mkdtemp(pattern.data()))
        throw IOException("Cannot make the folder " + pattern);
    return pattern;
}

} // namespace

// The folder's initializer reads isTemporary, which must therefore stay declared ahead of it in
// the class.
VirtualWorld::VirtualWorld(const Options& options)
    : isTemporary(options.DataFolder.empty()), dataFolder(isTemporary ? MakeTemporaryFolder() : options.DataFolder),
      framesPerSecond(options.FramesPerSecond) {
    DateTime lastTime = DateTime::FromIso8601(DefaultStartTime);
    if (std::filesystem::exists(dataFolder / MemoryFile)) {
        const JsonValue memory = JsonValue::Parse(ReadTextFile(dataFolder / MemoryFile));
        lastTime = DateTime::FromIso8601(memory["time"].AsText());
        earlierLaunches = memory["launches"].AsUnsigned();
    }
    Clock::SetTimeZone(TimeZone::Utc());
    // A start time from the options beats the remembered one, which beats the default.
    Clock::Set(options.StartTime.value_or(lastTime));
    // With the very same seed, a relaunch would hand out the ids of the first launch again.
    Random::SetProcessSeed(options.Seed + earlierLaunches * SeedStepPerLaunch);
    Workers::SetDeterministic(!options.UsesWindow);
}

double VirtualWorld::AdvanceOneFrame() {
    // Worked out from the totals, so that rounding never adds up.
    const auto ticksAfter = [this](int64_t frames) { return frames * TimeSpan::TicksPerSecond / framesPerSecond; };
    // The remainder is spread over the frames: if a second had 10 ticks and 3 frames, they would
    // take 3, 3 and 4.
    const auto evenTime = TimeSpan::FromTicks(ticksAfter(frameCount + 1) - ticksAfter(frameCount));
    ++frameCount;
    const double evenSeconds = 1. / framesPerSecond;
    const double seconds = nextFrameSeconds.value_or(evenSeconds);
    Clock::Advance(nextFrameSeconds ? TimeSpan::FromSeconds(seconds) : evenTime);
    // Zero for an even frame. A frame set to 0.5 seconds at 50 frames per second adds 0.48, which
    // GetElapsedSeconds puts on top of the even share.
    unevenness += seconds - evenSeconds;
    nextFrameSeconds.reset();
    return seconds;
}

void VirtualWorld::Remember() {
    ownsFolder = true;
    if (isTemporary)
        return;
    // Counted from the number read at the start, so calling this many times still adds one launch.
    const JsonValue memory =
        JsonValue::Members{{"time", Clock::UtcNow().ToIso8601()}, {"launches", earlierLaunches + 1}};
    try {
        WriteFileAtomically(dataFolder / MemoryFile, memory.ToString(), Durability::Cached);
    } catch (const IOException& error) {
        Log::Warning("The next launch will not know the time: {}", error.what());
    }
}

// May run by hand and again from the destructor: removing a folder that is gone is no error, and
// remembering again writes the same count.
void VirtualWorld::Leave() {
    if (std::error_code ignored; isTemporary)
        std::filesystem::remove_all(dataFolder, ignored);
    else if (ownsFolder)
        Remember();
}

} // namespace Quenlo::Playtest
