/*
 * Implements heads and bodies that can be worn: which meshes they have, how their eyes move and
 * how they return to their default look. A head needs Init before it is worn or reset, because
 * Init stores the head and eye materials that a reset puts back. Once StartPupilMovement has
 * supplied the joints, LateUpdate turns their position and scale into the offset and scale of the
 * eye textures. A head's reset restores its materials first and then leaves the scene layer to the
 * base class.
 */
#include "runner/characters/views/parts/CharacterParts.h"

#include "engine/render/SkinnedMeshRenderer.h"
#include "model/config/settings/GameLayers.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

// Sets the object first and then goes down through all its descendants, since a child's layer is
// stored separately from its parent's.
void SetLayerOfTree(SceneObject& object, int layer) {
    object.Layer = layer;
    for (const std::unique_ptr<SceneObject>& child : object.GetChildren())
        SetLayerOfTree(*child, layer);
}

} // namespace

void SkinnableMeshComponent::SkinnedMesh::Describe(FieldTable<SkinnedMesh>& table) {
    table.Field("bodyPart", &SkinnedMesh::BodyPart);
    table.Field("skinnedMeshRenderer", &SkinnedMesh::Renderer).Required();
    table.Field("rootBone", &SkinnedMesh::RootBone).Required();
    table.Field("boneIds", &SkinnedMesh::BoneIds).Required();
}

void SkinnableMeshComponent::Describe(FieldTable<SkinnableMeshComponent>& table) {
    table.Field("meshes", &SkinnableMeshComponent::Meshes).Required();
}

// Without a body part the first test lets every mesh through. Several meshes may share one part,
// so the result can hold more than one renderer, or none, in the order of Meshes.
std::vector<Ref<SkinnedMeshRenderer>>
SkinnableMeshComponent::GetSkinnedMeshRenderers(std::optional<BodyPart> bodyPart) const {
    std::vector<Ref<SkinnedMeshRenderer>> renderers;
    for (const SkinnedMesh& mesh : Meshes)
        if (!bodyPart || mesh.BodyPart == bodyPart)
            renderers.push_back(mesh.Renderer);
    return renderers;
}

void EyeControllerComponent::Describe(FieldTable<EyeControllerComponent>& table) {
    table.Field("leftEyeRenderer", &EyeControllerComponent::leftEyeRenderer).Required();
    table.Field("rightEyeRenderer", &EyeControllerComponent::rightEyeRenderer).Required();
    table.Field("sizeFactor", &EyeControllerComponent::sizeFactor);
    table.Field("movementFactor", &EyeControllerComponent::movementFactor);
    table.Field("offset", &EyeControllerComponent::offset);
}

void EyeControllerComponent::Init() {
    // The materials are this head's alone, so that two views of one character can look different ways.
    left.Material = leftEyeRenderer->GetOwnMaterial();
    right.Material = rightEyeRenderer->GetOwnMaterial();
}

// Only stores the joints. A null pair is how movement stops, because LateUpdate skips an eye
// without a joint and its texture stays as last set.
void EyeControllerComponent::StartPupilMovement(const Ref<SceneObject>& leftJoint, const Ref<SceneObject>& rightJoint) {
    left.Joint = leftJoint;
    right.Joint = rightJoint;
}

void EyeControllerComponent::ResetEyeMaterialToDefault() {
    leftEyeRenderer->SetSharedMaterial(left.Material);
    rightEyeRenderer->SetSharedMaterial(right.Material);
}

void EyeControllerComponent::LateUpdate() {
    // Each eye is tested alone and needs both halves: the material from Init and the joint from
    // StartPupilMovement.
    for (const Eye* eye : {&left, &right})
        if (eye->Joint && eye->Material) {
            HideBehindLid(*eye);
            MovePupil(*eye);
        }
}

void EyeControllerComponent::HideBehindLid(const Eye& eye) {
    constexpr float FlatLid = 0.2f;
    const Ref<SceneObject> eyeball = eye.Joint->GetParent();
    eyeball->SetLocalScale(Vector3(eyeball->GetParent()->GetLocalScale().y > FlatLid ? 1.f : 0.f));
}

// The x shift is negated and the y shift is not. With a movementFactor of (2, 2), a zero offset
// and a joint at (0.1, 0.05), the shift is (0.2, 0.1) and the texture offset becomes (-0.2, 0.1).
void EyeControllerComponent::MovePupil(const Eye& eye) const {
    const Vector2 shift = Vector2(eye.Joint->GetLocalPosition()) * movementFactor;
    eye.Material->SetTextureOffset(offset + Vector2(-shift.x, shift.y));
    eye.Material->SetTextureScale(Vector2(eye.Joint->GetLocalScale()) * sizeFactor);
}

void CharacterPart::Describe(FieldTable<CharacterPart>& table) {
    table.Field("skinnableMeshComponent", &CharacterPart::SkinnableMeshComponent).Required();
}

void CharacterPart::ResetToDefault() {
    // Only the root's layer is tested before the whole tree is rewritten. Code that moves a part
    // to another layer must therefore change the root too, or its children are not moved back.
    if (GetOwner().Layer != GameLayers::Characters)
        SetLayerOfTree(GetOwner(), GameLayers::Characters);
}

void CharacterPart::SetCharacterId(const std::string& id) {
    characterId = id;
    GetOwner().Name = id;
}

void CharacterHead::Describe(FieldTable<CharacterHead>& table) {
    table.Field("eyeControllerComponent", &CharacterHead::EyeControllerComponent).Required();
    table.Field("headMeshRenderer", &CharacterHead::headMeshRenderer).Required();
    table.Field("characterAudioSwitch", &CharacterHead::characterAudioSwitch);
}

void CharacterHead::Init(const std::string& characterId) {
    SetCharacterId(characterId);
    // Must be read before any skin repaints the head, or the repaint would become the default.
    defaultHeadMaterial = headMeshRenderer->GetSharedMaterial();
    EyeControllerComponent->Init();
}

void CharacterHead::ResetToDefault() {
    SetHeadMaterial(defaultHeadMaterial);
    EyeControllerComponent->ResetEyeMaterialToDefault();
    CharacterPart::ResetToDefault();
}

void CharacterHead::SetHeadMaterial(std::shared_ptr<Material> material) {
    headMeshRenderer->SetSharedMaterial(std::move(material));
}

void CharacterHead::AssignCharacterAudioSwitch(const Ref<SceneObject>& emitter) const {
    characterAudioSwitch.Set(emitter);
}

// Only stores the values, and CharacterArmatureComponent::AttachSkin acts on them later.
void CharacterSkin::Init(const std::string& characterId, const std::string& skinId, bool hideEars,
                         std::shared_ptr<Material> headSkinMaterial) {
    SetCharacterId(characterId);
    SkinId = skinId;
    HideEars = hideEars;
    HeadSkinMaterial = std::move(headSkinMaterial);
}

} // namespace Quenlo::Vantrel::Runner
