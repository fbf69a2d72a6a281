#pragma once

#include "core/errors/Exceptions.h"

namespace Quenlo {

/// Content has left out something that the code cannot do without.
struct MissingReferenceException : Exception {
    using Exception::Exception;
};

} // namespace Quenlo
