/*
 * Runs an engine inside a test, frame by frame and without waiting for real time except in
 * RunUntil. A log listener gathers exceptions from before the launch until after the shutdown, and
 * whatever the test has not taken by then fails it. The data folder outlives the runtime, which is
 * what lets a relaunch find its files again.
 */
#include "support/EngineTest.h"

#include "common/ProjectFolders.h"
#include "core/time/Clock.h"
#include "engine/application/Application.h"

#include <chrono>
#include <cmath>
#include <cstdlib>
#include <thread>

namespace Quenlo {
namespace {

std::filesystem::path MakeTemporaryFolder() {
    std::string pattern = std::filesystem::temp_directory_path() / "kestrel-quest-test-XXXXXX";
    // mkdtemp writes the final name over the X's, so it needs a string it may change.
    return mkdtemp(pattern.data());
}

} // namespace

EngineTest::EngineTest() : dataFolder(MakeTemporaryFolder()) {
    Log::AddListener({this, &EngineTest::Collect});
    Launch();
}

EngineTest::~EngineTest() {
    // The engine goes first, while the listener still hears it, so exceptions during shutdown
    // count too.
    runtime.reset();
    Log::RemoveListener({this, &EngineTest::Collect});
    EXPECT_THAT(TakeExceptions(), testing::IsEmpty());
    std::filesystem::remove_all(dataFolder);
}

void EngineTest::Launch() {
    runtime = std::make_unique<Engine::Runtime>();
    Engine::Application::GetSettings().PersistentDataPath = dataFolder;
    Engine::Application::GetSettings().StreamingAssetsPath = Tools::TestAssetsFolder();
}

void EngineTest::Relaunch() {
    runtime.reset();
    Launch();
}

void EngineTest::Frames(int count, float seconds) {
    for (int frame = 0; frame < count; ++frame)
        runtime->Step(seconds);
}

void EngineTest::Seconds(float seconds) {
    // Rounds, so that a float error cannot lose a frame: half a second is 30 frames.
    Frames(static_cast<int>(std::lround(seconds / FrameTime)));
}

bool EngineTest::RunUntil(const std::function<bool()>& condition) {
    using namespace std::chrono;
    const steady_clock::time_point deadline = steady_clock::now() + 10s;
    while (!condition()) {
        if (steady_clock::now() > deadline)
            return false;
        Frames();
        std::this_thread::sleep_for(200us);
    }
    return true;
}

void EngineTest::Leave(TimeSpan duration) {
    Engine::Application::RequestPause(true);
    Frames();
    // The clock moves between the two frames, while the app is paused.
    Clock::Advance(duration);
    Engine::Application::RequestPause(false);
    Frames();
}

std::vector<std::string> EngineTest::TakeExceptions() {
    // Messages may be logged from worker threads, hence the lock here and in Collect.
    const std::lock_guard lock(exceptionsMutex);
    return std::exchange(exceptions, {});
}

void EngineTest::Collect(const LogMessage& message) {
    const std::lock_guard lock(exceptionsMutex);
    if (message.Type == LogType::Exception)
        exceptions.push_back(message.Text);
}

} // namespace Quenlo
