/*
 * Exercises how failures reach the native side: fatal ones through dispatchException, after which
 * the process ends, and non-fatal ones through reportNonFatalError, which waits for a frame. The
 * fixture sets up the reporting and can replace both native handlers with recorders. Crash tests
 * run their body in the child process of EXPECT_EXIT, so what they learn has to come out on
 * stderr; the others stay in the process, run Frames() and read the recorded calls.
 */
#include "services/orvane/error_reporting/ExceptionHandler.h"

#include "core/tasks/Task.h"
#include "core/text/Strings.h"
#include "services/orvane/OrvaneInitializer.h"
#include "services/orvane/error_reporting/QnLogSubscriber.h"
#include "shell/logs/QnLog.h"
#include "support/BridgeTest.h"

#include <thread>

namespace Quenlo::Orvane {

/// Visible to the linker, so that traces name it; its argument's type holds parentheses of its own.
std::exception_ptr FailInsideNestedParentheses(void (*)(int)) {
    return std::make_exception_ptr(IOException("deep"));
}

namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::ExitedWithCode;
using testing::HasSubstr;

std::exception_ptr Failure(const std::string& message) {
    return std::make_exception_ptr(IOException(message));
}

Task<> FailingTask() {
    throw IOException("unobserved");
    // Never reached, but it makes the function a coroutine, so the exception ends up in the
    // returned task instead of being thrown at the caller.
    co_return;
}

class ExceptionHandlerTest : public BridgeTest {
protected:
    ExceptionHandlerTest() {
        // The repeated call must change nothing: a second subscription could turn the two
        // unobserved tasks below into four reports.
        OrvaneInitializer::Init();
        OrvaneInitializer::Init();
    }

    /// A crash takes the fake's records with it, so the reports and the test's own marks are kept in one text,
    /// which the fatal report prints.
    void RecordStory() {
        native->Handles("reportNonFatalError", [this](const NativeCall& call) {
            story += fmt::format("non-fatal {}, ", call[0].AsText());
            return NativeValue();
        });
        native->Handles("dispatchException", [this](const NativeCall& call) {
            fmt::print(stderr, "story: {}fatal {}.", story, call[0].AsText());
            return NativeValue();
        });
    }

    std::string story;
};

TEST_F(ExceptionHandlerTest, OnTheMainThreadACrashIsReportedAtOnceAndNothingRunsAfterIt) {
    RecordStory();
    const auto crash = [&] {
        // Still waiting for a frame when the crash comes, so it is absent from the expected story.
        ExceptionHandler::DispatchNonFatalException(Failure("overtaken"));
        QnLogSubscriber::QueueReport([&] { story += "flushed, "; });
        // A queued report that throws must not keep the fatal report from going out.
        QnLogSubscriber::QueueReport([] { throw IOException("ignored"); });
        Log::Exception(Failure("boom"));
    };
    EXPECT_EXIT(crash(), ExitedWithCode(EXIT_FAILURE), HasSubstr("story: flushed, fatal IOException: boom."));
}

TEST_F(ExceptionHandlerTest, AWorkersFirstCrashIsReportedInTheNextFrame) {
    RecordStory();
    const auto crash = [&] {
        // Joined before the main thread goes on, so both threads can write to the story without a
        // lock.
        std::thread([&] {
            ExceptionHandler::DispatchNonFatalException(Failure("early"));
            QnLog::Report::NotifyFatalException(Failure("first"));
            story += "worker goes on, ";
        }).join();
        // Does not replace the worker's crash: the fatal report still names "first", and the
        // earlier non-fatal one goes out before it.
        Log::Exception(Failure("second"));
        Frames();
    };
    EXPECT_EXIT(crash(), ExitedWithCode(EXIT_FAILURE),
                HasSubstr("story: worker goes on, non-fatal IOException: early, "
                          "fatal Dispatch fatal exception (IOException: first)."));
}

TEST_F(ExceptionHandlerTest, TheGameEndsEvenWhenTheReportFails) {
    native->Handles("dispatchException", [](const NativeCall&) -> NativeValue { throw IOException("disk full"); });
    EXPECT_EXIT(Log::Write({.Text = "broken promise", .Type = LogType::Assert}), ExitedWithCode(EXIT_FAILURE),
                HasSubstr("broken promise"));
}

TEST_F(ExceptionHandlerTest, EachUnobservedTaskIsOneNonFatalReportAndErrorLinesAreNone) {
    Log::Error("only an error");
    static_cast<void>(FailingTask());
    static_cast<void>(FailingTask());
    EXPECT_EQ(native->Count("reportNonFatalError"), 0);

    Frames();
    EXPECT_EQ(native->Count("reportNonFatalError"), 2);
    EXPECT_THAT(TakeExceptions(), ElementsAre("IOException: unobserved", "IOException: unobserved"));
}

TEST_F(ExceptionHandlerTest, AReportNamesEveryFrameOfTheTrace) {
    const std::exception_ptr failure = FailInsideNestedParentheses(nullptr);
    ExceptionHandler::DispatchNonFatalException(failure);
    Frames();

    const NativeValue::Texts lines = native->CallsOf("reportNonFatalError").at(0)[1].AsTexts();
    // The last pair of parentheses is set off by a semicolon and those inside it become brackets:
    // "(void (*)(int))" arrives as ";(void [*][int])".
    EXPECT_THAT(lines, testing::Contains(HasSubstr("FailInsideNestedParentheses;(void [*][int])")));
    EXPECT_EQ(lines.size(), Split(DescribeStackTrace(failure), "\n", EmptyParts::Drop).size());
    TakeExceptions();
}

} // namespace
} // namespace Quenlo::Orvane
