#pragma once

#include "runner/characters/views/add_ons/CharacterAddOnsData.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"
#include "runner/world/StatusEffectType.h"

namespace Quenlo::Vantrel::Runner {

class BaseCharacterWorldView;

CharacterAddOnsData::Type ConvertEffectTypeToAddonData(StatusEffectType effectType);

/// A timed power or penalty of the running character. While it lives, the registry's flag for its kind is set and the
/// character wears the add-on of the same name. Its time stands still while the character is dead, and the player
/// always gets a few seconds of it back after a pause.
class CharacterStatusEffect : public RunnerObject {
public:
    const StatusEffectType EffectType;
    /// The seconds that are left.
    float Duration;

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

protected:
    CharacterStatusEffect(StatusEffectType effectType, float duration);

    virtual bool CanUpdateTime() const { return !isPaused; }
    /// Hears the run's bus between entering and exiting.
    virtual void OnRunnerEvent(RunnerEvent /*event*/, const RunnerEventArgument& /*argument*/) {}

    bool IsCharacterDead() const;
    /// Leaves, but lets the flag and the add-on stay for the new effect of the same kind that is about to enter.
    void HandOver();
    void MoveToNewView();
    /// Empty when the run has ended and taken the body with it.
    Ref<BaseCharacterWorldView> GetView() const;

    bool disableDuringCrossroads = false;
    bool avoidDisableEffect = false;

private:
    bool PlayerIsOnCrossroads() const;
    void SetPaused(bool paused);
    void ShowAddOn() const;
    void ShowRemainingTime(float seconds) const;

    bool isPaused = false;
    /// The last pause began with a death.
    bool wasDead = false;
};

} // namespace Quenlo::Vantrel::Runner
