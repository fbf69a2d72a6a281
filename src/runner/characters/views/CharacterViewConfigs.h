#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/AssetReference.h"

namespace Quenlo::Engine {
class AnimatorController;
class AnimatorOverrideController;
class SceneObject;
} // namespace Quenlo::Engine

namespace Quenlo::Timeline {
class AnimatorStateDrivenTimelines;
}

namespace Quenlo::Vantrel {
class AnimatorStateDrivenSimpleTimelines;
class FxPlayer;
} // namespace Quenlo::Vantrel

// What the views of characters and vehicles are assembled from. Objects and components here are templates.
namespace Quenlo::Vantrel::Runner {

class CharacterAddOnPlayer;
class CharacterSkin;
class VehicleRig;

/// One way of showing a character: in a run, on the hub, and so on.
class CharacterViewConfig final : public Engine::Asset {
    QN_TYPE(CharacterViewConfig, Asset);

    std::shared_ptr<Engine::AnimatorController> AnimatorController;
    std::shared_ptr<Timeline::AnimatorStateDrivenTimelines> AnimatorStateDrivenTimelines;
    std::shared_ptr<Vantrel::AnimatorStateDrivenSimpleTimelines> AnimatorStateDrivenSimpleTimelines;
    std::shared_ptr<Engine::SceneObject> ViewBaseObject;
    std::shared_ptr<CharacterAddOnPlayer> AddOnPlayer;
    std::shared_ptr<Vantrel::FxPlayer> FxPlayer;
    /// The blob shadow of the low quality tier.
    std::shared_ptr<Engine::SceneObject> LqShadow;

    static void Describe(FieldTable<CharacterViewConfig>& table);
};

/// A vehicle, and what any character needs to ride it.
class VehicleViewConfig final : public Engine::Asset {
    QN_TYPE(VehicleViewConfig, Asset);

    std::shared_ptr<Runner::VehicleRig> VehicleRig;
    std::shared_ptr<Engine::SceneObject> LqShadow;
    std::shared_ptr<Engine::AnimatorController> VehicleAnimatorController;
    std::shared_ptr<Timeline::AnimatorStateDrivenTimelines> VehicleAnimatorStateDrivenTimelines;
    std::shared_ptr<AnimatorStateDrivenSimpleTimelines> VehicleAnimatorStateDrivenSimpleTimelines;
    std::shared_ptr<Engine::AnimatorOverrideController> CharacterSharedAnimatorController;
    std::shared_ptr<Timeline::AnimatorStateDrivenTimelines> CharacterSharedAnimatorStateDrivenTimelines;
    std::shared_ptr<AnimatorStateDrivenSimpleTimelines> CharacterSharedAnimatorStateDrivenSimpleTimelines;
    Engine::AssetReference CharacterSharedAddOnPlayerAssetReference;
    Engine::AssetReference CharacterSharedFxPlayerAssetReference;
    std::shared_ptr<Engine::SceneObject> VehicleViewBaseObject;

    static void Describe(FieldTable<VehicleViewConfig>& table);
};

/// A character's clothes.
class SkinConfig final : public Engine::Asset {
    QN_TYPE(SkinConfig, Asset);

    bool HideEars = false;
    std::shared_ptr<Runner::CharacterSkin> CharacterSkin;

    static void Describe(FieldTable<SkinConfig>& table);
};

} // namespace Quenlo::Vantrel::Runner
