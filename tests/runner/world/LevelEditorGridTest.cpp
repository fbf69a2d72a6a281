/*
 * Checks that the level editor's grid adopts placeable children, drops the others and snaps
 * positions to cells sized by each child's footprint.
 */
#include "boot/GameTypes.h"
#include "model/config/levels/Placeable.h"
#include "runner/world/editor/LevelEditorGridController.h"
#include "support/CookedAssets.h"
#include "support/EngineTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using Engine::SceneObject;

class LevelEditorGridTest : public EngineTest {};

TEST_F(LevelEditorGridTest, TakesOnItsChildrenAndSnapsThemByTheirFootprint) {
    RegisterGameTypes();
    const auto grid = InstantiateCooked<LevelEditorGridController>("tests/runner/grid");
    const Ref<SceneObject> log = SceneObject::Create("Log", grid->GetOwner());
    const Ref<SceneObject> stray = SceneObject::Create("Stray", grid->GetOwner());
    const Ref<SceneObject> coin = SceneObject::Create("Coin", grid->GetOwner());
    log->AddComponent<Placeable>();
    log->AddComponent<PlaceableGridCellSize>()->CellDepth = 4;
    coin->AddComponent<Placeable>();
    Frames();
    // A child without a Placeable is destroyed, which empties the reference to it.
    EXPECT_FALSE(stray);
    EXPECT_THAT(log->GetPosition(), IsNear(0, 0, 1)) << "a row beyond the coin";

    log->SetPosition({0.7f, 0.4f, 10});
    coin->SetPosition({0.7f, 0.4f, 10.3f});
    Frames();
    // With a depth of 4, the log's z of 10 is 2.5 cells. That rounds to 2 cells, so to 8, where
    // rounding up would give 12.
    EXPECT_THAT(log->GetPosition(), IsNear(1.25f, 0, 8)) << "halves go to the even cell";
    EXPECT_THAT(coin->GetPosition(), IsNear(0.625f, 0.5f, 10.5f));
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
