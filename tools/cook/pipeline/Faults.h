#pragma once

#include <functional>
#include <map>
#include <mutex>
#include <string>

namespace Quenlo::Cook {

/// Gathers what is wrong with the content, so that one cook tells of several faults. Safe on any thread.
class Faults {
public:
    /// A reason that many files share, such as a fault in a library, is told once.
    void Add(const std::string& file, const std::string& reason);
    /// Adds what the action throws, after `place` unless that is empty.
    void Catch(const std::string& file, const std::string& place, const std::function<void()>& action);

    /// Throws `ContentException` when there are any.
    void ThrowIfAny() const;

private:
    std::mutex mutex;
    /// By the first line of the reason, since the calls that led to it differ from file to file.
    std::map<std::string, std::string> messages;
};

} // namespace Quenlo::Cook
