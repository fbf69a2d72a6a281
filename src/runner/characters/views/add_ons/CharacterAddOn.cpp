/*
 * Shows and hides the things a character wears, piece by piece. CharacterAddOnPlayer picks add-ons
 * by type and passes on the armature, whose joints take over the pieces on the first activation.
 * From then on the pieces hang on the rig and not on the add-on, so showing, hiding and destroying
 * must each go through the attachments.
 */
#include "runner/characters/views/add_ons/CharacterAddOn.h"

#include "runner/characters/controller/effects/CharacterStatusEffect.h"
#include "runner/characters/views/parts/CharacterArmatureComponent.h"
#include "runner/world/RunnerStateWorldView.h"

#include <ranges>

namespace Quenlo::Vantrel::Runner {

void CharacterAddOn::Attachment::Describe(FieldTable<Attachment>& table) {
    table.Field("bodyPart", &Attachment::BodyPart);
    table.Field("attachedObject", &Attachment::AttachedObject).Required();
}

void CharacterAddOn::Describe(FieldTable<CharacterAddOn>& table) {
    table.Field("type", &CharacterAddOn::Type);
    table.Field("attachments", &CharacterAddOn::attachments);
}

void CharacterAddOn::Activate(const CharacterArmatureComponent& armature) {
    // Later activations skip this, so the pieces stay on the joints of the first armature even if
    // another is passed.
    if (!attached)
        Attach(armature);
    SetShown(true);
}

void CharacterAddOn::Deactivate() {
    SetShown(false);
}

void CharacterAddOn::Destroy() {
    for (const Attachment& attachment : attachments)
        Engine::Destroy(attachment.AttachedObject);
}

void CharacterAddOn::Attach(const CharacterArmatureComponent& armature) {
    for (const Attachment& attachment : attachments)
        attachment.AttachedObject->SetParent(armature.GetJoint(attachment.BodyPart));
    attached = true;
}

void CharacterAddOn::SetShown(bool isShown) {
    GetOwner().SetActive(isShown);
    for (const Attachment& attachment : attachments)
        if (attachment.AttachedObject)
            attachment.AttachedObject->SetActive(isShown);
}

void GemsAddOn::Describe(FieldTable<GemsAddOn>& table) {
    table.Field("gems", &GemsAddOn::gems).Required();
}

void GemsAddOn::ActivateGemForEra(int eraNumber) {
    for (int index = 0; index < std::ssize(gems); ++index)
        gems[index]->SetActive(index == eraNumber);
}

void CharacterAddOnPlayer::Describe(FieldTable<CharacterAddOnPlayer>& table) {
    table.Field("addOnList", &CharacterAddOnPlayer::addOnList);
}

void CharacterAddOnPlayer::Activate(CharacterAddOnsData::Type type, const CharacterArmatureComponent& armature) {
    // Every add-on of the type is activated, whereas Get returns just the first.
    for (const Ref<CharacterAddOn>& addOn : addOnList)
        if (addOn->Type == type)
            addOn->Activate(armature);
}

void CharacterAddOnPlayer::Deactivate(CharacterAddOnsData::Type type) {
    for (const Ref<CharacterAddOn>& addOn : addOnList)
        if (addOn->Type == type)
            addOn->Deactivate();
}

Ref<CharacterAddOn> CharacterAddOnPlayer::Get(CharacterAddOnsData::Type type) const {
    const auto found = std::ranges::find(addOnList, type, [](const Ref<CharacterAddOn>& addOn) { return addOn->Type; });
    return found == addOnList.end() ? nullptr : *found;
}

void CharacterAddOnPlayer::Pause(bool isPaused) {
    for (const Ref<CharacterAddOn>& addOn : addOnList)
        addOn->Pause(isPaused);
}

void CharacterAddOnPlayer::DeactivateAll() {
    for (const Ref<CharacterAddOn>& addOn : addOnList)
        addOn->Deactivate();
    for (auto& [effectType, seconds] : RunnerStateWorldView::DebugAddOnsRemainingTime())
        if (Get(ConvertEffectTypeToAddonData(effectType)))
            seconds = 0;
}

void CharacterAddOnPlayer::DestroyAll() {
    for (const Ref<CharacterAddOn>& addOn : addOnList | std::views::reverse) {
        // Deactivating first lets a TemporalPowerAddOn that is showing post its stop sounds before
        // its pieces go.
        addOn->Deactivate();
        addOn->Destroy();
    }
}

} // namespace Quenlo::Vantrel::Runner
