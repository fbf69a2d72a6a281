/*
 * Weighs documents by their number of values and keeps one process-wide tally of the weight that
 * the current frame has taken on.
 */
#include "engine/assets/loading/LoadingAllowance.h"

#include "core/object/ProcessWide.h"
#include "engine/scene/Time.h"

namespace Quenlo::Engine::LoadingAllowance {
namespace {

constexpr size_t EffortPerFrame = 10'000;
/// Copying this many bytes takes about as long as reading one value.
constexpr size_t BytesPerEffort = 512;

struct Spending {
    int64_t Frame = -1;
    size_t Effort = 0;
};

} // namespace

size_t EffortOf(const JsonValue& document) {
    size_t effort = 1;
    // A value costs 1 and its bytes extra: 5120 bytes cost 1 + 10 = 11.
    if (document.IsBytes())
        effort += document.AsBytes().size() / BytesPerEffort;
    else if (document.IsArray())
        for (const JsonValue& item : document.AsArray())
            effort += EffortOf(item);
    else if (document.IsObject())
        for (const auto& member : document.AsObject())
            effort += EffortOf(member.second);
    return effort;
}

bool TrySpend(size_t effort) {
    Spending& spending = ProcessWide<Spending>();
    // A frame's first request skips the limit, so a document heavier than 10,000 can still get
    // through. After 9000, a request for 2000 is refused and leaves the tally unchanged.
    if (spending.Frame != Time::GetFrameCount())
        spending = {.Frame = Time::GetFrameCount()};
    else if (spending.Effort + effort > EffortPerFrame)
        return false;
    spending.Effort += effort;
    return true;
}

} // namespace Quenlo::Engine::LoadingAllowance
