/*
 * Replaces descriptions with what their builders make of them, and keeps each result in a file so
 * that a builder runs only when something it depends on has changed. Build works from the inside
 * out: inner descriptions are built and replaced by their values, then FindOrRun looks for the
 * outer result or runs the builder. Assets, inputs and builder versions are passed up to the
 * outermost result, so that its caller sees everything it rests on.
 */
#include "cook/pipeline/BuildCache.h"

#include "core/bytes/Files.h"
#include "core/fields/AtPlace.h"
#include "core/json/Json.h"
#include "core/text/Strings.h"

#include <algorithm>
#include <chrono>

namespace Quenlo::Cook {
namespace {

constexpr std::chrono::days LongUnused{14};
constexpr std::string_view MadeUpMark = "/~";
constexpr size_t MadeUpDigits = 16;

const Builder& GetBuilder(const std::string& name) {
    const std::span<const Builder> builders = GetBuilders();
    const auto found = std::ranges::find(builders, name, &Builder::Name);
    if (found == builders.end())
        throw JsonException(fmt::format("there is no builder \"{}\"", name));
    return *found;
}

class RecordingContext final : public BuildContext {
public:
    BuildResult Result;

    RecordingContext(const std::string& path, const SourceTree& tree) : path(path), tree(tree) {}

    const std::string& GetPath() const override { return path; }

    std::filesystem::path UseFile(const std::string& file) override {
        // Find compares these inputs later, so a builder must reach its files through here or a
        // change in them goes unnoticed.
        tree.NoteInput(file, Result.Inputs);
        return tree.Locate(file);
    }

