#pragma once

#include "model/config/levels/AssetId.h"

namespace Quenlo::Vantrel {

/// The id of a placement that only marks where a continue goes on. No template has it.
inline constexpr AssetId RevivePointId{-1134112507};

} // namespace Quenlo::Vantrel
