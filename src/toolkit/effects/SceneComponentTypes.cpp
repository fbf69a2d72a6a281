/*
 * Registers the component types of these headers in one call, so that the caller needs to include
 * none of them. To register a further type through this call, add its header above and its name to
 * one of the lists.
 */
#include "toolkit/effects/SceneComponentTypes.h"

#include "toolkit/effects/AudioComponents.h"
#include "toolkit/effects/ColliderComponents.h"
#include "toolkit/effects/EffectHelpers.h"
#include "toolkit/effects/FxComponent.h"
#include "toolkit/effects/PausingComponents.h"
#include "toolkit/effects/QualityAssetSelector.h"
#include "toolkit/effects/ShadowCameraComponent.h"

namespace Quenlo::Vantrel {

void RegisterSceneComponentTypes() {
    // FxComponent itself is absent: its constructor is protected, and CharacterFxComponent is the
    // concrete type derived from it.
    RegisterTypes<FxPlayer, CharacterFxComponent>();
    RegisterTypes<LineRendererExtensionComponent, CollectAnimationComponent, UpdaterComponent>();
    RegisterTypes<ParticleSystemPausingComponent, TimelinePausingComponent, TrailRendererPausingComponent>();
    RegisterTypes<ShadowCameraComponent, QualityAssetSelector>();
    RegisterTypes<CollisionReactionsComponent, CollisionEventsComponent, EntryPointCollider>();
    RegisterTypes<MusicStateComponent, AudioListenerOperator>();
}

} // namespace Quenlo::Vantrel
