/*
 * Passes the logging hub's fatal exceptions to the exception handler and keeps a locked queue of
 * actions, both in one process-wide object. Each queued action also posts a flush to the main
 * thread; a flush that comes sooner takes the action along, and the posted one then finds the
 * queue without it.
 */
#include "services/orvane/error_reporting/QnLogSubscriber.h"

#include "core/object/ProcessWide.h"
#include "core/tasks/MainThread.h"
#include "services/orvane/error_reporting/ExceptionHandler.h"
#include "shell/logs/QnLog.h"

#include <mutex>

namespace Quenlo::Orvane::QnLogSubscriber {
namespace {

class ReportSubscriber : public Trackable, public IReportSubscriber {
public:
    using Actions = std::vector<std::function<void()>>;

    ReportSubscriber() { QnLog::Report::Subscribe(this); }

    void NotifyFatalException(const std::exception_ptr& exception) override {
        ExceptionHandler::DispatchFatalException(exception);
    }

    void Queue(std::function<void()> action) {
        const std::lock_guard lock(mutex);
        actions.push_back(std::move(action));
    }

    // Empties the queue under the lock but lets the caller run the actions without it, so an
    // action may queue another without a deadlock.
    Actions TakeActions() {
        const std::lock_guard lock(mutex);
        return std::exchange(actions, {});
    }

private:
    std::mutex mutex;
    Actions actions;
};

} // namespace

void Init() {
    ProcessWide<ReportSubscriber>();
}

void QueueReport(std::function<void()> action) {
    ProcessWide<ReportSubscriber>().Queue(std::move(action));
    MainThread::Post(&FlushQueuedReports);
}

void FlushQueuedReports() {
    for (const std::function<void()>& action : ProcessWide<ReportSubscriber>().TakeActions())
        action();
}

} // namespace Quenlo::Orvane::QnLogSubscriber
