/*
 * Collects messages under a lock while other threads work, then throws them as one exception. The
 * caller runs its actions through `Catch` and calls `ThrowIfAny` once they are done.
 */
#include "cook/pipeline/Faults.h"

#include "cook/pipeline/SourceTree.h"
#include "core/text/Strings.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Cook {
namespace {

constexpr size_t MostTold = 10;

} // namespace

void Faults::Add(const std::string& file, const std::string& reason) {
    const std::lock_guard lock(mutex);
    const std::string place = SourceTree::Describe(file);
    // `emplace` keeps the first message for a reason, so later files with the same first line add
    // nothing.
    messages.emplace(reason.substr(0, reason.find('\n')), reason.starts_with(place) ? reason : place + ": " + reason);
}

void Faults::Catch(const std::string& file, const std::string& place, const std::function<void()>& action) {
    try {
        action();
    } catch (const std::exception& error) {
        Add(file, place.empty() ? error.what() : fmt::format("{}: {}", place, error.what()));
    }
}

void Faults::ThrowIfAny() const {
    if (messages.empty())
        return;
    std::vector<std::string> lines;
    for (const auto& [reason, message] : messages)
        lines.push_back(message);
    std::ranges::sort(lines);
    // Of 13 messages, the first 10 in sorted order are told, then "and 3 more".
    if (lines.size() > MostTold) {
        lines.resize(MostTold);
        lines.push_back(fmt::format("and {} more", messages.size() - MostTold));
    }
    throw ContentException(Join(lines, "\n"));
}

} // namespace Quenlo::Cook
