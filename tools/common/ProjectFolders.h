#pragma once

#include <filesystem>

namespace Quenlo::Tools {

/// The preset's folder that the running tool or test was built into, such as build/release.
std::filesystem::path BuildFolder();

/// The checkout that it was built from.
std::filesystem::path ProjectFolder();

/// The game's cooked content together with that of tests/content, whose asset paths start with "tests/".
std::filesystem::path TestAssetsFolder();

} // namespace Quenlo::Tools