    // With the path "ui/icons" and the name "star", the asset is kept at "ui/icons/star" and the
    // builder gets "@ui/icons/star" to refer to it. A second asset of the same name replaces the
    // first.
    std::string AddAsset(const std::string& name, JsonValue document) override {
        Result.Assets[path + "/" + name] = std::move(document);
        return "@" + path + "/" + name;
    }

private:
    const std::string& path;
    const SourceTree& tree;
};

using DescriptionVisitor = std::function<void(JsonValue&, const std::string&)>;

// Stops at a description without looking inside, since Build sees to the inner ones. In an array,
// the step is the item's name or else its position from 1: the second item of "parts" is
// "parts.2", or "parts.lid" if its name is "lid".
void VisitDescriptions(JsonValue& value, std::vector<std::string>& steps, const DescriptionVisitor& visit) {
    const auto enter = [&](JsonValue& inner, std::string step) {
        steps.push_back(std::move(step));
        VisitDescriptions(inner, steps, visit);
        steps.pop_back();
    };
    if (value.Find(BuildKey)) {
        visit(value, Join(steps, "."));
    } else if (value.IsObject()) {
        for (auto& [key, member] : value.AsObject())
            enter(member, key);
    } else if (value.IsArray()) {
        size_t position = 0;
        for (JsonValue& item : value.AsArray()) {
            ++position;
            enter(item, item["name"].IsText() ? item["name"].AsText() : std::to_string(position));
        }
    }
}

} // namespace

void BuildResult::Describe(FieldTable<BuildResult>& table) {
    table.Field("value", &BuildResult::Value);
    table.Field("assets", &BuildResult::Assets);
    table.Field("inputs", &BuildResult::Inputs);
    table.Field("builders", &BuildResult::Builders);
}

// The versions are worked out once and only read afterwards, so threads can share them without a
// lock.
BuildCache::BuildCache(std::filesystem::path folder, const SourceTree& tree, const ProgramSources& program)
    : folder(std::move(folder)), tree(tree) {
    for (const Builder& builder : GetBuilders())
        builderVersions.emplace(builder.Name, program.GetVersion(builder.Sources));
}

BuildResult BuildCache::Build(const std::string& path, JsonValue description) {
    const Builder& builder = GetBuilder(description[BuildKey].AsText());
    // Must go before the search below, which would otherwise find this very description as the
    // outermost one and build it without end.
    description.Remove(BuildKey);
    BuildResult inner;
    ForEachDescription(description, [&](JsonValue& value, const std::string& place) {
        AtPlace(place, [&] { BuildInner(value, path, inner); });
    });
    // The inner values are in place by now, so a change in one of them changes the key of this
    // result too. What the inner builds added is merged only afterwards, and so stays out of this
    // builder's cache entry.
    BuildResult result = FindOrRun(builder, path, description);
    result.Assets.merge(inner.Assets);
    result.Inputs.merge(inner.Inputs);
    result.Builders.merge(inner.Builders);
    return result;
}

void BuildCache::BuildInner(JsonValue& value, const std::string& path, BuildResult& outer) {
    // Named after the folder alone, so that it is found in the cache whatever else changes in the outer description.
    BuildResult result = Build(MakeUpPath(SourceTree::GetBundleFolder(path), value), value);
    value = std::move(result.Value);
    outer.Assets.merge(result.Assets);
    outer.Inputs.merge(result.Inputs);
    outer.Builders.merge(result.Builders);
}

BuildResult BuildCache::FindOrRun(const Builder& builder, const std::string& path, const JsonValue& description) {
    const std::string name(builder.Name);
    const std::string& version = builderVersions.at(name);
    // The path is part of the key because added assets are named after it. The inputs cannot be,
    // as they are known only once the builder has run; they are stored in the entry and compared
    // when it is found.
    const std::filesystem::path entry =
        folder / FingerprintOf(fmt::format("{} {} {} {}", name, version, path, FingerprintOf(description.Encode())));
    if (std::optional<BuildResult> cached = Find(entry))
        return std::move(*cached);

    RecordingContext context(path, tree);
    context.Result.Value = builder.Build(description, context);
    context.Result.Builders.emplace(name, version);
    ++builtCount;
    WriteFileAtomically(entry, ToContent(context.Result).Encode(), Durability::Cached);
    return std::move(context.Result);
}

std::optional<BuildResult> BuildCache::Find(const std::filesystem::path& entry) const {
    std::error_code missing;
    // Setting the time does two jobs: it fails when there is no entry, and it keeps a used entry
    // from RemoveLongUnused.
    last_write_time(entry, std::filesystem::file_time_type::clock::now(), missing);
    if (missing)
        return std::nullopt;
    try {
        BuildResult result = FromContent<BuildResult>(JsonValue::Decode(ReadFile(entry)));
        return tree.AreUnchanged(result.Inputs) ? std::optional(std::move(result)) : std::nullopt;
    } catch (const Exception&) {
        // Cut off by a power failure, or just removed by another cook.
        return std::nullopt;
    }
}

bool BuildCache::AreUnchanged(const Fingerprints& builders) const {
    // Both sides are sorted by name, and a pair matches only if name and version are equal. A
    // builder that no longer exists therefore counts as changed.
    return std::ranges::includes(builderVersions, builders);
}

void BuildCache::RemoveLongUnused() const {
    const auto oldest = std::filesystem::file_time_type::clock::now() - LongUnused;
    std::error_code goneAlready;
    for (const std::filesystem::path& entry : std::filesystem::directory_iterator(folder))
        if (last_write_time(entry, goneAlready) < oldest)
            std::filesystem::remove(entry, goneAlready);
}

std::string MakeUpPath(const std::string& folder, const JsonValue& description) {
    return fmt::format("{}{}{}", folder, MadeUpMark, FingerprintOf(description.Encode()).substr(0, MadeUpDigits));
}

// Also true of assets that a builder adds below a made-up path, since the mark stays inside
// theirs.
bool IsMadeUp(std::string_view path) {
    return Contains(path, MadeUpMark);
}

void ForEachDescription(JsonValue& document, const DescriptionVisitor& visit) {
    std::vector<std::string> steps;
    VisitDescriptions(document, steps, visit);
}

} // namespace Quenlo::Cook
