#include "shell/boot/GameTypes.h"

#include "engine/EngineTypes.h"

namespace Quenlo::Vantrel {

void RegisterGameTypes() {
    Engine::RegisterEngineTypes();
}

} // namespace Quenlo::Vantrel
