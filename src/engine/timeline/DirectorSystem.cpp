#include "engine/timeline/DirectorSystem.h"

#include "engine/scene/Runtime.h"
#include "engine/scene/Time.h"
#include "engine/timeline/Director.h"

namespace Quenlo::Engine {

DirectorSystem::DirectorSystem() {
    OnPhase(FramePhase::Directors).Add(this, &DirectorSystem::Update);
}

void DirectorSystem::Update() {
    Playing.ForEach([](Director& director) {
        if (director.Clock == TimelineClock::Scaled)
            director.Advance(Time::GetDeltaTime());
        else if (director.Clock == TimelineClock::Unscaled)
            director.Advance(Time::GetUnscaledDeltaTime());
    });
    // A director that a handler started after its turn would otherwise leave its objects unposed for a drawn frame.
    Playing.ForEach([](Director& director) {
        if (director.hasUnshownSeek && director.Clock != TimelineClock::Manual)
            director.Evaluate();
    });
}

} // namespace Quenlo::Engine
