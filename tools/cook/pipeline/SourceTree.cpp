/*
 * Lists the content's files once at construction and answers questions about them by content path.
 * Fingerprints are worked out when first asked for and then kept, so one tree gives the same
 * answer throughout its life. `NoteInput` records them for a result, and `AreUnchanged` compares
 * such a record with the tree of a later cook.
 */
#include "cook/pipeline/SourceTree.h"

#include "core/bytes/Files.h"
#include "core/text/Strings.h"

#include <algorithm>

namespace Quenlo::Cook {
namespace {

constexpr size_t BundleFolderDepth = 2;

// Every step of the path is tested, the file's own name included, so "ui/_draft.lua" and
// "ui/lib/text.lua" are both left out.
bool IsCooked(const std::string& path) {
    const auto isLibrary = [](const std::string& step) {
        return step == "lib" || step == "include" || step.starts_with('_') || step.starts_with('.');
    };
    return (path.ends_with(".lua") || path.ends_with(".glsl")) && std::ranges::none_of(Split(path, "/"), isLibrary);
}

std::optional<std::string> PathBelow(const std::filesystem::path& folder, const std::filesystem::path& path) {
    // Appending an empty name ends the folder with a separator, so that "content2/a.lua" does not
    // count as below "content".
    const std::string start = (folder / "").string();
    if (folder.empty() || !path.string().starts_with(start))
        return std::nullopt;
    return path.string().substr(start.size());
}

} // namespace

SourceTree::SourceTree(const CookSettings& settings) : content(settings.Content), testContent(settings.TestContent) {
    // A missing folder of test content is skipped, but missing content makes the iterator throw.
    for (const std::filesystem::path& root : {content, testContent})
        if (root == content || is_directory(root))
            for (const std::filesystem::directory_entry& entry : std::filesystem::recursive_directory_iterator(root))
                if (entry.is_regular_file())
                    files.push_back(ToContentPath(entry.path()));
    // `ListFiles` searches by halves and relies on this order.
    std::ranges::sort(files);
}

// "levels/forest/trees/oak.lua" gives "levels/forest", and "tests/levels/forest/oak.lua" gives
// "tests/levels/forest". The file name never counts, so "main.lua" has no steps left and gives
// "common".
std::string SourceTree::GetBundleFolder(std::string_view path) {
    std::vector<std::string> steps = Split(path, "/");
    steps.resize(std::min(steps.size() - 1, BundleFolderDepth + (IsForTests(path) ? 1 : 0)));
    return steps.empty() ? "common" : Join(steps, "/");
}

std::string SourceTree::Describe(std::string_view path) {
    return IsForTests(path) ? "tests/content/" + std::string(path.substr(TestPrefix.size()))
                            : "content/" + std::string(path);
}

std::vector<std::string> SourceTree::ListCookedFiles() const {
    std::vector<std::string> cooked;
    std::ranges::copy_if(files, std::back_inserter(cooked), IsCooked);
    return cooked;
}

// In sorted order, all paths with the same start stand together, so the search finds the first and
// the run ends at the first that differs.
std::vector<std::string> SourceTree::ListFiles(const std::string& folder) const {
    const auto first = std::ranges::lower_bound(files, folder);
    return {first,
            std::find_if_not(first, files.end(), [&](const std::string& file) { return file.starts_with(folder); })};
}

// Joining an absolute path to a folder yields the absolute path alone, which is how files outside
// the content are found.
std::filesystem::path SourceTree::Locate(const std::string& path) const {
    return IsForTests(path) ? testContent / path.substr(TestPrefix.size()) : content / path;
}

// A path below neither folder comes back as it is, which also lets content paths pass through.
std::string SourceTree::ToContentPath(const std::filesystem::path& path) const {
    if (const std::optional<std::string> below = PathBelow(testContent, path))
        return std::string(TestPrefix) + *below;
    return PathBelow(content, path).value_or(path.string());
}

void SourceTree::NoteInput(const std::string& path, Fingerprints& inputs) const {
    const std::string contentPath = ToContentPath(path);
    inputs[contentPath] = GetFingerprint(contentPath);
}

bool SourceTree::AreUnchanged(const Fingerprints& inputs) const {
    return std::ranges::all_of(inputs,
                               [this](const auto& input) { return GetFingerprint(input.first) == input.second; });
}

// A path that ends with "/" stands for the names in the folder, not their contents. A missing file
// leaves an empty entry, so it can be an input as well, and counts as changed once it exists. The
// lock is held while hashing, so no file is hashed twice.
std::string SourceTree::GetFingerprint(const std::string& path) const {
    const std::lock_guard lock(knownMutex);
    const auto [entry, isNew] = known.try_emplace(path);
    if (isNew && path.ends_with('/'))
        entry->second = FingerprintOf(Join(ListFiles(path), "\n"));
    else if (isNew && is_regular_file(Locate(path)))
        entry->second = FingerprintOf(ReadFile(Locate(path)));
    return entry->second;
}

} // namespace Quenlo::Cook
