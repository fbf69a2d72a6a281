/*
 * Checks that the log hub forwards messages on the writing thread, and that log file paths are
 * stamped with local time, kept for a launch and remembered over relaunches.
 */
#include "core/time/Clock.h"
#include "shell/logs/FileLogger.h"
#include "shell/logs/QnLog.h"
#include "support/BridgeTest.h"

#include <unistd.h>

#include <thread>

namespace Quenlo {
namespace {

using testing::ElementsAre;
using LogsTest = BridgeTest;

TEST_F(LogsTest, TheHubPassesEachMessageOnOnceOnTheThreadThatWroteIt) {
    QnLog::Init();
    // The second call must not subscribe again, or the list below would hold two entries.
    QnLog::Init();
    std::vector<std::thread::id> threads;
    QnLog::OnLogMessageReceivedThreaded().Add(
        {this, [&](const LogMessage&) { threads.push_back(std::this_thread::get_id()); }});

    std::thread writer([] { Log::Info("from afar"); });
    const std::thread::id writerId = writer.get_id();
    // Joining first makes it sound to read `threads` here without a lock.
    writer.join();
    EXPECT_THAT(threads, ElementsAre(writerId));
}

TEST_F(LogsTest, EachLaunchThatAsksAddsOnePathStampedWithLocalTime) {
    const auto pathAt = [&](std::string_view time) -> std::string {
        return dataFolder / fmt::format("QnAppLog_2024-03-09-{}_{}.log", time, getpid());
    };
    Clock::Set(DateTime(2024, 3, 9, 12, 4, 5));
    // 12:04:05 UTC plus two hours gives the stamp 14-04-05.
    Clock::SetTimeZone(TimeZone::Fixed(TimeSpan::FromHours(2)));

    EXPECT_EQ(FileLogger::GetLogPath(), pathAt("14-04-05"));
    FileLogger::CreateNewLogFile();
    // The path is already chosen, so the later minute shows only after the relaunch, as 14-05-05.
    Clock::Advance(TimeSpan::FromMinutes(1));
    EXPECT_THAT(FileLogger::GetLogPaths(), ElementsAre(pathAt("14-04-05")));

    Relaunch();
    EXPECT_THAT(FileLogger::GetLogPaths(), ElementsAre(pathAt("14-04-05"), pathAt("14-05-05")));
    EXPECT_EQ(native->EngineValues["FileLogger.LogFilePaths"], pathAt("14-04-05") + "," + pathAt("14-05-05"));
    // The clock is shared by the whole process, so it must not stay set for later tests.
    Clock::Reset();
}

} // namespace
} // namespace Quenlo
