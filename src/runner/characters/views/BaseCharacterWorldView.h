#pragma once

#include "core/events/Delegate.h"
#include "engine/scene/SceneObject.h"
#include "runner/characters/views/add_ons/CharacterAddOnsData.h"
#include "runner/characters/views/parts/BodyPart.h"

namespace Quenlo::Engine {
class Animator;
class SoundListener;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {
class FxPlayer;
}

namespace Quenlo::Vantrel::Runner {

class CharacterAddOnPlayer;
class CharacterRig;

/// The root of every character on screen. `CharacterFactory` fills it in; a view that was given no add-on player
/// ignores what is asked of its add-ons.
class BaseCharacterWorldView : public Engine::Component {
    QN_TYPE(BaseCharacterWorldView, Component);

    std::string CharacterId;
    Ref<Runner::CharacterRig> CharacterRig;
    /// Only a player character in a run has one.
    Ref<Engine::SoundListener> AudioListener;
    Ref<Engine::SceneObject> LqShadow;
    Ref<CharacterAddOnPlayer> AddOnPlayer;
    Ref<Vantrel::FxPlayer> FxPlayer;

    /// The factory's last step.
    virtual void Init() {}

    Engine::Animator& GetCharacterAnimator() const;
    Ref<Engine::SceneObject> GetCharacterJoint(BodyPart bodyPart) const;

    /// Throws when the view has no effect of that name.
    virtual void PlayFx(std::string_view name);

    void ActivateAddOn(CharacterAddOnsData::Type type);
    void DeactivateAddOn(CharacterAddOnsData::Type type);
    /// Tells a power-up's add-on how many seconds are left, so that it can warn in time.
    void SetAddOnTime(CharacterAddOnsData::Type type, float time);
    /// Plays a power-up's one-off effect, and calls back when that is over.
    void OnAddOnEffect(CharacterAddOnsData::Type type, const Callback<>& whenPlayed);
    void PauseAddOns(bool isPaused);
    /// Their pieces hang on the rig, so this must come before the rig goes back to the pool.
    void DestroyAllAddOns();

protected:
    BaseCharacterWorldView() = default;
};

} // namespace Quenlo::Vantrel::Runner
