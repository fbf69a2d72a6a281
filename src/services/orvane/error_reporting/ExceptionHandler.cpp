#include "services/orvane/error_reporting/ExceptionHandler.h"

#include "core/errors/Exceptions.h"
#include "core/object/ProcessWide.h"
#include "core/tasks/MainThread.h"
#include "core/tasks/TaskState.h"
#include "services/orvane/error_reporting/QnLogSubscriber.h"
#include "services/pendra/ExceptionHandlingPlugin.h"
#include "shell/logs/QnLog.h"

#include <atomic>
#include <cstdlib>

namespace Quenlo::Orvane::ExceptionHandler {
namespace {

namespace Native = Pendra::ExceptionHandlingPlugin;

/// Cleared while this thread logs an exception that the game survives. It must not start as zero: when all thread-local
/// data does, mold 1.10 now and then links a program that cannot be loaded.
thread_local bool isLoggedErrorFatal = true;

void FlushQueuedReports() {
    try {
        QnLogSubscriber::FlushQueuedReports();
    } catch (...) {
        // The report that follows matters more than whatever failed here.
    }
}

/// For an exception that leaves a destructor or the like, where no guard can catch it. On the main thread the report
/// ends the process.
[[noreturn]] void ReportTermination() {
    const std::exception_ptr exception = std::current_exception();
    Log::Exception(exception ? exception : std::make_exception_ptr(InvalidOperationException("Terminated")));
    std::abort();
}

class Watcher : public Trackable {
public:
    Watcher() {
        QnLog::OnLogMessageReceivedThreaded().Add({this, &Watcher::Inspect});
        TaskState::OnUnobservedFailure().Add(this,
                                             [](const std::exception_ptr& error) { DispatchNonFatalException(error); });
    }

    ~Watcher() override {
        TaskState::OnUnobservedFailure().RemoveAll(this);
        std::set_terminate(formerTermination);
    }

private:
    void Inspect(const LogMessage& message) {
        const bool isFatal = std::exchange(isLoggedErrorFatal, true);
        if (message.Type != LogType::Exception && message.Type != LogType::Assert)
            return;
        const bool isTooLate = isFatal ? hasSeenFatal.exchange(true) : hasSeenFatal.load();
        if (isTooLate)
            return;
        if (!isFatal)
            MainThread::Post([message] { ReportNonFatal(message); });
        else if (!MainThread::IsCurrent())
            MainThread::Post([message] { ReportFatal(message); });
        else
            ReportFatal(message);
    }

    [[noreturn]] static void ReportFatal(const LogMessage& message) {
        FlushQueuedReports();
        Native::DispatchFatalException(message.Text, message.StackTrace);
    }

    static void ReportNonFatal(const LogMessage& message) {
        FlushQueuedReports();
        Native::DispatchException(message.Text, message.StackTrace);
    }

    std::atomic<bool> hasSeenFatal = false;
    const std::terminate_handler formerTermination = std::set_terminate(&ReportTermination);
};

} // namespace

void Init() {
    ProcessWide<Watcher>();
}

void DispatchFatalException(const std::exception_ptr& exception) {
    Log::Write({.Text = fmt::format("Dispatch fatal exception ({})", DescribeException(exception)),
                .StackTrace = DescribeStackTrace(exception),
                .Type = LogType::Exception});
}

void DispatchNonFatalException(const std::exception_ptr& exception) {
    isLoggedErrorFatal = false;
    Log::Exception(exception);
    isLoggedErrorFatal = true;
}

} // namespace Quenlo::Orvane::ExceptionHandler
