/*
 * Finds out which store the build belongs to by asking the activity for a name and looking it up
 * in a table. The result is kept for the whole process.
 */
#include "services/pendra/Publishing.h"

#include "core/errors/Exceptions.h"
#include "core/object/ProcessWide.h"
#include "services/pendra/AndroidPluginManager.h"

#include <fmt/format.h>

namespace Quenlo::Pendra::Publishing {
namespace {

// Only groups listed here can come back from the native side. The match is exact: "ghuawei" gives
// `Huawei`, but "huawei" throws.
constexpr std::pair<std::string_view, StoreGroup> NativeNames[] = {
    {"googleplay", StoreGroup::GooglePlay},     {"amazon", StoreGroup::Amazon},   {"bemobi", StoreGroup::Bemobi},
    {"chinageneral", StoreGroup::ChinaAndroid}, {"flexion", StoreGroup::Flexion}, {"ghuawei", StoreGroup::Huawei},
    {"gameloft", StoreGroup::Gameloft},
};

struct State {
    std::optional<StoreGroup> CachedGroup;
};

StoreGroup AskGroup() {
    const std::string answer = AndroidPluginManager::ActivityCall("getStoreGroup").AsText();
    for (const auto& [name, group] : NativeNames)
        if (name == answer)
            return group;
    throw InvalidOperationException(fmt::format("Unknown store group \"{}\"", answer));
}

} // namespace

StoreGroup GetGroup() {
    std::optional<StoreGroup>& group = ProcessWide<State>().CachedGroup;
    // The assignment happens only after `AskGroup` returns, so a throw leaves the cache empty.
    if (!group)
        group = AskGroup();
    return *group;
}

bool IsSubscriptionBasedGroup() {
    const StoreGroup group = GetGroup();
    return group == StoreGroup::Bemobi || group == StoreGroup::Gameloft || group == StoreGroup::AppleArcade;
}

} // namespace Quenlo::Pendra::Publishing
