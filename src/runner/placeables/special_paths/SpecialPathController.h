#pragma once

#include "model/config/catalogs/CharacterCatalogs.h"
#include "runner/placeables/PlaceableController.h"

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerWorldView;

/// A cut scene's shot waits at 0, and takes the camera from the run's rig with this.
inline constexpr int CutSceneCameraPriority = 20;

/// A fresh body on foot for the character, which is the caller's until the character takes it.
Ref<CharacterRunnerWorldView> MakeCharacterView(const RunReferences& run, CharacterViewType viewType);
/// The character takes that body, which then stands where the old one did.
void SwitchCharacterView(const RunReferences& run, const Ref<CharacterRunnerWorldView>& view);
/// Both at once.
void LoadCharacterView(const RunReferences& run, CharacterViewType viewType);

/// The base of what follows the character through a special path. It may serve a placeable, or be added by itself.
/// The phases only go forward, one a frame, so it must have joined the run before the second phase is over.
class SpecialPathController : public PlaceableControllerBase {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

protected:
    virtual void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    virtual void OnReachingPhase2() {}
    virtual void OnReachingOutro() {}
    virtual void OnExitSpecialPath() {}

private:
    enum class FlowState { Phase1, Phase2, Outro };

    FlowState flowState = FlowState::Phase1;
};

} // namespace Quenlo::Vantrel::Runner
