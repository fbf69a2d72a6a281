#pragma once

#include "runner/characters/controller/ICharacterRunnerActionsDelegate.h"
#include "runner/characters/views/BaseCharacterWorldView.h"

namespace Quenlo::Vantrel::Runner {

class VehicleRig;

/// A character riding a vehicle in a run: two rigs, which the factory puts into the two containers.
class VehicleRunnerWorldView : public BaseCharacterWorldView, public ICharacterRunnerActionsDelegate {
    QN_TYPE(VehicleRunnerWorldView, BaseCharacterWorldView);

    /// For the vehicle's rig, its timelines and the shadow.
    Ref<Engine::SceneObject> VehicleAssetsContainer;
    /// For the rider's rig and the sound emitter.
    Ref<Engine::SceneObject> CharacterAssetsContainer;
    Ref<Runner::VehicleRig> VehicleRig;

    void PlayFx(std::string_view id) override { BaseCharacterWorldView::PlayFx(id); }

    static void Describe(FieldTable<VehicleRunnerWorldView>& table) {
        table.Field("vehicleAssetsContainer", &VehicleRunnerWorldView::VehicleAssetsContainer).Required();
        table.Field("characterAssetsContainer", &VehicleRunnerWorldView::CharacterAssetsContainer).Required();
    }
};

} // namespace Quenlo::Vantrel::Runner
