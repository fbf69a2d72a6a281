#pragma once

#include <functional>

/// The way back to the main thread, which is the one that the process started on.
namespace Quenlo::MainThread {

bool IsCurrent();

/// Queues an action for the start of the next frame. Actions run in the order they were posted.
void Post(std::function<void()> action);

/// Runs what had been posted when the call began.
void RunPosted();

/// Forgets what is posted.
void DropPosted();

} // namespace Quenlo::MainThread
