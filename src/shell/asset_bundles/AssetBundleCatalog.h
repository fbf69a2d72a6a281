#pragma once

#include "core/fields/FieldTable.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Quenlo {

struct AssetLocation {
    std::string Guid;
    /// The id of a bundle in the same catalog.
    int Bundle = 0;

    static void Describe(FieldTable<AssetLocation>& table);
};

struct AssetBundlePath {
    int Id = 0;
    std::string Name;

    static void Describe(FieldTable<AssetBundlePath>& table);
};

/// Says which bundle holds each asset.
struct AssetBundleCatalog {
    std::vector<AssetLocation> Assets;
    std::vector<AssetBundlePath> Bundles;

    /// Throws IOException, naming the file, when it is missing or damaged.
    static AssetBundleCatalog Load(const std::filesystem::path& file);

    /// Throws unless the catalog gives exactly one answer.
    const std::string& GetBundleNameForAsset(const std::string& assetGuid) const;

    static void Describe(FieldTable<AssetBundleCatalog>& table);
};

} // namespace Quenlo
