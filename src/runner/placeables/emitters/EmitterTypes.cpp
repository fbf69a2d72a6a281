/*
 * Registers the placeables that give off sounds or run timelines. Each controller registered here
 * also makes its view and record types known, through its `View` and `Record` aliases.
 */
#include "runner/placeables/PlaceableControllerFactory.h"
#include "runner/placeables/PlaceableTypes.h"
#include "runner/placeables/emitters/AudioLoopEventAtDistance.h"
#include "runner/placeables/emitters/MovingTimeline.h"
#include "runner/placeables/emitters/SoundEmitters.h"
#include "runner/placeables/emitters/TimelineEmitters.h"

namespace Quenlo::Vantrel::Runner {

void RegisterEmitterTypes() {
    // This view reacts to its own collider and has no controller, so only its types are registered
    // and the factory gives it a plain runner object.
    RegisterTypes<PlaceableSoundTrigger, SoundTriggerData>();
    PlaceableControllerFactory::Register<PlaySoundAtDistanceController>();
    PlaceableControllerFactory::Register<AudioEventAtDistanceController>();
    PlaceableControllerFactory::Register<AudioLoopEventAtDistanceController>();
    PlaceableControllerFactory::Register<AudioScalableController>();
    PlaceableControllerFactory::Register<TimelineAtDistanceController>();
    PlaceableControllerFactory::Register<SimpleTimelineController>();
    PlaceableControllerFactory::Register<MovingTimelineController>();
}

} // namespace Quenlo::Vantrel::Runner
