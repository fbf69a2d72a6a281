#pragma once

#include "cook/pipeline/Fingerprint.h"
#include "core/fields/FieldTable.h"

#include <filesystem>

namespace Quenlo::Cook {

/// Names by vocabulary, such as "text key".
using Names = std::map<std::string, std::vector<std::string>>;

struct CookedAsset {
    std::string Path;
    /// Its fingerprint in the `DocumentStore`.
    std::string Document;
    bool IsScene = false;
    /// What other assets may name because this one exists.
    Names Defines;
    /// When set it is no asset of a bundle, but a file at this path among the streaming assets.
    std::string StreamedFile;

    bool operator==(const CookedAsset&) const = default;
    static void Describe(FieldTable<CookedAsset>& table);
};

/// What one content file gave, which holds until one of its inputs or builders changes.
struct CookedFile {
    Fingerprints Inputs;
    Fingerprints Builders;
    std::vector<CookedAsset> Assets;

    bool operator==(const CookedFile&) const = default;
    static void Describe(FieldTable<CookedFile>& table);
};

/// What loading an asset showed.
struct CheckedAsset {
    std::string Document;
    std::vector<std::string> Links;
    Names Uses;

    bool operator==(const CheckedAsset&) const = default;
    static void Describe(FieldTable<CheckedAsset>& table);
};

/// All that a successful cook leaves for the next.
struct CookState {
    std::string PipelineVersion;
    /// Any change to the code may be a change to a field table.
    std::string ProgramVersion;
    std::map<std::string, CookedFile> Files;
    std::map<std::string, CheckedAsset> Checked;
    Fingerprints Bundles;
    Fingerprints StreamedFiles;

    /// A blank state when the file is missing, damaged or from another version.
    static CookState Load(const std::filesystem::path& path, const std::string& pipelineVersion);
    void Save(const std::filesystem::path& path) const;

    bool operator==(const CookState&) const = default;
    static void Describe(FieldTable<CookState>& table);
};

} // namespace Quenlo::Cook
