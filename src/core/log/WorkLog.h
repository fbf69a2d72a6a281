#pragma once

#include <string>
#include <string_view>
#include <vector>

/// What the main thread spends its processor time on, for whoever looks into long frames. Off, it costs nothing.
namespace Quenlo::WorkLog {

struct Entry {
    std::string What;
    /// Without what was noted inside it.
    double Milliseconds = 0;
};

void SetEnabled(bool enabled);
/// What has ended since the last call, in that order.
std::vector<Entry> Take();

/// Stands for a piece of work, from here to the end of the scope.
class Note {
public:
    explicit Note(std::string_view kind, std::string_view name = {});
    Note(const Note&) = delete;
    Note& operator=(const Note&) = delete;
    ~Note();

private:
    bool isKept;
};

} // namespace Quenlo::WorkLog
