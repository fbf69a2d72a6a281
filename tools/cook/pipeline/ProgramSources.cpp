/*
 * Derives a version from the lines of a source listing, which is read once at construction. Since
 * each line holds a file's fingerprint, hashing the chosen lines covers the contents of those
 * files.
 */
#include "cook/pipeline/ProgramSources.h"

#include "common/ProjectFolders.h"
#include "core/bytes/Files.h"
#include "core/errors/Exceptions.h"
#include "core/text/Strings.h"

#include <fmt/format.h>

namespace Quenlo::Cook {

ProgramSources::ProgramSources() : listing(ReadTextFile(Tools::BuildFolder() / "cook-sources.txt")) {}

std::string ProgramSources::GetVersion(std::span<const std::string_view> pathStarts) const {
    const std::vector<std::string> lines = Split(listing, "\n");
    std::string chosen;
    for (const std::string_view start : pathStarts) {
        // The two spaces tie the match to the start of a path: "cook/" does not fit a line for
        // "tools/cook/Main.cpp".
        const std::string separatorAndStart = fmt::format("  {}", start);
        const size_t sizeBefore = chosen.size();
        for (const std::string& line : lines)
            if (Contains(line, separatorAndStart))
                chosen += line;
        if (chosen.size() == sizeBefore)
            throw ArgumentException(fmt::format("No source file's path starts with \"{}\"", start));
    }
    return FingerprintOf(chosen);
}

} // namespace Quenlo::Cook
