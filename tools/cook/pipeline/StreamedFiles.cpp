/*
 * Brings the streamed files on disk in line with the asset index. Files that only the previous
 * state knew are removed, then those that are new, changed or absent are written from their stored
 * documents. The previous state must therefore describe what the last cook wrote.
 */
#include "cook/pipeline/StreamedFiles.h"

#include "cook/pipeline/SourceTree.h"
#include "core/bytes/Bytes.h"
#include "core/bytes/Files.h"

namespace Quenlo::Cook {
namespace {

// Test files go only to the test output, while the game's own go to both, so removing and writing
// must each cover every place.
std::vector<std::filesystem::path> ListPlaces(const CookSettings& settings, const std::string& file) {
    if (SourceTree::IsForTests(file))
        return {settings.TestOutput / file};
    return {settings.Output / file, settings.TestOutput / file};
}

void WriteContents(const std::filesystem::path& place, const JsonValue& contents) {
    WriteFileAtomically(place, contents.IsText() ? AsBytes(contents.AsText()) : std::span(contents.AsBytes()),
                        Durability::Cached);
}

} // namespace

void WriteStreamedFiles(const CookSettings& settings, const AssetIndex& assets, const DocumentStore& documents,
                        const CookState& before, CookState& state) {
    state.StreamedFiles = assets.GetStreamedFiles();
    for (const auto& [file, document] : before.StreamedFiles)
        if (!state.StreamedFiles.contains(file))
            for (const std::filesystem::path& place : ListPlaces(settings, file))
                std::filesystem::remove(place);

    for (const auto& [file, document] : state.StreamedFiles) {
        const auto old = before.StreamedFiles.find(file);
        const bool isUnchanged = old != before.StreamedFiles.end() && old->second == document;
        // An unchanged document is still written where its file is absent, for example after an
        // output folder was emptied.
        for (const std::filesystem::path& place : ListPlaces(settings, file))
            if (!isUnchanged || !exists(place))
                WriteContents(place, JsonValue::Decode(documents.GetEncoded(document))["bytes"]);
    }
}

} // namespace Quenlo::Cook
