/*
 * Picks the revive point when a save point is triggered and uses it when the player continues. The
 * search covers the placements of the trigger's own block, and its result waits in `reviveBlock`
 * and `revivePoint` until PlayerPreContinue arrives. Holding the block by shared pointer keeps it
 * valid in between.
 */
#include "runner/world/monitors/SavePointsController.h"

#include "engine/scene/SceneObject.h"
#include "model/config/levels/LevelBlock.h"
#include "model/config/levels/Placeable.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {
namespace {

/// Farther than any block is long.
constexpr float SearchEnd = 1000;
/// Keeps a save point, whose place in the world is rounded, from passing for the next one.
constexpr float LeastGap = 0.1f;

} // namespace

void SavePointsController::OnEnter() {
    Listen(RunnerObjectsController, &RunnerObjectsController::OnRunnerEvent, &SavePointsController::OnRunnerEvent);
}

void SavePointsController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) {
    if (const auto* savePoint = argument.Get<RunnerEvent::SavePoint>())
        CalculateRevivePoint(*savePoint);
    else if (event == RunnerEvent::PlayerPreContinue)
        MoveCharacterToRevivePoint();
}

void SavePointsController::CalculateRevivePoint(const SavePointTrigger& savePoint) {
    const std::shared_ptr<Runner::WorldBlock>& block = savePoint.WorldBlock;
    // Leaving here keeps the revive point found earlier.
    if (!block || !block->FlowState.Block)
        return;
    // The trigger's position is in world space and the placements are in block space, so it is
    // converted before the two are compared.
    const float triggerZ = block->BlockRoot->InverseTransformPoint(savePoint.Trigger->GetOwner().GetPosition()).z;
    const float searchStart = triggerZ + LeastGap;

    // A continue goes on from the next save point.
    const AssetId savePointId = AssetId::FromName("SavePointTrigger");
    // The old result is forgotten first: if no save point follows in this block, `reviveBlock`
    // stays null and a continue is not moved.
    reviveBlock = nullptr;
    revivePoint = {0, 0, SearchEnd};
    for (const PlaceableProxy& placement : block->FlowState.Block->Placeables) {
        // This finds the nearest one ahead, in whatever order they are listed. With the trigger at
        // 40 and save points at 40, 90 and 70, the first fails against 40.1, 90 is taken, and 70
        // replaces it.
        if (placement.Id == savePointId && placement.Position.z > searchStart && placement.Position.z < revivePoint.z) {
            reviveBlock = block;
            revivePoint = placement.Position;
        }
    }
}

void SavePointsController::MoveCharacterToRevivePoint() {
    CharacterRunnerModel& model = *RunnerModel;
    // The null check matters: two null blocks would compare equal, and the code below would then
    // dereference one.
    model.UsedSavePoint = reviveBlock && reviveBlock == model.PathFollower.WorldBlock;
    if (!model.UsedSavePoint)
        return;
    // The point is converted to world space now rather than at the trigger, because the block's
    // root may have moved since. The follower's distance must be set along with it, so that both
    // describe the same place.
    model.Position = reviveBlock->BlockRoot->TransformPoint(revivePoint);
    model.PathFollower.Distance = revivePoint.z;
}

} // namespace Quenlo::Vantrel::Runner
