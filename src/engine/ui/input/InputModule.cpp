/*
 * Passes the game's input switch on to the one shared PointerRouter, as a lock.
 */
#include "engine/ui/input/InputModule.h"

#include "engine/ui/input/PointerRouter.h"

namespace Quenlo::Engine {

void InputModule::Activate() {
    PointerRouter::Get().SetLocked(false);
}

void InputModule::Deactivate() {
    PointerRouter::Get().SetLocked(true);
}

} // namespace Quenlo::Engine
