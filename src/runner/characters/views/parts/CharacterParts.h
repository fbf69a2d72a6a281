#pragma once

#include "engine/audio/SoundNames.h"
#include "engine/scene/SceneObject.h"
#include "runner/characters/views/parts/BodyPart.h"

#include <optional>

namespace Quenlo::Engine {
class Material;
class Renderer;
class SkinnedMeshRenderer;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel::Runner {

/// Lists the meshes of a head or a body, and by their ids the joints that each of them follows.
class SkinnableMeshComponent final : public Engine::Component {
    QN_TYPE(SkinnableMeshComponent, Component);

    struct SkinnedMesh {
        Runner::BodyPart BodyPart = Runner::BodyPart::Body;
        Ref<Engine::SkinnedMeshRenderer> Renderer;
        std::string RootBone;
        /// In the order of the mesh's bind poses.
        std::vector<std::string> BoneIds;

        static void Describe(FieldTable<SkinnedMesh>& table);
    };

    std::vector<SkinnedMesh> Meshes;

    /// Those of one body part, or else all.
    std::vector<Ref<Engine::SkinnedMeshRenderer>>
    GetSkinnedMeshRenderers(std::optional<BodyPart> bodyPart = std::nullopt) const;

    static void Describe(FieldTable<SkinnableMeshComponent>& table);
};

/// Moves the pupils. Clips move and scale two unseen joints, and this slides the eyes' pictures to match. Each joint's
/// parent is the eyeball, which is there unless the lid above it is flat. Clips leave that to this component, because a
/// blend of two would shrink the eyeball and bare the dark rim behind it.
class EyeControllerComponent final : public Engine::Component {
    QN_TYPE(EyeControllerComponent, Component);

    /// Until then the pupils stay where they are.
    void Init();
    void StartPupilMovement(const Ref<Engine::SceneObject>& leftJoint, const Ref<Engine::SceneObject>& rightJoint);
    void StopPupilMovement() { StartPupilMovement(nullptr, nullptr); }
    void ResetEyeMaterialToDefault();

    static void Describe(FieldTable<EyeControllerComponent>& table);

private:
    struct Eye {
        Ref<Engine::SceneObject> Joint;
        std::shared_ptr<Engine::Material> Material;
    };

    void LateUpdate() override;
    static void HideBehindLid(const Eye& eye);
    void MovePupil(const Eye& eye) const;

    Ref<Engine::Renderer> leftEyeRenderer;
    Ref<Engine::Renderer> rightEyeRenderer;
    Vector2 sizeFactor{1};
    /// Widths of the picture for each unit that a joint moves.
    Vector2 movementFactor;
    Vector2 offset;

    Eye left;
    Eye right;
};

/// What a head and a body have in common.
class CharacterPart : public Engine::Component {
    QN_TYPE(CharacterPart, Component);

    Ref<Runner::SkinnableMeshComponent> SkinnableMeshComponent;

    const std::string& GetCharacterId() const { return characterId; }
    /// Undoes what a view may have done to it.
    virtual void ResetToDefault();

    static void Describe(FieldTable<CharacterPart>& table);

protected:
    CharacterPart() = default;

    /// Names the object after the character too.
    void SetCharacterId(const std::string& id);

private:
    std::string characterId;
};

/// The head of one character, which also has its voice.
class CharacterHead final : public CharacterPart {
    QN_TYPE(CharacterHead, CharacterPart);

    Ref<Runner::EyeControllerComponent> EyeControllerComponent;

    void Init(const std::string& characterId);
    void ResetToDefault() override;
    const Ref<Engine::Renderer>& GetHeadMeshRenderer() const { return headMeshRenderer; }
    void SetHeadMaterial(std::shared_ptr<Engine::Material> material);
    /// From now on what is posted on the emitter is said in this character's voice.
    void AssignCharacterAudioSwitch(const Ref<Engine::SceneObject>& emitter) const;

    static void Describe(FieldTable<CharacterHead>& table);

private:
    Ref<Engine::Renderer> headMeshRenderer;
    Engine::SoundSwitch characterAudioSwitch;
    std::shared_ptr<Engine::Material> defaultHeadMaterial;
};

/// A character's body in one outfit.
class CharacterSkin final : public CharacterPart {
    QN_TYPE(CharacterSkin, CharacterPart);

    std::string SkinId;
    bool HideEars = false;
    /// Replaces the head's material while this body is worn. May be null.
    std::shared_ptr<Engine::Material> HeadSkinMaterial;

    void Init(const std::string& characterId, const std::string& skinId, bool hideEars,
              std::shared_ptr<Engine::Material> headSkinMaterial);
};

} // namespace Quenlo::Vantrel::Runner
