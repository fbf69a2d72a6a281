#pragma once

#include "runner/placeables/PlaceableController.h"

namespace Quenlo::Engine {
class WorldText;
}

namespace Quenlo::Vantrel::Runner {

/// Hangs on the gate of a special path, and shows the level of the time machine that opens it.
class SpecialPathPadLock final : public Placeable {
    QN_TYPE(SpecialPathPadLock, Placeable);

    void SetUnlockLevel(std::string_view level) const;

    static void Describe(FieldTable<SpecialPathPadLock>& table);

private:
    Ref<Engine::WorldText> unlockNumberText;
};

class SpecialPathPadLockController final : public PlaceableController<SpecialPathPadLock> {
    void OnEnter() override;
};

} // namespace Quenlo::Vantrel::Runner
