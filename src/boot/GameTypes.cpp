/*
 * Registers the types of the engine, the services, the host and the game's own modules by calling
 * one function for each group.
 */
#include "boot/GameTypes.h"

#include "boot/ShellTypes.h"
#include "engine/EngineTypes.h"
#include "host/HostContent.h"
#include "model/config/ModelTypes.h"
#include "runner/RunnerTypes.h"
#include "screens/ScreenTypes.h"
#include "services/orvane/OrvaneTypes.h"
#include "toolkit/animator_timelines/AnimatorTimelineTypes.h"
#include "toolkit/effects/SceneComponentTypes.h"
#include "toolkit/timeline/TimelineLibraryTypes.h"
#include "toolkit/widgets/WidgetTypes.h"

namespace Quenlo::Vantrel {

// The constructor of Game calls this before Launch loads the boot scene, as content can only name
// types that are known by then.
void RegisterGameTypes() {
    Engine::RegisterEngineTypes();
    Orvane::RegisterOrvaneTypes();
    Host::RegisterHostTypes();
    RegisterModelTypes();
    RegisterShellTypes();
    RegisterSceneComponentTypes();
    RegisterAnimatorTimelineTypes();
    Timeline::RegisterTimelineLibraryTypes();
    RegisterWidgetTypes();
    Runner::RegisterRunnerTypes();
    RegisterScreenTypes();
}

} // namespace Quenlo::Vantrel
