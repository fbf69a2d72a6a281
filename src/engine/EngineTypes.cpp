/*
 * Gathers the registration of the engine's types in one call. Scene objects are registered
 * directly and the rest through one function per module, so the list of a module's types stays
 * with that module and this function names only the modules.
 */
#include "engine/EngineTypes.h"

#include "engine/animation/AnimationTypes.h"
#include "engine/assets/AssetTypes.h"
#include "engine/audio/SoundComponents.h"
#include "engine/camera_rig/CameraRigBrain.h"
#include "engine/effects/EffectTypes.h"
#include "engine/physics/PhysicsTypes.h"
#include "engine/render/RenderTypes.h"
#include "engine/scene/SceneObject.h"
#include "engine/timeline/TimelineTypes.h"
#include "engine/ui/UiTypes.h"
#include "engine/video/VideoPlayer.h"

namespace Quenlo::Engine {

void RegisterEngineTypes() {
    RegisterTypes<SceneObject>();
    RegisterAssetTypes();
    RegisterRenderTypes();
    RegisterEffectTypes();
    RegisterCameraRigTypes();
    RegisterPhysicsTypes();
    RegisterAnimationTypes();
    RegisterUiTypes();
    RegisterAudioTypes();
    RegisterTimelineTypes();
    RegisterVideoTypes();
}

} // namespace Quenlo::Engine
