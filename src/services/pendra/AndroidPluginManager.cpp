/*
 * Routes plugin calls to the Android activity or to service objects that it hands out.
 * `ActivityCall` checks the connection before it calls. `CallAnActivityRef` first looks the
 * service object up in a `ProcessWide` map, and on a miss fetches it through `ActivityCall` and
 * keeps it there.
 */
#include "services/pendra/AndroidPluginManager.h"

#include "core/errors/Exceptions.h"
#include "core/object/ProcessWide.h"
#include "engine/application/NativeBridge.h"

#include <fmt/format.h>

#include <map>

namespace Quenlo::Pendra::AndroidPluginManager {
namespace {

using namespace Engine;

struct ServiceObjects {
    std::map<std::string, NativeObject, std::less<>> ByGetter;
};

void NotNull(bool isPresent, std::string_view name) {
    if (!isPresent)
        throw ArgumentNullException(fmt::format("Argument '{}' must not be null", name));
}

NativeObject GetServiceObject(std::string_view getter) {
    auto& objects = ProcessWide<ServiceObjects>().ByGetter;
    if (const auto known = objects.find(getter); known != objects.end())
        return known->second;
    const NativeValue object = ActivityCall(getter);
    // Must stand before `emplace`, or the null would be found as a known object from then on.
    NotNull(!object.IsNull(), "obj");
    return objects.emplace(getter, object.AsObject()).first->second;
}

} // namespace

NativeValue ActivityCall(std::string_view method, NativeArguments arguments) {
    NotNull(NativeBridge::IsConnected(), "ActivityObject");
    return NativeBridge::Call(NativeObject::Activity(), method, std::move(arguments));
}

NativeValue CallAnActivityRef(std::string_view getter, std::string_view method, NativeArguments arguments) {
    return NativeBridge::Call(GetServiceObject(getter), method, std::move(arguments));
}

} // namespace Quenlo::Pendra::AndroidPluginManager
