/*
 * Relays engine log messages and fatal exceptions through one process-wide hub with an event for
 * each. Messages flow only after `Init` has attached the hub to the log; fatal reports do not
 * depend on it.
 */
#include "shell/logs/QnLog.h"

#include "core/object/ProcessWide.h"

namespace Quenlo::QnLog {
namespace {

struct Hub : Trackable {
    ThreadSafeEvent<const LogMessage&> OnMessage;
    ThreadSafeEvent<const std::exception_ptr&> OnFatalException;
    bool Initialized = false;

    // The log's listener refers to this hub, so it has to be removed before the hub is gone.
    ~Hub() override { Log::RemoveListener({this, &Hub::PassOn}); }

    void PassOn(const LogMessage& message) { OnMessage.Raise(message); }
};

} // namespace

void Init() {
    Hub& hub = ProcessWide<Hub>();
    // The flag is set and tested in one step; a second listener would raise every message twice.
    if (!std::exchange(hub.Initialized, true))
        Log::AddListener({&hub, &Hub::PassOn});
}

ThreadSafeEvent<const LogMessage&>& OnLogMessageReceivedThreaded() {
    return ProcessWide<Hub>().OnMessage;
}

void Report::Subscribe(const Ref<IReportSubscriber>& subscriber) {
    ProcessWide<Hub>().OnFatalException.Add({subscriber, &IReportSubscriber::NotifyFatalException});
}

void Report::NotifyFatalException(const std::exception_ptr& exception) {
    ProcessWide<Hub>().OnFatalException.Raise(exception);
}

} // namespace Quenlo::QnLog
