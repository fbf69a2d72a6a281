#pragma once

#include "runner/placeables/PlaceableController.h"

namespace Quenlo::Vantrel::Runner {

/// Keeps the volcano behind the character until a second after the path has ended. It stands nearer and smaller where
/// the view is shorter, so that it looks the same on every quality tier.
class SpecialPathVolcanoController final : public PlaceableControllerBase {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

    /// Borrows the object, which must carry a `Placeable`. Its parent gets it back, hidden, when this controller exits.
    void SetupVolcano(Engine::SceneObject& object);

private:
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void FollowCharacter() const;

    Ref<Placeable> volcano;
    Ref<Engine::SceneObject> lender;
    /// The game time at which it goes; absent until the path has ended.
    std::optional<double> delayAfterFinish;
};

} // namespace Quenlo::Vantrel::Runner
