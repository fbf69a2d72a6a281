/*
 * Carries a timed effect through its life on the running character. Entering sets the registry's
 * flag and puts the add-on on the body. Each update first works out whether time stands still,
 * then counts down and shows what is left, and exiting takes flag and add-on away again. The body
 * is looked up afresh on each use and may be missing, in which case the showing is skipped while
 * the time still runs.
 */
#include "runner/characters/controller/effects/CharacterStatusEffect.h"

#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/views/BaseCharacterWorldView.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {
namespace {

/// The least that is left after a pause or a change of body, and what a continue adds. In seconds.
constexpr float GraceTime = 3;

} // namespace

CharacterAddOnsData::Type ConvertEffectTypeToAddonData(StatusEffectType effectType) {
    using enum CharacterAddOnsData::Type;
    // The enum's number is the index, so the entries must stand in the order of StatusEffectType.
    // A new kind needs its entry at the same place, and a number past the end makes at() throw.
    constexpr std::array ByEffectType{None, Dizzy, Magnet, Shield, JetPack, SpeedBoost};
    return ByEffectType.at(static_cast<size_t>(effectType));
}

CharacterStatusEffect::CharacterStatusEffect(StatusEffectType effectType, float duration)
    : EffectType(effectType), Duration(duration) {}

void CharacterStatusEffect::OnEnter() {
    RunnerObjectsController->SetStatusActive(EffectType, true);
    ShowAddOn();
    Listen(RunnerObjectsController, &Runner::RunnerObjectsController::OnRunnerEvent,
           &CharacterStatusEffect::OnRunnerEvent);
}

void CharacterStatusEffect::OnUpdate(float deltaTime) {
    // Worked out before the countdown, so that no time is lost in the update in which a pause
    // begins.
    SetPaused(IsCharacterDead() || (disableDuringCrossroads && PlayerIsOnCrossroads()));
    if (CanUpdateTime()) {
        Duration -= deltaTime;
        if (Duration < 0)
            Remove();
    }
    if (!NeedsToRemove)
        ShowRemainingTime(Duration);
}

void CharacterStatusEffect::OnExit() {
    // After a hand-over the flag and the add-on belong to the next effect of this kind, and
    // clearing them here would switch that one off.
    if (avoidDisableEffect)
        return;
    RunnerObjectsController->SetStatusActive(EffectType, false);
    ShowRemainingTime(0);
    if (const Ref<BaseCharacterWorldView> view = GetView())
        view->DeactivateAddOn(ConvertEffectTypeToAddonData(EffectType));
}

bool CharacterStatusEffect::IsCharacterDead() const {
    return RunnerModel->State == CharacterRunnerStateId::Dead;
}

void CharacterStatusEffect::HandOver() {
    avoidDisableEffect = true;
    Remove();
}

void CharacterStatusEffect::MoveToNewView() {
    // An effect that has run out is about to leave and must not dress the new body.
    if (Duration <= 0)
        return;
    // With 1.2 seconds left the new body starts at 3, and with 8 left it keeps 8.
    Duration = std::max(Duration, GraceTime);
    ShowAddOn();
}

Ref<BaseCharacterWorldView> CharacterStatusEffect::GetView() const {
    return CharacterController ? CharacterController->RunnerPowerAddOn : nullptr;
}

bool CharacterStatusEffect::PlayerIsOnCrossroads() const {
    const PathFollower& follower = RunnerModel->PathFollower;
    switch (follower.WorldBlock->FlowState.RoadShape) {
    case PathShapeType::Straight:
    case PathShapeType::Curve:
        return false;
    // On these shapes path 0 does not count as a crossroad, but a branch does.
    case PathShapeType::CrossroadSideLeft:
    case PathShapeType::CrossroadSideRight:
        return follower.Path != 0;
    default:
        return true;
    }
}

void CharacterStatusEffect::SetPaused(bool paused) {
    // Acts on a change alone. Otherwise the grace time below would be granted again in each update
    // without a pause.
    if (paused == isPaused)
        return;
    isPaused = paused;
    if (const Ref<BaseCharacterWorldView> view = GetView())
        view->PauseAddOns(paused);

    // The death is noted when the pause begins, because by its end the character is alive again.
    // With 5 seconds left, a pause that began with a death ends at 8, and one at a crossroad ends
    // at 5. With 1 second left they end at 4 and 3.
    if (paused)
        wasDead = IsCharacterDead();
    else
        Duration = std::max(wasDead ? Duration + GraceTime : Duration, GraceTime);
}

void CharacterStatusEffect::ShowAddOn() const {
    if (const Ref<BaseCharacterWorldView> view = GetView())
        view->ActivateAddOn(ConvertEffectTypeToAddonData(EffectType));
}

void CharacterStatusEffect::ShowRemainingTime(float seconds) const {
    RunnerStateWorldView::DebugAddOnsRemainingTime()[EffectType] = seconds;
    if (const Ref<BaseCharacterWorldView> view = GetView())
        view->SetAddOnTime(ConvertEffectTypeToAddonData(EffectType), seconds);
}

} // namespace Quenlo::Vantrel::Runner
