#pragma once

#include "runner/placeables/PlaceableController.h"

namespace Quenlo::Vantrel::Runner {

/// Hides the members of a group when it leaves, and hands them to its parent.
class PlaceableGroupBehaviourController final : public PlaceableController<PlaceableGroupBehaviour> {
public:
    void OnExit() override;
};

} // namespace Quenlo::Vantrel::Runner
