/*
 * Logs configuration faults as warnings, once per subject, where a document's subject is the text
 * of its fault and a list's is its type and address.
 */
#include "services/orvane/backend/BackendConfigEvents.h"

#include "core/log/Log.h"
#include "core/object/ProcessWide.h"

#include <algorithm>
#include <set>

namespace Quenlo::Orvane {
namespace {

constexpr size_t LongestWarning = 300;

struct Told {
    std::set<std::string> Subjects;
};

/// The text may quote the document, which must not steer the terminal.
void WarnOnce(const std::string& subject, std::string text) {
    if (!ProcessWide<Told>().Subjects.insert(subject).second)
        return;
    text.resize(std::min(text.size(), LongestWarning));
    std::ranges::replace_if(text, [](char letter) { return letter < ' ' || letter > '~'; }, '?');
    Log::Warning("{}", text);
}

} // namespace

void WarnOfDocumentFault(const std::string& fault) {
    WarnOnce(fault, "Cannot use all of the configuration document: " + fault);
}

void WarnOfListFault(const std::string& type, const std::string& url, const std::string& fault) {
    WarnOnce(type + url, fmt::format("Cannot use the list {}: {} ({})", type, fault, url));
}

} // namespace Quenlo::Orvane
