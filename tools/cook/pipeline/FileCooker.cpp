/*
 * Turns content files into stored documents, and reuses what the last cook left for files whose
 * inputs and builders are unchanged. Each other file gets a draft, which runs its script and notes
 * every description in the resulting documents as a gap. The drafts then pool their gaps as jobs,
 * so that a description they share is built once, and afterwards each draft fills its gaps from
 * the results and stores its documents. These steps must keep their order, since drafts hold
 * pointers into their own documents and later into the jobs.
 */
#include "cook/pipeline/FileCooker.h"

#include "common/ParallelFor.h"
#include "cook/pipeline/ContentScript.h"
#include "cook/pipeline/Faults.h"
#include "cook/pipeline/Progress.h"
#include "core/json/Json.h"
#include "engine/assets/Template.h"

#include <deque>

namespace Quenlo::Cook {
namespace {

constexpr std::string_view GroupKey = "$assets";
constexpr std::string_view DefinesKey = "$defines";
constexpr std::string_view FileKey = "$file";

// False too when the document names no type or one that `FindType` does not know.
bool IsOfType(const JsonValue& document, const TypeInfo& type) {
    const TypeInfo* named = document[TypeKey].IsText() ? FindType(document[TypeKey].AsText()) : nullptr;
    return named && named->IsKindOf(type);
}

/// A description, built once however often it occurs.
struct Job {
    // Moved into the builder by `RunJobs`, so it is good for one build only.
    JsonValue Description;
    /// Its first occurrence, for messages.
    std::string File;
    std::string Place;
    BuildResult Result;
};

using JobsByPath = std::map<std::string, Job>;

/// One content file on its way to assets.
class FileDraft {
public:
    const std::string File;

    explicit FileDraft(std::string file) : File(std::move(file)) {}

    // The asset's path is the file's without its extension: "shaders/lit.glsl" gives
    // "shaders/lit". A shader has no script to run, so it becomes a description for the "shader"
    // builder and takes the same way as the others from there.
    void Run(const SourceTree& tree) {
        const std::string path = File.substr(0, File.rfind('.'));
        if (File.ends_with(".glsl"))
            AddDocument(path, JsonValue::Members{{std::string(BuildKey), "shader"}, {"file", File}});
        else
            AddDocument(path, RunContentScript(tree, File, cooked.Inputs));
        FindDescriptions();
    }

    // Call it for one draft at a time, as the map has no lock. The first draft to bring a path
    // gives the job its file and place. Every gap's value is moved from here, even when the job
    // exists already, and stays unusable until `Fill` replaces it.
    void AddJobs(JobsByPath& jobs) {
        for (const Gap& gap : gaps)
            jobs.try_emplace(gap.Path, Job{std::move(*gap.Value), File, gap.Place});
    }

    // Gaps come first, because a document's fingerprint must cover the built values. Drafts may do
    // this in parallel, since they only read the jobs. A document that is null yields no asset.
    // Call it once, as it gives away what was cooked.
    CookedFile Finish(const JobsByPath& jobs, const DocumentStore& store) {
        for (const Gap& gap : gaps)
            Fill(gap, jobs.at(gap.Path).Result);
        for (const auto& [path, document] : documents)
            if (!document.IsNull())
                Store(path, document, store);
        for (const auto& [path, document] : builtDocuments)
            Store(path, *document, store);
        return std::move(cooked);
    }

private:
    /// Where a builder's result goes.
    struct Gap {
        // Points into `documents`, so no document may be removed or replaced between
        // `FindDescriptions` and `Fill`.
        JsonValue* Value;
        std::string Path;
        std::string Place;
    };

    // Splits groups into their members at any depth: a group at "ui/icons" with members "a" and
    // "b" gives "ui/icons/a" and "ui/icons/b", and nothing is kept for "ui/icons" itself. An empty
    // array passes as a group without members, while one with elements is refused, as there would
    // be no names for the paths.
    void AddDocument(const std::string& path, JsonValue document) {
        JsonValue* group = document.Find(GroupKey);
        if (!group)
            documents.emplace(path, std::move(document));
        else if (group->IsObject())
            for (auto& [name, member] : group->AsObject())
                AddDocument(path + "/" + name, std::move(member));
        else if (!group->AsArray().empty())
            throw JsonException("the assets of a group need names");
    }

