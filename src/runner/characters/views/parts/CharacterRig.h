#pragma once

#include "runner/characters/views/parts/AnimatedRig.h"
#include "runner/characters/views/parts/CharacterArmatureComponent.h"

namespace Quenlo::Engine {
class Material;
}

namespace Quenlo::Vantrel::Runner {

/// The one skeleton that every character wears its head and body on. It is pooled, and outlives its views.
class CharacterRig final : public AnimatedRig {
    QN_TYPE(CharacterRig, AnimatedRig);

    Ref<Runner::CharacterArmatureComponent> CharacterArmatureComponent;
    /// Whether it shows a player character, and not the antagonist.
    bool IsCharacter = false;

    /// As it waits in the pool: without a controller, at normal speed.
    void ResetToDefault();

    /// Marks the selected character. Doing either twice is harmless.
    void AddOutlineOnCharacter();
    void RemoveOutlineOnCharacter();

    static void Describe(FieldTable<CharacterRig>& table);

private:
    std::vector<Ref<Engine::SkinnedMeshRenderer>> GetOutlinedRenderers() const;

    std::shared_ptr<Engine::Material> selectedCharacterOutlineMaterial;
    bool outlined = false;
};

} // namespace Quenlo::Vantrel::Runner
