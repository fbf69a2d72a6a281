#pragma once

#include "core/events/Event.h"
#include "engine/physics/ITriggerListener.h"
#include "engine/scene/SceneObject.h"
#include "runner/placeables/triggers/TriggerData.h"

namespace Quenlo::Engine {
class Animator;
class Director;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel::Runner {

/// Part of a portal piece. It raises `PortalTriggered` once each time that the piece is shown.
class PortalTrigger final : public Engine::Component, public Engine::ITriggerListener {
    QN_TYPE(PortalTrigger, Component);

    void WhenTriggerEntered(Engine::BoxCollider& other) override;

    static void Describe(FieldTable<PortalTrigger>& table);

private:
    void WhenEnabled() override { activated = false; }

    EraTriggerData::EraTriggerType triggerType = EraTriggerData::EraTriggerType::EnterPortal;
    bool activated = false;
};

/// The cut scene in which Gorvo opens the portal to a new era, and the character follows him in.
class EraUnlockPortalView final : public Engine::Component {
    QN_TYPE(EraUnlockPortalView, Component);

    /// The portal fills the picture, so the old era is no longer needed.
    Event<> OnDisableEnvironment;

    /// From now on the road, if there is one, moves as the timeline moves its proxy.
    void SetTimelineBindings(const Ref<Engine::Animator>& characterAnimator, const Ref<Engine::Animator>& gorvoAnimator,
                             const Ref<Engine::SceneObject>& road);
    void Play() const;
    bool IsPlaying() const;

    static void Describe(FieldTable<EraUnlockPortalView>& table);

private:
    void LateUpdate() override;
    void DisableEnvironment() { OnDisableEnvironment.Raise(); }

    Ref<Engine::Director> eraUnlockDirector;
    Ref<Engine::SceneObject> roadProxy;
    Ref<Engine::SceneObject> roadTransform;
    Vector3 roadTransformBasePosition{0};
};

/// The cut scene in which the gate of a special path opens for the first time.
class SpecialPathUnlockView final : public Engine::Component {
    QN_TYPE(SpecialPathUnlockView, Component);

    /// Shows the gate shut.
    void Reset() const;
    void Play() const;

    static void Describe(FieldTable<SpecialPathUnlockView>& table);

private:
    Ref<Engine::Director> pathUnlockDirector;
};

} // namespace Quenlo::Vantrel::Runner
