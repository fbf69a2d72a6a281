#pragma once

#include "core/tasks/Task.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"

#include <string>

namespace Quenlo::Engine {
class SceneObject;
class SoundBank;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {
class EraCatalogEntry;
}

namespace Quenlo::Vantrel::Runner {

class EraTriggerData;
class RunnerPortalView;
class SkyDomeController;
class WorldAssetsLoader;

/// Keeps another unlocked era loaded while the character runs, shows its portal on a portal piece, and takes the run
/// there when the character enters it. A portal that is passed by makes way for a newly drawn era.
class EraSwitchController final : public RunnerObject {
public:
    EraSwitchController(std::string startEra, Ref<SkyDomeController> skyDome);

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

    /// The next era is that one, and is laid with its opening sequence as soon as it is loaded.
    void SetUnlockMode(std::string eraId) { eraToUnlock = std::move(eraId); }
    bool IsSwitchReady() const { return switchState == SwitchState::WaitingForEraSwitch; }
    /// Does nothing unless the switch is ready.
    void SwitchEra();

private:
    enum class SwitchState {
        LoadingPreviousEra,
        WaitingToStartLoading,
        LoadingNewEraAssets,
        WaitingToCreateNewEraBlocks,
        CreatingNewEraBlocks,
        WaitingForEraSwitch,
        NoErasUnlocked
    };

    bool IsInUnlockMode() const { return !eraToUnlock.empty(); }
    void WaitForNextEra();
    /// Null when no other era is unlocked.
    std::shared_ptr<EraCatalogEntry> DrawNextEra() const;
    void LoadNextEra(std::shared_ptr<EraCatalogEntry> era);
    void OnNextEraLoaded();
    void PrepareNewEraBlocks();
    void DropPreparedEra();

    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void OnPortalTriggered(const EraTriggerData& trigger);
    void SpawnPortal(const Ref<Engine::SceneObject>& mount);
    void ReleasePortal();

    void PutCharacterOnNewTrack(float distance) const;
    void ApplyMoodOfNewTrack() const;

    std::string currentEraId;
    /// Empty outside the unlock mode.
    std::string eraToUnlock;
    std::shared_ptr<EraCatalogEntry> nextEraCatalog;
    std::shared_ptr<WorldAssetsLoader> nextEraAssetsLoader;
    /// Reading its music in the frame of the switch would make that frame hitch.
    Task<std::shared_ptr<const Engine::SoundBank>> nextEraSounds;
    Ref<RunnerPortalView> portalView;
    Ref<SkyDomeController> skyDome;
    SwitchState switchState = SwitchState::LoadingPreviousEra;
    int framesWaiting = 0;
};

} // namespace Quenlo::Vantrel::Runner
