#pragma once

#include "cook/pipeline/Fingerprint.h"

namespace Quenlo::Cook {

/// The source files of `cook` as they were when it was linked, from a list that the build leaves beside it.
class ProgramSources {
public:
    ProgramSources();

    /// Changes with any file whose path starts with one of these. Throws when one of them fits no file.
    std::string GetVersion(std::span<const std::string_view> pathStarts) const;
    std::string GetVersionOfAll() const { return FingerprintOf(listing); }

private:
    /// One line per file: its fingerprint, two spaces and its path.
    std::string listing;
};

} // namespace Quenlo::Cook
