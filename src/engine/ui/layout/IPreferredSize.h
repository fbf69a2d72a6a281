#pragma once

#include "engine/ui/RectTransform.h"

namespace Quenlo::Engine {

/// A component that knows how much room its content needs. A height is for the rectangle's present width.
class IPreferredSize {
public:
    virtual ~IPreferredSize() = default;

    virtual float GetPreferredLength(RectAxis axis) = 0;
};

} // namespace Quenlo::Engine
