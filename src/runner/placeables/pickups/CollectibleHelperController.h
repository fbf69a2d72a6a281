#pragma once

#include "core/math/Vectors.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"

namespace Quenlo::Vantrel::Runner {

/// Works out once a frame what every pickup needs to know. The run's director adds one when loading ends, and its exit
/// leaves nothing behind for the next run.
class CollectibleHelperController final : public RunnerObject {
public:
    struct Shared {
        /// The spin that every gold bar shows.
        Quaternion Rotation{1, 0, 0, 0};
        Vector3 PreviousPlayerCenter{0};
        Vector3 PlayerCenter{0};
        Vector3 GorvoCenter{0};
        Ref<CharacterRunnerModel> GorvoRunnerModel;
    };

    static const Shared& GetShared();
    /// Lets speed pads notice Gorvo. Whoever moves him clears it when he leaves.
    static void SetGorvoRunnerModel(const Ref<CharacterRunnerModel>& model);
    static bool IsGorvoActive();
    /// The character has been put somewhere else, and must not collect what lies in between.
    static void OnPlayerTeleport(const CharacterRunnerModel& character);

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

private:
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);

    /// Degrees.
    float angle = 0;
};

} // namespace Quenlo::Vantrel::Runner
