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
    void AdvanceOneFrame();

    /// Notes the time for the next launch. Until this is first called, the folder may be another process's.
    void Remember();
    /// For the ways out that run no destructors.
    void Leave();

private:
    bool isTemporary;
    std::filesystem::path dataFolder;
    int framesPerSecond;
    int64_t frameCount = 0;
    uint64_t earlierLaunches = 0;
    bool ownsFolder = false;
};

} // namespace Quenlo::Playtest
