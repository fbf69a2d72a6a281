#pragma once

#include "core/log/Log.h"
#include "core/time/TimeSpan.h"
#include "engine/scene/Runtime.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <functional>
#include <mutex>
#include <string>
#include <vector>

namespace Quenlo {

/// A running engine with an empty data folder and nothing drawn. The test fails when the engine catches an exception
/// that the test does not claim with `TakeExceptions`. `Resources` finds the cooked content and tests/content.
class EngineTest : public testing::Test, public Trackable {
protected:
    static constexpr float FrameTime = 1.f / 60;

    EngineTest();
    ~EngineTest() override;

    void Frames(int count = 1, float seconds = FrameTime);
    void Seconds(float seconds);
    /// Runs frames until the condition holds, leaving real time for workers; false after ten real seconds.
    [[nodiscard]] bool RunUntil(const std::function<bool()>& condition);

    /// Pauses the app, moves the clock and resumes it.
    void Leave(TimeSpan duration);

    /// Shuts the engine down and starts it again on the same data folder, as a relaunch would.
    virtual void Relaunch();

    std::vector<std::string> TakeExceptions();
    Engine::Runtime& GetRuntime() const { return *runtime; }

    const std::filesystem::path dataFolder;

private:
    void Launch();
    void Collect(const LogMessage& message);

    std::unique_ptr<Engine::Runtime> runtime;
    std::mutex exceptionsMutex;
    std::vector<std::string> exceptions;
};

} // namespace Quenlo
