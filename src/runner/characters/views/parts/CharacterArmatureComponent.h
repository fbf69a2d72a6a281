#pragma once

#include "runner/characters/views/parts/CharacterParts.h"

#include <map>

namespace Quenlo::Vantrel::Runner {

/// Knows a rig's joints by id, and binds at most one head and one body to them.
class CharacterArmatureComponent final : public Engine::Component {
    QN_TYPE(CharacterArmatureComponent, Component);

    /// Both throw when the rig has no such joint.
    Ref<Engine::SceneObject> GetJoint(BodyPart bodyPart) const;
    Ref<Engine::SceneObject> GetJoint(const std::string& jointId) const;

    const Ref<CharacterHead>& GetCharacterHead() const { return head; }
    const Ref<CharacterSkin>& GetCharacterSkin() const { return skin; }

    /// Both throw when one is attached already. The head comes first, for a body may repaint it. While it is worn, the
    /// head's joint has a shader component through which a timeline can tint it.
    void AttachHead(const Ref<CharacterHead>& newHead);
    void AttachSkin(const Ref<CharacterSkin>& newSkin);
    /// The part stays where it is in the scene, for the caller to move.
    Ref<CharacterHead> DeAttachHead(bool reset);
    Ref<CharacterSkin> DeAttachSkin(bool reset);

    static void Describe(FieldTable<CharacterArmatureComponent>& table);

private:
    /// Comes after the animation, which would bring hidden ears back.
    void LateUpdate() override;

    void RequireVacant(const Ref<CharacterPart>& worn, const CharacterPart& wanted, std::string_view kind) const;
    void Bind(const CharacterPart& part) const;

    Ref<Engine::SceneObject> rootJoint;
    std::map<std::string, Ref<Engine::SceneObject>> jointsById;
    /// By the name of the body part.
    std::map<std::string, std::string> jointIdsByType;
    Ref<Engine::SceneObject> skinnedMeshRenderersContainer;

    Ref<CharacterHead> head;
    Ref<Engine::Component> headTint;
    Ref<CharacterSkin> skin;
    std::vector<Ref<Engine::SceneObject>> jointsToHide;
};

} // namespace Quenlo::Vantrel::Runner
