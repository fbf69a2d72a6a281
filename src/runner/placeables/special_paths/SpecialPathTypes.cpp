/*
 * Registers the views and controllers of the special paths in a single call. Views that need no
 * controller of their own here go in as bare types, and the rest go to the factory through their
 * controllers. Abstract bases, such as SpecialPathTriggerController and PickableController, stay
 * out: only what derives from them can be created.
 */
#include "runner/placeables/PlaceableControllerFactory.h"
#include "runner/placeables/PlaceableTypes.h"
#include "runner/placeables/special_paths/SpecialPathPadLock.h"
#include "runner/placeables/special_paths/SpecialPathTriggers.h"
#include "runner/placeables/special_paths/pirates/CannonBalls.h"
#include "runner/placeables/special_paths/pirates/CannonFish.h"
#include "runner/placeables/special_paths/pirates/GorvoShip.h"
#include "runner/placeables/special_paths/pirates/PiratesIntro.h"
#include "runner/placeables/special_paths/pirates/Storm.h"
#include "runner/placeables/special_paths/prehistoric/BonePickable.h"
#include "runner/placeables/special_paths/prehistoric/PrehistoricIntro.h"
#include "runner/placeables/special_paths/prehistoric/PrehistoricOutro.h"
#include "runner/placeables/special_paths/volcano/VolcanoIntro.h"
#include "runner/world/projectiles/ProjectileView.h"

namespace Quenlo::Vantrel::Runner {

void RegisterSpecialPathTypes() {
    // The plain gate and the pirates' gate are registered without a controller, so they hide their
    // objects and raise no run event. The ancient gate has its controller in the next line.
    RegisterTypes<PlaceableSpecialPathTrigger, PlaceableSpecialPathPiratesTrigger, ProjectileView>();
    PlaceableControllerFactory::Register<SpecialPathAncientTriggerController>();
    PlaceableControllerFactory::Register<SpecialPathPadLockController>();
    PlaceableControllerFactory::Register<SpecialPathVolcanoIntroController>();

    PlaceableControllerFactory::Register<SpecialPathPrehistoricIntroController>();
    PlaceableControllerFactory::Register<SpecialPathPrehistoricOutroController>();
    PlaceableControllerFactory::Register<BonePickableController>();

    // These two are registered as types alone, apart from the controllers of the same path that
    // follow.
    RegisterTypes<PlaceableGorvoShipIntro, SpecialPathPiratesStormView>();
    PlaceableControllerFactory::Register<SpecialPathPiratesIntroController>();
    PlaceableControllerFactory::Register<SpecialPathPiratesSeaController>();
    PlaceableControllerFactory::Register<GorvoShipController>();
    PlaceableControllerFactory::Register<GorvoShipProjectileController>();
    PlaceableControllerFactory::Register<CanonBallProjectilePickableController>();
    PlaceableControllerFactory::Register<CannonFishController>();
    PlaceableControllerFactory::Register<CannonFishProjectileController>();
}

} // namespace Quenlo::Vantrel::Runner
