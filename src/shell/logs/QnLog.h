#pragma once

#include "core/events/ThreadSafeEvent.h"
#include "core/log/Log.h"

#include <exception>

namespace Quenlo {

/// Hears of exceptions that were caught but that the game must not survive.
class IReportSubscriber {
public:
    virtual ~IReportSubscriber() = default;

    virtual void NotifyFatalException(const std::exception_ptr& exception) = 0;
};

/// The logging hub of the libraries: it passes on every message of the engine's log, and carries fatal reports.
/// After `Init`, everything here may be used on any thread.
namespace QnLog {

/// Starts listening to the engine's log. A second call does nothing.
void Init();

/// Raised on the thread that wrote the message.
ThreadSafeEvent<const LogMessage&>& OnLogMessageReceivedThreaded();

namespace Report {

/// A subscriber that is added twice is told twice.
void Subscribe(const Ref<IReportSubscriber>& subscriber);
/// Tells the subscribers in their order, on this thread.
void NotifyFatalException(const std::exception_ptr& exception);

} // namespace Report
} // namespace QnLog
} // namespace Quenlo
