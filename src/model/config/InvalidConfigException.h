#pragma once

#include "core/errors/Exceptions.h"

namespace Quenlo::Vantrel {

/// A configured value cannot be understood, or breaks a rule that the game relies on.
struct InvalidConfigException : Exception {
    using Exception::Exception;
};

/// Throws with the reason unless the rule holds.
inline void RequireOfConfig(bool holds, const std::string& reason) {
    if (!holds)
        throw InvalidConfigException(reason);
}

} // namespace Quenlo::Vantrel
