/*
 * Packs checked assets into bundle files and keeps two output folders in step, one for the game
 * and one for the tests. WriteBundles groups the assets, fingerprints each bundle and writes the
 * changed ones in parallel. Then it writes the listings: first for the tests, with all bundles,
 * then for the game, with the test bundles taken out. The test folder reaches the game's bundles
 * through links.
 */
#include "cook/pipeline/BundleWriter.h"

#include "common/ParallelFor.h"
#include "cook/pipeline/BuildCache.h"
#include "core/bytes/Files.h"
#include "core/json/Json.h"
#include "core/text/Strings.h"
#include "engine/assets/AssetReference.h"
#include "engine/assets/BundleLayout.h"
#include "engine/assets/BundleManifest.h"
#include "engine/assets/loading/BundleFile.h"

namespace Quenlo::Cook {
namespace {

using namespace Engine;

// Entries and Documents run side by side: the same index means the same asset. A bundle is never
// left empty, because IsForTests judges it by its first entry.
struct Bundle {
    std::vector<BundleEntry> Entries;
    std::vector<std::string> Documents;
    std::set<std::string> DirectDependencies;

    bool IsForTests() const { return SourceTree::IsForTests(Entries.front().Path); }
};

using Bundles = std::map<std::string, Bundle>;

Bundles GroupIntoBundles(const AssetIndex& assets, const CookState& state) {
    Bundles bundles;
    for (const auto& [path, asset] : assets.GetAll()) {
        Bundle& bundle = bundles[asset.Bundle];
        // Throws for an asset without a check result, so CheckAssets must have succeeded on the
        // same state before.
        const std::vector<std::string>& links = state.Checked.at(path).Links;
        bundle.Entries.push_back({.Path = path, .Links = links, .IsScene = asset.Cooked.IsScene});
        bundle.Documents.push_back(asset.Cooked.Document);
        for (const std::string& link : links)
            bundle.DirectDependencies.insert(assets.GetAll().at(link).Bundle);
    }
    return bundles;
}

// Follows dependencies to any depth. `found` also marks where it has been, which ends circles: if
// "a" and "b" need each other, starting from "a" finds both, and FillManifest then takes "a" out.
// Every dependency must itself be in `bundles`, or at() throws.
void AddDependencies(const Bundles& bundles, const std::string& name, std::set<std::string>& found) {
    for (const std::string& dependency : bundles.at(name).DirectDependencies)
        if (found.insert(dependency).second)
            AddDependencies(bundles, dependency, found);
}

void FillManifest(BundleManifest& manifest, const Bundles& bundles) {
    for (const auto& [name, bundle] : bundles) {
        std::set<std::string> dependencies;
        AddDependencies(bundles, name, dependencies);
        dependencies.erase(name);
        BundleManifest::Bundle& listed = manifest.Bundles[name];
        listed.Dependencies = {dependencies.begin(), dependencies.end()};
        // Made-up assets are packed like the others but not listed by path.
        for (const BundleEntry& entry : bundle.Entries)
            if (!IsMadeUp(entry.Path))
                listed.Assets.push_back(entry.Path);
    }
}

JsonValue MakeCatalog(const BundleManifest& manifest) {
    JsonValue::Array assets;
    JsonValue::Array bundles;
    for (const auto& [name, bundle] : manifest.Bundles) {
        // A bundle's id is its position in the array, from 0, and its assets carry the same
        // number.
        const size_t id = bundles.size();
        bundles.emplace_back(JsonValue::Members{{"id", id}, {"name", name}});
        for (const std::string& path : bundle.Assets)
            assets.emplace_back(JsonValue::Members{{"guid", GuidOfPath(path)}, {"bundle", id}});
    }
    return JsonValue::Members{{"assets", std::move(assets)}, {"bundles", std::move(bundles)}};
}

// Leaves a file with the same bytes untouched, so its write time changes only with its content.
void WriteIfDifferent(const std::filesystem::path& path, std::span<const std::byte> bytes) {
    if (!exists(path) || !std::ranges::equal(ReadFile(path), bytes))
        WriteFileAtomically(path, bytes, Durability::Cached);
}

/// Writes the manifest and the catalog, and removes the bundles that they do not list.
void WriteListings(const std::filesystem::path& output, const Bundles& bundles) {
    BundleManifest manifest;
    FillManifest(manifest, bundles);
    const std::filesystem::path manifestPath = BundleLayout::GetBundlePath(output, BundleLayout::Platform);
    const BundleFile::Item item{{.Path = std::string(BundleManifest::Path)}, ToContent(manifest).Encode()};
    WriteIfDifferent(manifestPath, BundleFile::Pack({item}));
    WriteIfDifferent(BundleLayout::GetCatalogPath(output), AsBytes(MakeCatalog(manifest).ToString()));
    // Bundles lie beside the manifest, which must be spared as it is no bundle itself. In the test
    // folder this also removes links to game bundles that are gone; removing a link leaves its
    // target alone.
    for (const std::filesystem::path& file : std::filesystem::directory_iterator(manifestPath.parent_path()))
        if (file != manifestPath && !bundles.contains(file.stem()))
            std::filesystem::remove(file);
}

void WriteBundle(const std::filesystem::path& path, const Bundle& bundle, const DocumentStore& documents) {
    std::vector<BundleFile::Item> items;
    for (size_t index = 0; index < bundle.Entries.size(); ++index)
        items.push_back({bundle.Entries[index], documents.GetEncoded(bundle.Documents[index])});
    WriteFileAtomically(path, BundleFile::Pack(items), Durability::Cached);
}

void LinkGameBundles(const CookSettings& settings, const Bundles& gameBundles) {
    for (const auto& [name, bundle] : gameBundles) {
        const std::filesystem::path link = BundleLayout::GetBundlePath(settings.TestOutput, name);
        // A link holds only a name, so it stays right when the bundle behind it is rewritten. Its
        // target is relative to the link's own folder, because that is where the system resolves
        // it from.
        if (!is_symlink(link))
            create_symlink(BundleLayout::GetBundlePath(settings.Output, name).lexically_relative(link.parent_path()),
                           link);
    }
}

} // namespace

size_t WriteBundles(const CookSettings& settings, const AssetIndex& assets, const DocumentStore& documents,
                    const CookState& before, CookState& state) {
    Bundles bundles = GroupIntoBundles(assets, state);
    std::vector<std::pair<std::filesystem::path, const Bundle*>> stale;
    for (const auto& [name, bundle] : bundles) {
        const std::filesystem::path path =
            BundleLayout::GetBundlePath(bundle.IsForTests() ? settings.TestOutput : settings.Output, name);
        // Covers paths, links and scene flags through the entries, and content through the
        // document fingerprints. emplace would keep a value already there, so `state.Bundles` has
        // to start without these names.
        const auto& written =
            *state.Bundles.emplace(name, FingerprintOf(ToJson(bundle.Entries) + Join(bundle.Documents, ""))).first;
        // The file is looked for as well, so a deleted bundle is written again even when its
        // fingerprint is the same.
        if (const auto old = before.Bundles.find(name); old == before.Bundles.end() || *old != written || !exists(path))
            stale.emplace_back(path, &bundle);
    }
    Tools::ParallelFor(stale.size(),
                       [&](size_t index) { WriteBundle(stale[index].first, *stale[index].second, documents); });

    WriteListings(settings.TestOutput, bundles);
    // Only now, because `stale` points into this map until the parallel writing is done, and the
    // test listings needed every bundle.
    std::erase_if(bundles, [](const auto& entry) { return entry.second.IsForTests(); });
    WriteListings(settings.Output, bundles);
    LinkGameBundles(settings, bundles);
    return stale.size();
}

} // namespace Quenlo::Cook
