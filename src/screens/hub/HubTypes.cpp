/*
 * Registers eight of the hub's types through RegisterTypes, so that a caller needs just this one
 * function; a further hub type would be added to one of its lists.
 */
#include "screens/hub/HubTypes.h"

#include "screens/hub/EraWorldSelectorComponent.h"
#include "screens/hub/MainStateStories.h"
#include "screens/hub/MainStateUiView.h"
#include "screens/hub/MainStateWorldView.h"
#include "screens/hub/NewsImageComponent.h"
#include "screens/hub/PortalConfig.h"

namespace Quenlo::Vantrel {

void RegisterHubTypes() {
    RegisterTypes<MainStateUiView, MainStateWorldView, MainStateSpawnPoint, EraWorldSelectorComponent, PortalConfig>();
    RegisterTypes<MainStateStoriesConfig, MainStateTableStory, NewsImageComponent>();
}

} // namespace Quenlo::Vantrel
