#pragma once

#include "core/errors/Exceptions.h"

#include <filesystem>

namespace Quenlo::Cook {

/// The folders of one cook.
struct CookSettings {
    std::filesystem::path Content;
    /// May be absent. Its assets' paths start with "tests/"; they may link to the game's, but not the other way round.
    std::filesystem::path TestContent;

    std::filesystem::path Output;
    /// Gets the tests' bundles and links to the game's.
    std::filesystem::path TestOutput;
    /// What the last cook did, so that the next does only what changed.
    std::filesystem::path Work;
    /// The results of builders. Any number of cooks may share it, also at the same time.
    std::filesystem::path Cache;

    /// For the checkout and the preset that this program was built from.
    static CookSettings ForThisBuild();
};

/// The content is wrong. The message has one paragraph per fault, each starting with its file.
struct ContentException : Exception {
    using Exception::Exception;
};

} // namespace Quenlo::Cook
