#pragma once

#include "runner/characters/controller/states/CharacterRunnerState.h"

namespace Quenlo::Vantrel::Runner {

/// Climbs to the sky track, flies for as long as the jetpack's effect lasts, and falls back to the road. It heads for
/// the centre lane on the way up and on the way down, and nothing hurts it until it has landed.
class CharacterRunnerStateJetPack final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateJetPack(CharacterRunnerController& controller);

    void Enter() override;
    void Update(float deltaTime) override;
    void Exit() override;

private:
    enum class JetState { Ascend, Fly, Descend };

    void OnSwipeUp() override;
    void OnSwipeDown() override;
    void OnSwipeSideways(int direction) override;
    void OnGroundCollision() override;

    void Climb(float deltaTime);
    void StartDescent();
    void ShowSwitch(int direction) const;

    JetState jetState = JetState::Ascend;
    /// Kept here because the driver pulls the feet back onto a roof that a short frame has barely left.
    float climbedHeight = 0;
};

} // namespace Quenlo::Vantrel::Runner
