#pragma once

#include <functional>

namespace Quenlo {

/// Adds a step to the orderly teardown at exit. Steps run newest first. Main thread only.
void AtShutdown(std::function<void()> step);

/// Runs and forgets every teardown step, including those that the steps add.
void RunShutdownSteps();

/// The one `T` of the process, made at first use and destroyed at shutdown, before whatever was made earlier.
/// This is where every static keeps its state. The first use must be on the main thread.
template <class T>
T& ProcessWide() {
    static T* instance = nullptr;
    if (!instance) [[unlikely]] {
        instance = new T();
        AtShutdown([] {
            delete instance;
            instance = nullptr;
        });
    }
    return *instance;
}

} // namespace Quenlo
