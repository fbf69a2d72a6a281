#pragma once

#include "runner/world/director/RunnerDirectorBase.h"

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel::Runner {

class RunnerDirectorNormalRun final : public RunnerDirectorBase {
public:
    using RunnerDirectorBase::RunnerDirectorBase;

private:
    void AddAdditionalControllers() override;
};

/// The first run, which stays in its era.
class RunnerDirectorTutorial final : public RunnerDirectorBase {
public:
    using RunnerDirectorBase::RunnerDirectorBase;

private:
    void AddAdditionalControllers() override;
};

/// A developer's short cut to a special path.
class RunnerDirectorPathDebug final : public RunnerDirectorBase {
public:
    using RunnerDirectorBase::RunnerDirectorBase;

private:
    void AddAdditionalControllers() override;
    void PlaceCharacterInThePath() override;
};

/// Runs what `TestFromEditor` has chosen, on foot or on a vehicle. It loads the era by itself, and at once.
class RunnerDirectorTesting final : public RunnerDirectorBase {
public:
    using RunnerDirectorBase::RunnerDirectorBase;

    void OnEnter() override;

private:
    void AddAdditionalControllers() override;
    void PlaceCharacterInThePath() override;

    void LoadTestView();
    void OnTestShipSpawned(const Ref<Engine::SceneObject>& ship) const;
};

namespace RunnerDirectorFactory {

/// Makes the director for the kind of run, and adds it to the registry.
Ref<RunnerDirectorBase> CreateDirector(const DirectorSetup& setup, RunnerObjectsController& objectsController);

} // namespace RunnerDirectorFactory
} // namespace Quenlo::Vantrel::Runner
