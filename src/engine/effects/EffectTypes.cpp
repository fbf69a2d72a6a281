/*
 * Registers the particle system, line renderer and trail renderer types in one call.
 */
#include "engine/effects/EffectTypes.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Ribbons.h"

namespace Quenlo::Engine {

void RegisterEffectTypes() {
    RegisterTypes<ParticleSystem, LineRenderer, TrailRenderer>();
}

} // namespace Quenlo::Engine
