#pragma once

#include "runner/characters/views/parts/AnimatedRig.h"

namespace Quenlo::Engine {
class ParticleSystem;
}

namespace Quenlo::Vantrel::Runner {

/// The places on a vehicle that it shoots from.
class VehicleArmatureComponent final : public Engine::Component {
    QN_TYPE(VehicleArmatureComponent, Component);

    enum class VehiclePart { LeftCannon, RightCannon, FrontCenter };

    struct JointByType {
        VehiclePart Part = VehiclePart::LeftCannon;
        Ref<Engine::SceneObject> Joint;

        static void Describe(FieldTable<JointByType>& table);
    };

    /// Empty when the vehicle has no such part.
    Ref<Engine::SceneObject> GetJoint(VehiclePart part) const;
    void PlayShootProjectileParticles() const;

    static void Describe(FieldTable<VehicleArmatureComponent>& table);

private:
    std::vector<JointByType> jointsByType;
    std::vector<Ref<Engine::ParticleSystem>> shootProjectileParticles;
};

/// A vehicle's own skeleton. Unlike its rider's it is made for one view, and dies with it.
class VehicleRig final : public AnimatedRig {
    QN_TYPE(VehicleRig, AnimatedRig);

    Ref<Runner::VehicleArmatureComponent> VehicleArmatureComponent;

    static void Describe(FieldTable<VehicleRig>& table);
};

} // namespace Quenlo::Vantrel::Runner
