/*
 * Reads the catalog from JSON and answers which bundle holds an asset. The answer takes two steps:
 * the asset's guid leads to a bundle id, and that id leads to the bundle's name. Both steps use
 * the same search, which refuses duplicates instead of picking one.
 */
#include "shell/asset_bundles/AssetBundleCatalog.h"

#include "core/bytes/Files.h"
#include "core/json/Json.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo {
namespace {

// Returns null when nothing matches, so each caller can word its own error. The pointer leads into
// the vector and is valid only while that is unchanged.
template <class Entry, class Key>
const Entry* FindOnly(const std::vector<Entry>& entries, Key Entry::* field, const Key& key) {
    const auto found = std::ranges::find(entries, key, field);
    if (found == entries.end())
        return nullptr;
    // Searches on from just past the first match; a second hit means the answer would depend on
    // the order of entries.
    if (std::ranges::find(found + 1, entries.end(), key, field) != entries.end())
        throw InvalidOperationException(fmt::format("The asset catalog lists {} more than once", key));
    return &*found;
}

} // namespace

void AssetLocation::Describe(FieldTable<AssetLocation>& table) {
    table.Field("Guid", "guid", &AssetLocation::Guid);
    table.Field("Bundle", "bundle", &AssetLocation::Bundle);
}

void AssetBundlePath::Describe(FieldTable<AssetBundlePath>& table) {
    table.Field("Id", "id", &AssetBundlePath::Id);
    table.Field("Name", "name", &AssetBundlePath::Name);
}

void AssetBundleCatalog::Describe(FieldTable<AssetBundleCatalog>& table) {
    table.Field("Assets", "assets", &AssetBundleCatalog::Assets);
    table.Field("Bundles", "bundles", &AssetBundleCatalog::Bundles);
}

AssetBundleCatalog AssetBundleCatalog::Load(const std::filesystem::path& file) {
    try {
        return FromJson<AssetBundleCatalog>(ReadTextFile(file));
    } catch (const JsonException& error) {
        // Only parse errors are reworded here, to add the file's name; an exception from reading
        // the file passes through as it is.
        throw IOException(fmt::format("The asset catalog {} is damaged: {}", file.string(), error.what()));
    }
}

// The returned name belongs to the catalog, so it must not outlive it. An asset with Bundle = 7,
// for example, gives the Name of the entry whose Id is 7.
const std::string& AssetBundleCatalog::GetBundleNameForAsset(const std::string& assetGuid) const {
    if (assetGuid.empty())
        throw ArgumentNullException("assetGuid");
    const AssetLocation* location = FindOnly(Assets, &AssetLocation::Guid, assetGuid);
    if (!location)
        throw ArgumentException("Invalid to find asset with guid: " + assetGuid);
    const AssetBundlePath* bundle = FindOnly(Bundles, &AssetBundlePath::Id, location->Bundle);
    if (!bundle)
        throw ArgumentException("Invalid to find bundle for asset with guid: " + assetGuid);
    return bundle->Name;
}

} // namespace Quenlo
