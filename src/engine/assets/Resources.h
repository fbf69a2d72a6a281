#pragma once

#include "core/tasks/Task.h"
#include "engine/assets/AssetCast.h"

#include <string>

/// Assets by their content path, such as "Localizations/key", for the few that code itself must name. The bundles that
/// a resource needs stay open until it is unloaded. Main thread only.
namespace Quenlo::Engine::Resources {

/// Null when there is no asset at that path. Throws IOException when the cooked content is missing or damaged.
std::shared_ptr<Object> LoadObject(const std::string& path);
/// Never ends inside this call.
Task<std::shared_ptr<Object>> LoadAsync(std::string path);

/// Null also when the asset is no `T`.
template <class T>
std::shared_ptr<T> Load(const std::string& path) {
    return AssetCast<T>(LoadObject(path));
}

/// The paths of all assets that start like this, sorted.
std::vector<std::string> List(std::string_view start);

/// Undoes every load of that path.
void Unload(const std::string& path);

} // namespace Quenlo::Engine::Resources
