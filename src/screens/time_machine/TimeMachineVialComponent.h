#pragma once

#include "engine/scene/Component.h"

#include <optional>

namespace Quenlo::Engine {
class Director;
class MeshRenderer;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// The glass of one resource. Its liquid shows how much of the requirement the player holds, and a paler one what an
/// offer or a reward would make of it. Amounts are shares of the requirement, and may pass 1.
class TimeMachineVialComponent final : public Engine::Component {
    QN_TYPE(TimeMachineVialComponent, Component);

    enum class State : uint8_t { Activated, Deactivated };

    /// Where flying icons land.
    Ref<Engine::SceneObject> ResourceFlyInLocator;

    /// The liquid moves in whole tenths, and any amount above zero shows at least one.
    static float GetFill(float amount);

    /// Hides the preview and the checkmark.
    void Reset();

    // Whether the level needs this resource
    /// These two act at once, and show or on request hide the whole vial.
    void Activate();
    void Deactivate(bool hide);
    void PlayActivate() { ChangeState(State::Activated, false); }
    void PlayDeactivate() { ChangeState(State::Deactivated, false); }
    /// A change that reverses one under way starts at the mirrored time.
    void ChangeState(State newState, bool instant);
    void FastForwardActiveTimeline();
    Engine::Director& GetStateTimeline(State state) const;

    // The liquids
    void SetCurrentFillAmount(float amount);
    void SetFillPreviewAmount(float amount);
    void PlayFillPreview(float amount);
    void ShowPreviewFill();
    void HidePreviewFill();
    void ShowCheckmark(bool show);

    // Filling. It starts at the amount that was last set, which only `PlayFill` changes.
    void PlayFill(float amount);
    /// Celebrates a full vial only if it was not full before.
    void PlayFillLootBoxReward(float amount);
    /// Aims the fill timeline at the amount; false, and nothing changes, unless the liquid would rise.
    bool UpdateFillTimeline(float amount);
    void TryStartFillTimeline();
    /// The liquid is left where the fill would have ended.
    void StopFillTimeline();
    /// Seconds; 0 unless the preview is what fills the vial.
    float GetFillToEndTimelineDuration(float timelineSpeed) const;
    /// Returns its seconds.
    float PlayEndGlowTimeline();

    static void Describe(FieldTable<TimeMachineVialComponent>& table);

private:
    void WhenCreated() override;
    void ShowLiquid(float amount);

    Ref<Engine::Director> activateTimeline;
    Ref<Engine::Director> deactivateTimeline;
    Ref<Engine::Director> fillTimeline;
    Ref<Engine::Director> filledToEndTimeline;
    Ref<Engine::Director> fillIdleTimeline;
    Ref<Engine::Director> endGlowTimeline;
    Ref<Engine::MeshRenderer> liquidFillCurrentMesh;
    Ref<Engine::MeshRenderer> liquidFillPreviewMesh;
    Ref<Engine::SceneObject> checkmarkObject;

    std::optional<State> currentState;
    float currentAmount = 0;
    float previewAmount = 0;
    /// Where the fill timeline ends. Its track lets go of the material when it stops.
    float fillTarget = 0;
};

} // namespace Quenlo::Vantrel
