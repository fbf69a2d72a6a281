#pragma once

#include "engine/scene/Component.h"

#include <optional>

namespace Quenlo::Engine {

/// Tells the layout group above its object, or a size fitter on it, how to treat the object.
class LayoutElement final : public Component {
    QN_TYPE(LayoutElement, Component);

    /// The group leaves the object where it is and gives it no room.
    bool IgnoreLayout = false;
    /// These take the place of what the object's content asks for.
    std::optional<float> PreferredWidth;
    std::optional<float> PreferredHeight;
    /// Its share of the room left over in a row or column that sizes its children.
    float Flexibility = 0;

    static void Describe(FieldTable<LayoutElement>& table);
};

} // namespace Quenlo::Engine
