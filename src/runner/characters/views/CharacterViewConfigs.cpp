/*
 * Maps the keys of the config assets to the members of the three config classes, so that views,
 * vehicles and skins can be put together from data. Each key is the member's name with a small
 * first letter, but it is a separate string: renaming LqShadow in C++ leaves data written with
 * "lqShadow" valid, while changing the string does not.
 */
#include "runner/characters/views/CharacterViewConfigs.h"

#include "engine/animation/AnimatorOverrideController.h"
#include "engine/scene/SceneObject.h"
#include "runner/characters/views/add_ons/CharacterAddOn.h"
#include "runner/characters/views/parts/CharacterParts.h"
#include "runner/characters/views/parts/VehicleRig.h"
#include "toolkit/animator_timelines/AnimatorStateDrivenSimpleTimelines.h"
#include "toolkit/animator_timelines/AnimatorStateDrivenTimelines.h"
#include "toolkit/effects/FxComponent.h"

namespace Quenlo::Vantrel::Runner {

void CharacterViewConfig::Describe(FieldTable<CharacterViewConfig>& table) {
    table.Field("animatorController", &CharacterViewConfig::AnimatorController);
    table.Field("animatorStateDrivenTimelines", &CharacterViewConfig::AnimatorStateDrivenTimelines);
    table.Field("animatorStateDrivenSimpleTimelines", &CharacterViewConfig::AnimatorStateDrivenSimpleTimelines);
    // The only field in these tables marked as required; a character view may go without the
    // others, such as timelines or a shadow.
    table.Field("viewBaseObject", &CharacterViewConfig::ViewBaseObject).Required();
    table.Field("addOnPlayer", &CharacterViewConfig::AddOnPlayer);
    table.Field("fxPlayer", &CharacterViewConfig::FxPlayer);
    table.Field("lqShadow", &CharacterViewConfig::LqShadow);
}

void VehicleViewConfig::Describe(FieldTable<VehicleViewConfig>& table) {
    table.Field("vehicleRig", &VehicleViewConfig::VehicleRig);
    table.Field("lqShadow", &VehicleViewConfig::LqShadow);
    table.Field("vehicleAnimatorController", &VehicleViewConfig::VehicleAnimatorController);
    table.Field("vehicleAnimatorStateDrivenTimelines", &VehicleViewConfig::VehicleAnimatorStateDrivenTimelines);
    table.Field("vehicleAnimatorStateDrivenSimpleTimelines",
                &VehicleViewConfig::VehicleAnimatorStateDrivenSimpleTimelines);
    // From here on the entries concern mostly the rider rather than the vehicle. This controller
    // is an override controller, unlike the vehicle's own.
    table.Field("characterSharedAnimatorController", &VehicleViewConfig::CharacterSharedAnimatorController);
    table.Field("characterSharedAnimatorStateDrivenTimelines",
                &VehicleViewConfig::CharacterSharedAnimatorStateDrivenTimelines);
    table.Field("characterSharedAnimatorStateDrivenSimpleTimelines",
                &VehicleViewConfig::CharacterSharedAnimatorStateDrivenSimpleTimelines);
    // This and the effects player below are held as asset references, not as objects, so reading
    // the config gives only something to load from.
    table.Field("characterSharedAddOnPlayerAssetReference",
                &VehicleViewConfig::CharacterSharedAddOnPlayerAssetReference);
    table.Field("characterSharedFxPlayerAssetReference", &VehicleViewConfig::CharacterSharedFxPlayerAssetReference);
    table.Field("vehicleViewBaseObject", &VehicleViewConfig::VehicleViewBaseObject);
}

void SkinConfig::Describe(FieldTable<SkinConfig>& table) {
    table.Field("hideEars", &SkinConfig::HideEars);
    table.Field("characterSkin", &SkinConfig::CharacterSkin);
}

} // namespace Quenlo::Vantrel::Runner
