#pragma once

#include <functional>

/// Connects the logging hub's fatal reports to the exception handler, and holds the work that must be done before the
/// native side takes a report.
namespace Quenlo::Orvane::QnLogSubscriber {

/// A second call does nothing.
void Init();

/// The action runs on the main thread, in the next frame or before the next report if that comes first.
/// Safe on any thread after `Init`.
void QueueReport(std::function<void()> action);

/// Runs, in order, the actions that were queued when the call began.
void FlushQueuedReports();

} // namespace Quenlo::Orvane::QnLogSubscriber
