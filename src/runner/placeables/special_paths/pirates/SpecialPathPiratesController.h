#pragma once

#include "runner/placeables/special_paths/SpecialPathController.h"

namespace Quenlo::Vantrel::Runner {

/// Gives each phase of the sea route its music and its camera, steers the boat in at the outro, and makes the
/// character jump ashore.
class SpecialPathPiratesController final : public SpecialPathController {
    enum class OutroState { AwaitingOutro, TimeToExplosion, AwaitingExit };

    void OnUpdate(float deltaTime) override;
    void OnReachingPhase2() override;
    void OnReachingOutro() override;
    void OnExitSpecialPath() override;

    /// Any other body than the boat is left alone.
    void SetChasePhase(bool enable) const;

    OutroState state = OutroState::AwaitingOutro;
    float timer = 0;
};

} // namespace Quenlo::Vantrel::Runner
