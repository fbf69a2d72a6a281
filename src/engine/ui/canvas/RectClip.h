#pragma once

#include "engine/ui/UiComponent.h"

namespace Quenlo::Engine {

/// Cuts the graphics at and below its object to its rectangle, for drawing and for touches. The cut is upright on the
/// canvas. A canvas below it that sorts by itself is not cut.
class RectClip final : public UiComponent {
    QN_TYPE(RectClip, UiComponent);
};

} // namespace Quenlo::Engine
