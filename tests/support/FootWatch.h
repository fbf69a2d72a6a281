#pragma once

#include "engine/scene/SceneObject.h"
#include "runner/characters/views/parts/CharacterRig.h"

namespace Quenlo::Vantrel::Runner {

/// Watches the right foot of a character that runs along +z over level ground.
class FootWatch {
public:
    explicit FootWatch(const CharacterRig& rig) : foot(rig.CharacterArmatureComponent->GetJoint("RightFoot")) {}

    /// To be called after every frame.
    void Look();
    /// How far it slides over the ground in a step, on average.
    float GetSlidePerStep() const;

private:
    struct Sole {
        Vector3 Heel;
        Vector3 Toe;
    };

    Ref<Engine::SceneObject> foot;
    std::vector<Sole> way;
};

} // namespace Quenlo::Vantrel::Runner
