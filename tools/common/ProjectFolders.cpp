/*
 * Finds the folders from where the running program lies; the text file's content is trimmed, as a
 * line end would become part of the path.
 */
#include "common/ProjectFolders.h"

#include "core/bytes/Files.h"
#include "core/text/Strings.h"

namespace Quenlo::Tools {

std::filesystem::path BuildFolder() {
    return ProgramFolder().parent_path();
}

std::filesystem::path ProjectFolder() {
    return Trim(ReadTextFile(BuildFolder() / "project-folder.txt"));
}

std::filesystem::path TestAssetsFolder() {
    return BuildFolder() / "test-assets";
}

} // namespace Quenlo::Tools
