/*
 * Runs the steps of a cook in order: files, asset checks, bundles, streamed files. Each step gets
 * the state of the last cook to compare with and the new state, which is saved at the end. The
 * index of assets is made from the new state, so it has to wait until `CookFiles` is done.
 */
#include "cook/Cooker.h"

#include "cook/pipeline/AssetChecker.h"
#include "cook/pipeline/BundleWriter.h"
#include "cook/pipeline/FileCooker.h"
#include "cook/pipeline/StreamedFiles.h"

namespace Quenlo::Cook {
namespace {

/// When these change, nothing that an earlier cook left can be trusted.
const std::vector<std::string_view> PipelineSources{"tools/common/",
                                                    "tools/cook/pipeline/",
                                                    "src/model/config/settings/GameLayers",
                                                    "src/model/config/settings/TrackMeasures",
                                                    "src/model/config/remote/GameConfigurations",
                                                    "src/engine/assets/loading/Bundle"};

} // namespace

CookReport CookContent(const CookSettings& settings) {
    const ProgramSources program;
    const std::filesystem::path statePath = settings.Work / "state";
    const CookState before = CookState::Load(statePath, program.GetVersion(PipelineSources));
    // Takes over the pipeline's version from the loaded state, so that the comparisons below find
    // only other differences.
    CookState state{.PipelineVersion = before.PipelineVersion, .ProgramVersion = program.GetVersionOfAll()};

    const SourceTree tree(settings);
    const DocumentStore documents(settings.Work / "documents");
    BuildCache cache(settings.Cache, tree, program);
    CookReport report;

    report.FilesRun = CookFiles(tree, cache, documents, before, state);
    report.Built = cache.CountBuilt();
    const AssetIndex assets(state);
    report.AssetsChecked = CheckAssets(assets, documents, before, state);
    // Were this cook interrupted among the bundles, the old state would vouch for bundles that it has replaced.
    if (state.Files != before.Files)
        std::filesystem::remove(statePath);
    report.BundlesWritten = WriteBundles(settings, assets, documents, before, state);
    WriteStreamedFiles(settings, assets, documents, before, state);

    // Saved only after all output is written, so that an exception on the way cannot leave a state
    // that describes unwritten bundles. Documents are removed last, as the state saved before may
    // still need them.
    if (state != before) {
        state.Save(statePath);
        documents.RemoveAllBut(assets.ListDocuments());
    }
    if (report.Built > 0)
        cache.RemoveLongUnused();
    return report;
}

} // namespace Quenlo::Cook
