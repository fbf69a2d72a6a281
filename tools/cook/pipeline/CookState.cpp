/*
 * Reads and writes what one cook leaves for the next: the cooked files, check results and bundle
 * fingerprints. The tables give each field its name in the JSON, for both directions. Losing the
 * state costs time but no content, so Load falls back to an almost empty one instead of failing.
 */
#include "cook/pipeline/CookState.h"

#include "core/bytes/Files.h"
#include "core/json/Json.h"

namespace Quenlo::Cook {

void CookedAsset::Describe(FieldTable<CookedAsset>& table) {
    table.Field("path", &CookedAsset::Path);
    table.Field("document", &CookedAsset::Document);
    table.Field("scene", &CookedAsset::IsScene);
    table.Field("defines", &CookedAsset::Defines);
    table.Field("streamedFile", &CookedAsset::StreamedFile);
}

void CookedFile::Describe(FieldTable<CookedFile>& table) {
    table.Field("inputs", &CookedFile::Inputs);
    table.Field("builders", &CookedFile::Builders);
    table.Field("assets", &CookedFile::Assets);
}

void CheckedAsset::Describe(FieldTable<CheckedAsset>& table) {
    table.Field("document", &CheckedAsset::Document);
    table.Field("links", &CheckedAsset::Links);
    table.Field("uses", &CheckedAsset::Uses);
}

void CookState::Describe(FieldTable<CookState>& table) {
    table.Field("pipeline", &CookState::PipelineVersion);
    table.Field("program", &CookState::ProgramVersion);
    table.Field("files", &CookState::Files);
    table.Field("checked", &CookState::Checked);
    table.Field("bundles", &CookState::Bundles);
    table.Field("streamedFiles", &CookState::StreamedFiles);
}

CookState CookState::Load(const std::filesystem::path& path, const std::string& pipelineVersion) {
    try {
        // A state from another pipeline version is dropped whole, even if it can be read. The
        // fresh one carries the current version, so once saved it is accepted next time.
        if (CookState state = FromJson<CookState>(ReadTextFile(path)); state.PipelineVersion == pipelineVersion)
            return state;
    } catch (const Exception&) {
        // Everything in it can be made again.
    }
    return {.PipelineVersion = pipelineVersion};
}

void CookState::Save(const std::filesystem::path& path) const {
    // Replaced in one step, so a cook that is interrupted does not leave half a state behind.
    WriteFileAtomically(path, ToJson(*this), Durability::Cached);
}

} // namespace Quenlo::Cook
