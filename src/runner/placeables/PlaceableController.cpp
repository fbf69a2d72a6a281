/*
 * Finds where a placeable stands on the track and measures the player's distance to it. The place
 * is searched for once and then kept, so repeated distance checks spare the path search.
 */
#include "runner/placeables/PlaceableController.h"

#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {

PathFollower& PlaceableControllerBase::GetPathFollower() {
    if (!pathFollower)
        pathFollower = std::make_shared<PathFollower>(
            WorldPathUtils::GetPathFollowerInPosition(GetViewObject().GetPosition(), WorldBlock));
    return *pathFollower;
}

std::optional<float> PlaceableControllerBase::GetDistanceFromPlayer() {
    return WorldPathUtils::CalculateDistanceFromPlayer(RunnerModel->PathFollower, GetPathFollower());
}

bool PlaceableControllerBase::IsPlayerWithin(float distance) {
    const std::optional<float> actual = GetDistanceFromPlayer();
    // An unknown distance counts as not within, while a passed object still does for a positive
    // limit: -3 is below 5.
    return actual && *actual < distance;
}

void PlaceableControllerBase::Despawn() {
    if (WorldBlock)
        std::erase(WorldBlock->BlockPlaceables, PlaceableView);
    GetViewObject().SetActive(false);
    Remove();
}

} // namespace Quenlo::Vantrel::Runner
