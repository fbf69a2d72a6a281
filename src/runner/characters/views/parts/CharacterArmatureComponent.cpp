/*
 * Puts one head and one body on a rig by pointing the bones of their skinned meshes at the rig's
 * own joints. Attaching checks that the place is free, binds the meshes by joint id, stores the
 * part and then starts what depends on it. Detaching stops those extras and hands the part back.
 * The ears that a body hides are kept in a list, which LateUpdate scales to zero again and again.
 */
#include "runner/characters/views/parts/CharacterArmatureComponent.h"

#include "engine/render/SkinnedMeshRenderer.h"
#include "toolkit/timeline/looks/TimelineShaderComponent.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

// The match is exact and case-sensitive. "wenzo" and "dorbo" share one pair of joints, and an id
// not named here gets the common LeftEar and RightEar.
std::array<BodyPart, 2> GetEars(std::string_view characterId) {
    if (characterId == "wenzo" || characterId == "dorbo")
        return {BodyPart::DorboWenzoLeftEar, BodyPart::DorboWenzoRightEar};
    if (characterId == "firsa")
        return {BodyPart::FirsaLeftEar, BodyPart::FirsaRightEar};
    return {BodyPart::LeftEar, BodyPart::RightEar};
}

} // namespace

void CharacterArmatureComponent::Describe(FieldTable<CharacterArmatureComponent>& table) {
    table.Field("rootJoint", &CharacterArmatureComponent::rootJoint).Required();
    table.Field("jointsById", &CharacterArmatureComponent::jointsById);
    table.Field("jointIdsByType", &CharacterArmatureComponent::jointIdsByType);
    table.Field("skinnedMeshRenderersContainer", &CharacterArmatureComponent::skinnedMeshRenderersContainer).Required();
}

// Takes two lookups: the enumerator's name gives a joint id, and the id gives the joint. Renaming
// a BodyPart enumerator therefore breaks rig data that spells the old name.
Ref<SceneObject> CharacterArmatureComponent::GetJoint(BodyPart bodyPart) const {
    const auto found = jointIdsByType.find(std::string(EnumName(bodyPart)));
    if (found == jointIdsByType.end())
        throw KeyNotFoundException(
            fmt::format("{} is missing Joint ID mapping of type {}", GetName(), EnumName(bodyPart)));
    return GetJoint(found->second);
}

Ref<SceneObject> CharacterArmatureComponent::GetJoint(const std::string& jointId) const {
    const auto found = jointsById.find(jointId);
    if (found == jointsById.end())
        throw KeyNotFoundException(fmt::format("{} does not contain a joint with ID {}", GetName(), jointId));
    // An id may be listed with an empty reference. That has its own error, so that it can be told
    // from an id that is not listed.
    if (!found->second)
        throw InvalidOperationException(fmt::format("{}'s joint with ID {} has empty Transform", GetName(), jointId));
    return found->second;
}

void CharacterArmatureComponent::AttachHead(const Ref<CharacterHead>& newHead) {
    // Checked before Bind, so that a refused head is neither moved nor bound to this rig.
    RequireVacant(head, *newHead, "head");
    Bind(*newHead);
    head = newHead;
    head->EyeControllerComponent->StartPupilMovement(GetJoint(BodyPart::LeftEye), GetJoint(BodyPart::RightEye));

    // Sits on the head's joint but paints the head's mesh. The reference is kept for DeAttachHead
    // to destroy.
    const auto tint = GetJoint(BodyPart::Head)->AddComponent<Timeline::TimelineRendererShaderComponent>();
    tint->TargetRenderer = head->GetHeadMeshRenderer();
    headTint = tint;
}

void CharacterArmatureComponent::AttachSkin(const Ref<CharacterSkin>& newSkin) {
    RequireVacant(skin, *newSkin, "skin");
    Bind(*newSkin);
    skin = newSkin;
    // AttachHead does not look at a worn skin, so this is the one place where a skin repaints the
    // head.
    if (skin->HeadSkinMaterial && head)
        head->SetHeadMaterial(skin->HeadSkinMaterial);
    if (skin->HideEars)
        for (const BodyPart ear : GetEars(skin->GetCharacterId()))
            jointsToHide.push_back(GetJoint(ear));
}

// Needs a worn head. With reset the head gets its default material back, which undoes a repaint by
// AttachSkin.
Ref<CharacterHead> CharacterArmatureComponent::DeAttachHead(bool reset) {
    DestroyImmediate(headTint);
    head->EyeControllerComponent->StopPupilMovement();
    if (reset)
        head->ResetToDefault();
    return std::exchange(head, nullptr);
}

Ref<CharacterSkin> CharacterArmatureComponent::DeAttachSkin(bool reset) {
    // Only ends the hiding. The scale is not written back here, for the animation sets it.
    jointsToHide.clear();
    if (reset)
        skin->ResetToDefault();
    return std::exchange(skin, nullptr);
}

void CharacterArmatureComponent::LateUpdate() {
    for (const Ref<SceneObject>& joint : jointsToHide)
        joint->SetLocalScale(Vector3(0));
}

void CharacterArmatureComponent::RequireVacant(const Ref<CharacterPart>& worn, const CharacterPart& wanted,
                                               std::string_view kind) const {
    if (worn)
        throw InvalidOperationException(fmt::format("Can't attach {0} to {1}. {1} already contains character {2} {3}",
                                                    wanted.GetName(), GetName(), kind, worn->GetName()));
}

void CharacterArmatureComponent::Bind(const CharacterPart& part) const {
    // A skinned mesh follows its joints wherever its object is, so the part keeps its local pose.
    part.GetOwner().SetParent(skinnedMeshRenderersContainer);
    for (const SkinnableMeshComponent::SkinnedMesh& mesh : part.SkinnableMeshComponent->Meshes) {
        mesh.Renderer->RootJoint = GetJoint(mesh.RootBone);
        // A part that was worn before still lists its former joints. The new ones must keep the
        // order of BoneIds: for ids "a", "b" the joint of "a" becomes entry 0, which the first
        // bind pose applies to.
        mesh.Renderer->Joints.clear();
        for (const std::string& boneId : mesh.BoneIds)
            mesh.Renderer->Joints.push_back(GetJoint(boneId));
    }
}

} // namespace Quenlo::Vantrel::Runner
