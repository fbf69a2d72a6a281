#pragma once

#include "playtest/Options.h"

namespace Quenlo::Playtest {

/// The data folder, the clock and the randomness that a script plays in. It takes them over when it is made, before
/// the game is, and carries the clock from one launch on a folder to the next.
class VirtualWorld {
public:
    explicit VirtualWorld(const Options& options);
    VirtualWorld(const VirtualWorld&) = delete;
    VirtualWorld& operator=(const VirtualWorld&) = delete;
    ~VirtualWorld() { Leave(); }

    const std::filesystem::path& GetDataFolder() const { return dataFolder; }
    int64_t GetFrameCount() const { return frameCount; }
    /// The game seconds that have been run.
    double GetElapsedSeconds() const { return static_cast<double>(frameCount) / framesPerSecond + unevenness; }
    /// For the next frame only. The others take an even share of each second.
    void SetNextFrameSeconds(double seconds) { nextFrameSeconds = seconds; }
    /// Returns how many seconds the frame takes.
    double AdvanceOneFrame();

    /// Notes the time for the next launch. Until this is first called, the folder may be another process's.
    void Remember();
    /// For the ways out that run no destructors.
    void Leave();

private:
    bool isTemporary;
    std::filesystem::path dataFolder;
    int framesPerSecond;
    int64_t frameCount = 0;
    std::optional<double> nextFrameSeconds;
    /// By how many seconds the frames so far have taken longer than even ones.
    double unevenness = 0;
    uint64_t earlierLaunches = 0;
    bool ownsFolder = false;
};

} // namespace Quenlo::Playtest
