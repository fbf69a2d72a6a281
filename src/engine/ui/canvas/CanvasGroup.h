#pragma once

#include "engine/scene/Component.h"

namespace Quenlo::Engine {

/// Fades, locks or makes untouchable everything at and below its object. Groups within groups combine.
class CanvasGroup final : public Component {
    QN_TYPE(CanvasGroup, Component);

    float Alpha = 1;
    bool Interactable = true;
    bool BlocksRaycasts = true;

    static void Describe(FieldTable<CanvasGroup>& table);
};

} // namespace Quenlo::Engine
