#pragma once

#include "cook/Builder.h"

namespace Quenlo::Cook {

/// One texture from one SVG.
JsonValue BuildPicture(const JsonValue& description, BuildContext& context);

/// One texture from many SVGs, and a sprite for each below the texture's path.
JsonValue BuildAtlas(const JsonValue& description, BuildContext& context);

} // namespace Quenlo::Cook
