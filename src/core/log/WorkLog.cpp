/*
 * Times nested scopes with a stack of open notes. A note that ends becomes an entry, and its own
 * time is taken out of all the notes around it.
 */
#include "core/log/WorkLog.h"

#include "core/tasks/MainThread.h"
#include "core/time/ThreadTime.h"

#include <fmt/format.h>

#include <utility>

namespace Quenlo::WorkLog {
namespace {

struct OpenNote {
    std::string What;
    /// Moved on by what is noted inside it.
    double Start = 0;
};

bool isEnabled = false;
std::vector<OpenNote> open;
std::vector<Entry> ended;

} // namespace

void SetEnabled(bool enabled) {
    isEnabled = enabled;
}

std::vector<Entry> Take() {
    return std::exchange(ended, {});
}

// Decided once and remembered, so that switching the log off in mid-scope still leaves each push
// with its pop.
Note::Note(std::string_view kind, std::string_view name) : isKept(isEnabled && MainThread::IsCurrent()) {
    if (isKept)
        open.push_back({name.empty() ? std::string(kind) : fmt::format("{} {}", kind, name), GetThreadMilliseconds()});
}

Note::~Note() {
    if (!isKept)
        return;
    const double now = GetThreadMilliseconds();
    OpenNote note = std::move(open.back());
    open.pop_back();
    const double spent = now - note.Start;
    ended.push_back({std::move(note.What), spent});
    // If an outer note starts at 0 and an inner one runs from 2 to 5, the outer start moves to 3,
    // and ending at 10 it reports 7.
    for (OpenNote& outer : open)
        outer.Start += spent;
}

} // namespace Quenlo::WorkLog
