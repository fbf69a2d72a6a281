/*
 * Registers the CDN configurations, the purchase packs and their groups, and the pop-ups in one
 * call.
 */
#include "services/orvane/OrvaneTypes.h"

#include "services/orvane/cdn/CdnConfigurations.h"
#include "services/orvane/pop_ups/PopUp.h"
#include "services/orvane/purchases/IapPacksGroup.h"

namespace Quenlo::Orvane {

void RegisterOrvaneTypes() {
    RegisterTypes<CdnConfigurations, IapPack, IapPacksGroup, PopUp>();
}

} // namespace Quenlo::Orvane
