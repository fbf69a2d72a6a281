/*
 * Registers the engine's types first, then the shell's, then those of the timeline library, in one
 * call.
 */
#include "shell/boot/GameTypes.h"

#include "engine/EngineTypes.h"
#include "shell/boot/ShellTypes.h"
#include "toolkit/timeline/TimelineLibraryTypes.h"

namespace Quenlo::Vantrel {

void RegisterGameTypes() {
    Engine::RegisterEngineTypes();
    RegisterShellTypes();
    Timeline::RegisterTimelineLibraryTypes();
}

} // namespace Quenlo::Vantrel
