#pragma once

#include "core/fields/MethodCall.h"
#include "engine/scene/Component.h"

namespace Quenlo::Timeline {

/// Lets an `EnableComponentTrack` drive anything that has a method taking a bool.
class BooleanUpdateComponent final : public Engine::Component {
    QN_TYPE(BooleanUpdateComponent, Engine::Component);

    /// Each gets the status in place of the argument that content gave it.
    std::vector<MethodCall> OnChange;

    void UpdateStatus(bool isEnabled) const;

    static void Describe(FieldTable<BooleanUpdateComponent>& table);
};

} // namespace Quenlo::Timeline
