#pragma once

#include "engine/scene/SceneObject.h"

namespace Quenlo::Engine {

/// Moves the object and everything below it, active or not, to that layer.
inline void SetLayerThroughout(SceneObject& object, int layer) {
    object.Layer = layer;
    for (const auto& child : object.GetChildren())
        SetLayerThroughout(*child, layer);
}

} // namespace Quenlo::Engine
