#pragma once

#include <functional>

/// The way back to the main thread, which is the one that the process started on.
namespace Quenlo::MainThread {

bool IsCurrent();

/// Queues an action for the start of the next frame. Actions run in the order they were posted.
void Post(std::function<void()> action);

/// Runs an action on the main thread and waits for it, passing its exception on. On the main thread it runs inline.
/// Throws `OperationCanceledException` when the process shuts down first.
void PostAndWait(const std::function<void()>& action);

/// Runs what had been posted when the call began.
void RunPosted();

/// Forgets what is posted, and releases the threads that wait for it.
void DropPosted();

} // namespace Quenlo::MainThread
