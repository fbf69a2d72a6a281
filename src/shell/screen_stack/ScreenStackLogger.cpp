/*
 * Keeps one logger for the whole process, replaced by each Register and silenced by a null one;
 * without a logger, Write formats nothing.
 */
#include "shell/screen_stack/ScreenStackLogger.h"

#include "core/object/ProcessWide.h"

namespace Quenlo::ScreenStackLogger {

void Register(std::unique_ptr<IScreenStackLogger> logger) {
    ProcessWide<std::unique_ptr<IScreenStackLogger>>() = std::move(logger);
}

void Write(fmt::string_view format, fmt::format_args args) {
    if (const auto& logger = ProcessWide<std::unique_ptr<IScreenStackLogger>>())
        logger->Log(fmt::vformat(format, args));
}

} // namespace Quenlo::ScreenStackLogger
