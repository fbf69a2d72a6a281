#include "shell/boot/GameTypes.h"

#include "engine/EngineTypes.h"
#include "shell/boot/ShellTypes.h"

namespace Quenlo::Vantrel {

void RegisterGameTypes() {
    Engine::RegisterEngineTypes();
    RegisterShellTypes();
}

} // namespace Quenlo::Vantrel
