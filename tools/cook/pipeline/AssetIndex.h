#pragma once

#include "cook/pipeline/CookState.h"

#include <set>

namespace Quenlo::Cook {

struct IndexedAsset {
    const CookedAsset& Cooked;
    const std::string& File;
    std::string Bundle;
};

/// Every asset by its path, with the bundle it goes into, and every name that content may use.
class AssetIndex {
public:
    /// Points into the state's files. Throws `ContentException` when two assets have one path.
    explicit AssetIndex(const CookState& state);

    const std::map<std::string, IndexedAsset>& GetAll() const { return assets; }
    /// Their documents, by their paths among the streaming assets.
    const Fingerprints& GetStreamedFiles() const { return streamedFiles; }
    std::set<std::string> ListDocuments() const;

    /// What the tests define is hidden from the game's own assets.
    bool CanName(std::string_view userPath, std::string_view vocabulary, std::string_view name) const;
    bool CanLink(std::string_view userPath, std::string_view path) const;

private:
    using VocabularyAndName = std::pair<std::string_view, std::string_view>;

    void AddNames(const CookedAsset& asset);

    std::map<std::string, IndexedAsset> assets;
    Fingerprints streamedFiles;
    std::set<VocabularyAndName> gameNames;
    std::set<VocabularyAndName> testNames;
};

} // namespace Quenlo::Cook