    // A document that is a description as a whole keeps its own path. One nested in a document
    // gets a path made from the bundle folder and the description, so that equal ones within a
    // bundle folder meet in one job.
    void FindDescriptions() {
        for (auto& [path, document] : documents)
            ForEachDescription(document, [&](JsonValue& value, const std::string& place) {
                if (&value == &document)
                    gaps.push_back({&value, path, path});
                else
                    gaps.push_back({&value, MakeUpPath(SourceTree::GetBundleFolder(File), value), path + ": " + place});
            });
    }

    // A nested description that gave an asset becomes a document of its own, and "@" with its path
    // is left in its place. Any other result is copied into the gap. The builder's inputs and
    // builders join those of this file, so that a change to them makes the next cook run the file
    // again.
    void Fill(const Gap& gap, const BuildResult& result) {
        if (IsMadeUp(gap.Path) && IsOfType(result.Value, TypeOf<Engine::Asset>())) {
            builtDocuments.emplace(gap.Path, &result.Value);
            *gap.Value = "@" + gap.Path;
        } else {
            *gap.Value = result.Value;
        }
        for (const auto& [path, document] : result.Assets)
            builtDocuments.emplace(path, &document);
        cooked.Inputs.insert(result.Inputs.begin(), result.Inputs.end());
        cooked.Builders.insert(result.Builders.begin(), result.Builders.end());
    }

    void Store(const std::string& path, const JsonValue& document, const DocumentStore& store) {
        cooked.Assets.push_back({.Path = path,
                                 .Document = store.Put(document),
                                 .IsScene = document[TypeKey] == TypeOf<Engine::SceneAsset>().Name,
                                 .Defines = FromContent<Names>(document[DefinesKey]),
                                 .StreamedFile = FromContent<std::string>(document[FileKey])});
    }

    CookedFile cooked;
    std::map<std::string, JsonValue> documents;
    // Points into the results of the jobs, which must outlive the draft's `Finish`. A path that
    // several gaps share is held, and so stored, once per file.
    std::map<std::string, const JsonValue*> builtDocuments;
    std::vector<Gap> gaps;
};

// The queue gives the map's entries an index for `ParallelFor`. Each index touches a job of its
// own, so the results need no lock, and the map must not change meanwhile. A failed build is told
// at the description's first occurrence.
void RunJobs(JobsByPath& jobs, BuildCache& cache, Faults& faults) {
    std::vector<JobsByPath::value_type*> queue;
    for (JobsByPath::value_type& job : jobs)
        queue.push_back(&job);
    Progress progress(queue.size());
    Tools::ParallelFor(queue.size(), [&](size_t index) {
        const std::string& path = queue[index]->first;
        Job& job = queue[index]->second;
        faults.Catch(job.File, job.Place, [&] { job.Result = cache.Build(path, std::move(job.Description)); });
        progress.Advance();
    });
}

} // namespace

size_t CookFiles(const SourceTree& tree, BuildCache& cache, const DocumentStore& documents, const CookState& before,
                 CookState& state) {
    std::deque<FileDraft> drafts;
    for (const std::string& file : tree.ListCookedFiles()) {
        const auto old = before.Files.find(file);
        const bool isUpToDate = old != before.Files.end() && tree.AreUnchanged(old->second.Inputs) &&
                                cache.AreUnchanged(old->second.Builders);
        // Every file gets its entry here, on one thread. The parallel step at the end then only
        // assigns to existing entries and never changes the map's structure.
        state.Files[file] = isUpToDate ? old->second : CookedFile();
        if (!isUpToDate)
            drafts.emplace_back(file);
    }

    Faults faults;
    // Runs a step for all drafts before it throws, so that several faults are told together, and
    // no later step sees a draft that failed.
    const auto forEachDraft = [&](const std::function<void(FileDraft&)>& step) {
        Tools::ParallelFor(drafts.size(),
                           [&](size_t index) { faults.Catch(drafts[index].File, {}, [&] { step(drafts[index]); }); });
        faults.ThrowIfAny();
    };
    forEachDraft([&](FileDraft& draft) { draft.Run(tree); });

    JobsByPath jobs;
    for (FileDraft& draft : drafts)
        draft.AddJobs(jobs);
    RunJobs(jobs, cache, faults);
    faults.ThrowIfAny();

    forEachDraft([&](FileDraft& draft) { state.Files.at(draft.File) = draft.Finish(jobs, documents); });
    return drafts.size();
}

} // namespace Quenlo::Cook
