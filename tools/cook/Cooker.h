#pragma once

#include "cook/CookSettings.h"

namespace Quenlo::Cook {

/// How much one cook had to do.
struct CookReport {
    size_t FilesRun = 0;
    /// Descriptions whose result was not in the cache.
    size_t Built = 0;
    size_t AssetsChecked = 0;
    size_t BundlesWritten = 0;
};

/// Brings the output up to date with the content. Throws `ContentException`, and then leaves the output as it was.
/// Checking loads the assets, so it needs the main thread, a `Runtime` and `RegisterCookTypes`.
CookReport CookContent(const CookSettings& settings);

} // namespace Quenlo::Cook
