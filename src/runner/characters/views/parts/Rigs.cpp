/*
 * Implements the animated skeletons of characters and vehicles. AnimatedRig ties a timeline driver
 * to its animator and passes it to two proxies, one for each kind of driver. CharacterRig draws
 * its outline by adding a material to the meshes of the worn head and body and changing their
 * render queue, so both parts must be attached when the outline goes on or off. For vehicles there
 * is a lookup of joints by part, and the particles of a shot.
 */
#include "engine/effects/ParticleSystem.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/characters/views/parts/VehicleRig.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

// RemoveOutlineOnCharacter sets this fixed value, because the queue from before the outline is not
// remembered.
constexpr int OpaqueQueue = 2000;
/// After the outline, so that it shows only round the silhouette.
constexpr int OutlinedQueue = 2015;

void SetRenderQueue(const Renderer& renderer, int queue) {
    for (const std::shared_ptr<Material>& material : renderer.Materials)
        material->SetRenderQueue(queue);
}

} // namespace

void AnimatedRig::Describe(FieldTable<AnimatedRig>& table) {
    table.Field("animator", &AnimatedRig::Animator).Required();
    table.Field("animatorStateDrivenTimelinesProxy", &AnimatedRig::animatorStateDrivenTimelinesProxy).Required();
    table.Field("animatorStateDrivenSimpleTimelinesProxy", &AnimatedRig::animatorStateDrivenSimpleTimelinesProxy)
        .Required();
}

void AnimatedRig::SetTimelines(const Ref<Timeline::AnimatorStateDriver>& timelines) {
    // The driver gets its animator before the proxies receive it. Passing null is how timelines
    // are taken off: both fields and both proxies are then cleared.
    if (timelines)
        timelines->TargetAnimator = Animator;
    // A driver is of one kind or the other, so at least one of these two fields is empty. Code
    // that uses them has to test them first, as SetSoundObject does.
    AnimatorStateDrivenTimelines = timelines.As<Timeline::AnimatorStateDrivenTimelines>();
    AnimatorStateDrivenSimpleTimelines = timelines.As<Vantrel::AnimatorStateDrivenSimpleTimelines>();
    animatorStateDrivenTimelinesProxy->SetAnimatorStateDrivenTimelines(AnimatorStateDrivenTimelines);
    animatorStateDrivenSimpleTimelinesProxy->SetAnimatorStateDrivenTimelines(AnimatorStateDrivenSimpleTimelines);
}

// The emitter goes to the current timelines and is not stored, so call this after SetTimelines,
// and again whenever the timelines change.
void AnimatedRig::SetSoundObject(const Ref<SceneObject>& emitter) const {
    if (AnimatorStateDrivenSimpleTimelines)
        AnimatorStateDrivenSimpleTimelines->SetSoundObject(emitter);
    if (AnimatorStateDrivenTimelines)
        AnimatorStateDrivenTimelines->SetTrackBinding(AudioTrackName, emitter);
}

// Clears triggers that are still waiting, so that an old one cannot start a move later. Bools,
// integers and floats keep their values.
void AnimatedRig::ResetAllTriggers() const {
    for (const AnimatorParameter& parameter : Animator->GetParameters())
        if (parameter.Type == AnimatorParameterType::Trigger)
            Animator->ResetTrigger(parameter.Name);
}

void CharacterRig::Describe(FieldTable<CharacterRig>& table) {
    table.Field("characterArmatureComponent", &CharacterRig::CharacterArmatureComponent).Required();
    table.Field("selectedCharacterOutlineMaterial", &CharacterRig::selectedCharacterOutlineMaterial).Required();
}

void CharacterRig::ResetToDefault() {
    Animator->SetController(nullptr);
    Animator->Speed = 1;
}

void CharacterRig::AddOutlineOnCharacter() {
    // The exchange sets the flag and returns its old value, so a second call leaves before it can
    // add the material again.
    if (std::exchange(outlined, true))
        return;
    for (const Ref<SkinnedMeshRenderer>& renderer : GetOutlinedRenderers()) {
        // The queue is set before the outline material joins the list, so that the outline keeps
        // its own, earlier queue.
        SetRenderQueue(*renderer, OutlinedQueue);
        renderer->Materials.push_back(selectedCharacterOutlineMaterial);
    }
}

// Call this while the same head and body are still worn, because the renderers are looked up
// afresh and not remembered from when the outline was added.
void CharacterRig::RemoveOutlineOnCharacter() {
    if (!std::exchange(outlined, false))
        return;
    for (const Ref<SkinnedMeshRenderer>& renderer : GetOutlinedRenderers()) {
        // Erased first, or the next line would change the queue of the outline material as well.
        std::erase(renderer->Materials, selectedCharacterOutlineMaterial);
        SetRenderQueue(*renderer, OpaqueQueue);
    }
}

// Takes every mesh of the body, but from the head only the face and the eyes. A body of two
// meshes, with a head that has one mesh each for face, left eye, right eye and add-on, gives five
// renderers and leaves out the add-on.
std::vector<Ref<SkinnedMeshRenderer>> CharacterRig::GetOutlinedRenderers() const {
    const SkinnableMeshComponent& head = *CharacterArmatureComponent->GetCharacterHead()->SkinnableMeshComponent;
    const SkinnableMeshComponent& body = *CharacterArmatureComponent->GetCharacterSkin()->SkinnableMeshComponent;
    std::vector<Ref<SkinnedMeshRenderer>> renderers = body.GetSkinnedMeshRenderers();
    for (const BodyPart part : {BodyPart::Head, BodyPart::RightEye, BodyPart::LeftEye})
        std::ranges::copy(head.GetSkinnedMeshRenderers(part), std::back_inserter(renderers));
    return renderers;
}

void VehicleArmatureComponent::JointByType::Describe(FieldTable<JointByType>& table) {
    table.Field("vehiclePart", &JointByType::Part);
    table.Field("joint", &JointByType::Joint).Required();
}

void VehicleArmatureComponent::Describe(FieldTable<VehicleArmatureComponent>& table) {
    table.Field("jointsByType", &VehicleArmatureComponent::jointsByType);
    table.Field("shootProjectileParticles", &VehicleArmatureComponent::shootProjectileParticles);
}

// The first match wins if a part is listed twice. A missing part gives null and no exception,
// unlike a character's GetJoint, so the caller must test the result.
Ref<SceneObject> VehicleArmatureComponent::GetJoint(VehiclePart part) const {
    const auto found = std::ranges::find(jointsByType, part, &JointByType::Part);
    return found == jointsByType.end() ? nullptr : found->Joint;
}

void VehicleArmatureComponent::PlayShootProjectileParticles() const {
    for (const Ref<ParticleSystem>& particles : shootProjectileParticles)
        particles->Play();
}

void VehicleRig::Describe(FieldTable<VehicleRig>& table) {
    table.Field("vehicleArmatureComponent", &VehicleRig::VehicleArmatureComponent).Required();
}

} // namespace Quenlo::Vantrel::Runner
