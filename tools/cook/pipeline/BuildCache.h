#pragma once

#include "cook/Builder.h"
#include "cook/pipeline/ProgramSources.h"
#include "cook/pipeline/SourceTree.h"
#include "core/fields/FieldTable.h"

#include <atomic>

namespace Quenlo::Cook {

/// The member that names the builder of a description.
inline constexpr std::string_view BuildKey = "$build";

struct BuildResult {
    /// Takes the description's place.
    JsonValue Value;
    /// Further assets, by path.
    std::map<std::string, JsonValue> Assets;
    Fingerprints Inputs;
    Fingerprints Builders;

    static void Describe(FieldTable<BuildResult>& table);
};

/// Runs builders, or finds what they gave before, in this checkout or another. Safe on any thread.
class BuildCache {
public:
    BuildCache(std::filesystem::path folder, const SourceTree& tree, const ProgramSources& program);

    /// The descriptions inside this one are built first, and their results handed to its builder.
    BuildResult Build(const std::string& path, JsonValue description);

    bool AreUnchanged(const Fingerprints& builders) const;
    size_t CountBuilt() const { return builtCount; }
    void RemoveLongUnused() const;

private:
    void BuildInner(JsonValue& value, const std::string& path, BuildResult& outer);
    BuildResult FindOrRun(const Builder& builder, const std::string& path, const JsonValue& description);
    std::optional<BuildResult> Find(const std::filesystem::path& entry) const;

    std::filesystem::path folder;
    const SourceTree& tree;
    Fingerprints builderVersions;
    std::atomic<size_t> builtCount = 0;
};

/// The path for what is built from a description inside another asset: equal for equal descriptions.
std::string MakeUpPath(const std::string& folder, const JsonValue& description);
bool IsMadeUp(std::string_view path);

/// Visits the outermost descriptions in a document, each with the keys and positions that lead to it.
void ForEachDescription(JsonValue& document, const std::function<void(JsonValue&, const std::string& place)>& visit);

} // namespace Quenlo::Cook
