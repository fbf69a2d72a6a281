#pragma once

#include <string>
#include <string_view>

namespace Quenlo::Engine {

/// Makes any text safe as one value of a query: every byte but letters, digits and "-._~" is percent-encoded.
std::string EscapeForUrl(std::string_view text);

} // namespace Quenlo::Engine
