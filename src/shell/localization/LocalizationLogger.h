#pragma once

#include "core/events/Delegate.h"
#include "core/object/ProcessWide.h"

#include <string_view>

/// What localization has to say. It is silent unless a listener is installed, which the shipped game never does.
namespace Quenlo::LocalizationLogger {

enum class Level { Verbose, Debug, Warning };

/// Takes the level, a tag and the text.
using Listener = Callback<Level, std::string_view, std::string_view>;

inline Listener& GetListener() {
    return ProcessWide<Listener>();
}

inline void Log(Level level, std::string_view tag, std::string_view text) {
    GetListener()(level, tag, text);
}

} // namespace Quenlo::LocalizationLogger
