#include "engine/EngineTypes.h"

#include "engine/scene/SceneObject.h"

namespace Quenlo::Engine {

void RegisterEngineTypes() {
    RegisterTypes<SceneObject>();
}

} // namespace Quenlo::Engine
