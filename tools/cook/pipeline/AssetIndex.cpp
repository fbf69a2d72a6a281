/*
 * Gathers the assets of all cooked files into one index by path, and the names they define into
 * two sets, one for the game and one for the tests. The constructor does all the filling, and
 * throws the faults of every file together. After that the index is only read.
 */
#include "cook/pipeline/AssetIndex.h"

#include "cook/pipeline/BuildCache.h"
#include "cook/pipeline/Faults.h"
#include "core/text/Strings.h"
#include "engine/assets/AssetReference.h"

#include <fmt/format.h>

namespace Quenlo::Cook {
namespace {

constexpr std::string_view AssetVocabulary = CustomValue<Engine::AssetReference>::Vocabulary;

// A scene gets a bundle named after its own path, as "intro" gives "intro-scene". Other assets are
// grouped by the folder of their file.
std::string ChooseBundle(const CookedAsset& asset, const std::string& file) {
    return Replace(asset.IsScene ? asset.Path + "/scene" : SourceTree::GetBundleFolder(file), "/", "-");
}

} // namespace

AssetIndex::AssetIndex(const CookState& state) {
    Faults faults;
    for (const auto& [file, cooked] : state.Files)
        for (const CookedAsset& asset : cooked.Assets) {
            // Done before streamed assets are set aside, because the names that they define count
            // too.
            AddNames(asset);
            if (!asset.StreamedFile.empty()) {
                if (!streamedFiles.emplace(asset.StreamedFile, asset.Document).second)
                    faults.Add(file, fmt::format("{}: the file {} is made twice", asset.Path, asset.StreamedFile));
                continue;
            }
            const auto [entry, isNew] =
                assets.emplace(asset.Path, IndexedAsset{asset, file, ChooseBundle(asset, file)});
            // On a clash the first asset stays, and `entry` points to it. Made-up paths may meet:
            // equal descriptions in one folder give the same path, and one copy is enough.
            if (!isNew && !IsMadeUp(asset.Path))
                faults.Add(file, fmt::format("{}: {} makes an asset at the same path", asset.Path,
                                             SourceTree::Describe(entry->second.File)));
        }
    faults.ThrowIfAny();
}

void AssetIndex::AddNames(const CookedAsset& asset) {
    std::set<VocabularyAndName>& names = SourceTree::IsForTests(asset.Path) ? testNames : gameNames;
    // A streamed asset is not in `assets`, so its path must not pass for one that can be linked
    // to.
    if (asset.StreamedFile.empty())
        names.emplace(AssetVocabulary, asset.Path);
    for (const auto& [vocabulary, defined] : asset.Defines)
        for (const std::string& name : defined)
            names.emplace(vocabulary, name);
}

std::set<std::string> AssetIndex::ListDocuments() const {
    std::set<std::string> documents;
    for (const auto& [path, asset] : assets)
        documents.insert(asset.Cooked.Document);
    for (const auto& [file, document] : streamedFiles)
        documents.insert(document);
    return documents;
}

bool AssetIndex::CanName(std::string_view userPath, std::string_view vocabulary, std::string_view name) const {
    const VocabularyAndName wanted(vocabulary, name);
    // It works one way only: assets of the tests may use the game's names as well as their own.
    return gameNames.contains(wanted) || (SourceTree::IsForTests(userPath) && testNames.contains(wanted));
}

bool AssetIndex::CanLink(std::string_view userPath, std::string_view path) const {
    return CanName(userPath, AssetVocabulary, path);
}

} // namespace Quenlo::Cook
