/*
 * Passes requests on to the parts of a character: its rig, its effects and its add-ons.
 * CharacterFactory sets these references before the view is used. Only the add-on calls check for
 * a missing part, so the rig and the effects player must be there when they are asked for.
 */
#include "runner/characters/views/BaseCharacterWorldView.h"

#include "runner/characters/views/add_ons/TemporalPowerAddOn.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "toolkit/effects/FxComponent.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

// Null when there is no player or no add-on of that kind to be found, so callers test the result.
Ref<TemporalPowerAddOn> FindPower(const Ref<CharacterAddOnPlayer>& player, CharacterAddOnsData::Type type) {
    return player ? player->Get(type).As<TemporalPowerAddOn>() : nullptr;
}

} // namespace

Animator& BaseCharacterWorldView::GetCharacterAnimator() const {
    return *CharacterRig->Animator;
}

Ref<SceneObject> BaseCharacterWorldView::GetCharacterJoint(BodyPart bodyPart) const {
    return CharacterRig->CharacterArmatureComponent->GetJoint(bodyPart);
}

void BaseCharacterWorldView::PlayFx(std::string_view name) {
    FxPlayer->GetFxComponentByName(name)->Play();
}

void BaseCharacterWorldView::ActivateAddOn(CharacterAddOnsData::Type type) {
    if (AddOnPlayer)
        AddOnPlayer->Activate(type, *CharacterRig->CharacterArmatureComponent);
}

void BaseCharacterWorldView::DeactivateAddOn(CharacterAddOnsData::Type type) {
    if (AddOnPlayer)
        AddOnPlayer->Deactivate(type);
}

void BaseCharacterWorldView::SetAddOnTime(CharacterAddOnsData::Type type, float time) {
    if (const Ref<TemporalPowerAddOn> power = FindPower(AddOnPlayer, type))
        power->SetRemainingTime(time);
}

// Without such an add-on whenPlayed is not called from here, so a caller must not depend on it.
void BaseCharacterWorldView::OnAddOnEffect(CharacterAddOnsData::Type type, const Callback<>& whenPlayed) {
    if (const Ref<TemporalPowerAddOn> power = FindPower(AddOnPlayer, type))
        power->OnEffect(whenPlayed);
}

void BaseCharacterWorldView::PauseAddOns(bool isPaused) {
    if (AddOnPlayer)
        AddOnPlayer->Pause(isPaused);
}

void BaseCharacterWorldView::DestroyAllAddOns() {
    // The reference is cleared first, so a second call does nothing and later add-on requests are
    // ignored.
    if (const Ref<CharacterAddOnPlayer> player = std::exchange(AddOnPlayer, nullptr))
        player->DestroyAll();
}

} // namespace Quenlo::Vantrel::Runner
