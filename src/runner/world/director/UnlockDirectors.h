#pragma once

#include "runner/world/RunnerEvent.h"
#include "runner/world/director/RunnerDirectorBase.h"

namespace Quenlo {
class AssetLoader;
}

namespace Quenlo::Vantrel::Runner {

class EraUnlockPortalView;
class GorvoRunnerWorldView;
class SpecialPathUnlockView;

/// The run that follows the unlocking of an era. It opens before a portal in the era unlocked last, and goes on in the
/// new one once the cut scene is over and that era is laid.
class RunnerDirectorEraUnlock final : public RunnerDirectorBase {
public:
    using RunnerDirectorBase::RunnerDirectorBase;

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

private:
    void LoadWorld() override;
    void AddAdditionalControllers() override;

    void LoadPortal();
    void InstantiatePortal(AssetLoader& loader);
    void LoadGorvo();
    void OnAssetsLoaded();
    void DisableEnvironment();
    void SwitchEra();
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    /// Safe at any time, and twice.
    void DestroyAndUnloadAssets();

    std::shared_ptr<AssetLoader> portalLoader;
    Ref<EraUnlockPortalView> unlockPortalView;
    Ref<GorvoRunnerWorldView> gorvoRunnerWorldView;
};

/// The run that follows the unlocking of a special path. The gate opens while the character stands, and swipes count
/// only once it is on the road that leads there.
class RunnerDirectorPathUnlock final : public RunnerDirectorBase {
public:
    using RunnerDirectorBase::RunnerDirectorBase;

    void OnUpdate(float deltaTime) override;

private:
    enum class UnlockState { Loading, WaitToStartAnim, WaitToStartRunner, WaitToActivateControls, Run };

    void LoadWorld() override;
    void AddAdditionalControllers() override;

    void OnWorldLoaded();
    void UpdateSequence(float deltaTime);
    void Enter(UnlockState state);
    void StartUnlockAnimation();
    void StartCharacterRunning();
    void ActivateCharacterControls();

    Ref<SpecialPathUnlockView> unlockView;
    UnlockState unlockState = UnlockState::Loading;
    /// Seconds in that state.
    float timer = 0;
};

} // namespace Quenlo::Vantrel::Runner
