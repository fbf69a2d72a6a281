#pragma once

#include "cook/CookSettings.h"
#include "cook/pipeline/Fingerprint.h"

#include <mutex>

namespace Quenlo::Cook {

/// The content's files, by paths such as "shaders/lit.glsl" that are the same in every checkout. Those of the tests
/// start with "tests/", and an absolute path stands for itself. Safe on any thread.
class SourceTree {
public:
    explicit SourceTree(const CookSettings& settings);

    static bool IsForTests(std::string_view path) { return path.starts_with(TestPrefix); }
    /// The folder whose files share a bundle with this one: the top two levels, below "tests/" if it is there.
    static std::string GetBundleFolder(std::string_view path);
    /// As a developer would open it from the project's folder.
    static std::string Describe(std::string_view path);

    /// The Lua files and shaders that may yield assets: all but those in a folder "lib" or "include", and those whose
    /// name or folder starts with "_". Sorted, as is the next.
    std::vector<std::string> ListCookedFiles() const;
    /// The files at any depth in a folder, whose path ends with "/".
    std::vector<std::string> ListFiles(const std::string& folder) const;

    std::filesystem::path Locate(const std::string& path) const;

    /// Adds a file, or the names in a folder, to `inputs`. Call it before reading, so that an edit is never missed.
    void NoteInput(const std::string& path, Fingerprints& inputs) const;
    bool AreUnchanged(const Fingerprints& inputs) const;

private:
    static constexpr std::string_view TestPrefix = "tests/";

    std::string GetFingerprint(const std::string& path) const;
    std::string ToContentPath(const std::filesystem::path& path) const;

    std::filesystem::path content;
    std::filesystem::path testContent;
    std::vector<std::string> files;
    mutable std::mutex knownMutex;
    mutable Fingerprints known;
};

} // namespace Quenlo::Cook
