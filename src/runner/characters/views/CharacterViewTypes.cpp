/*
 * Registers the classes that character and vehicle views are built from, in one call that takes
 * them group by group: rig parts with their pool, config assets, add-ons, views on foot with the
 * contact shadow, and vehicle views.
 */
#include "runner/characters/views/CharacterViewTypes.h"

#include "runner/characters/views/CharacterRunnerWorldView.h"
#include "runner/characters/views/CharacterViewConfigs.h"
#include "runner/characters/views/ContactShadowComponent.h"
#include "runner/characters/views/VehicleViews.h"
#include "runner/characters/views/add_ons/TemporalPowerAddOn.h"
#include "runner/characters/views/parts/CharacterPoolComponent.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/characters/views/parts/VehicleRig.h"

namespace Quenlo::Vantrel::Runner {

// A new view, part or add-on class has to join one of these lists to be registered here; deriving
// from a listed class does not do it, as GorvoRunnerWorldView shows.
void RegisterCharacterViewTypes() {
    RegisterTypes<CharacterRig, CharacterArmatureComponent, CharacterHead, CharacterSkin, SkinnableMeshComponent,
                  EyeControllerComponent, CharacterPoolComponent, VehicleRig, VehicleArmatureComponent>();
    RegisterTypes<CharacterViewConfig, VehicleViewConfig, SkinConfig>();
    RegisterTypes<CharacterAddOnPlayer, CharacterAddOn, GemsAddOn, TemporalPowerAddOn>();
    RegisterTypes<CharacterRunnerWorldView, GorvoRunnerWorldView, ContactShadowComponent>();
    RegisterTypes<PirateBoatWorldView, PrehistoricMotorbikeWorldView, GorvoMotorbikeWorldView,
                  VehicleProjectileRelay>();
}

} // namespace Quenlo::Vantrel::Runner
