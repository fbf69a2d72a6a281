#pragma once

#include "model/config/levels/LevelBlock.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"
#include "support/PlayerModelTest.h"

namespace Quenlo::Vantrel::Runner {

/// A track without a screen or a character's controller, on the `High` tier. The first two eras are the bare ones of
/// tests/content/runner/eras.lua.
class TrackTest : public PlayerModelTest {
protected:
    using Blocks = std::vector<std::shared_ptr<LevelBlock>>;

    TrackTest();

    /// A straight block on the named piece.
    static std::shared_ptr<LevelBlock> MakeBlock(const std::string& piece, std::vector<PlaceableProxy> placeables = {});
    static std::shared_ptr<LevelBlock> MakeFork();
    static PlaceableProxy Put(const std::string& name, const Vector3& position);

    /// Lays these blocks in order, the last one over and over, and stands the runner at their start.
    void Start(Blocks blocks);
    /// Stands the runner at the start of the current era's first block.
    void StandAtStart();
    /// Runs frames of the track, in which the runner covers that distance at a unit a frame.
    void Run(int distance);
    /// Runs frames of the track, with the runner standing.
    void Settle(int frames = 20);

    std::shared_ptr<EraCatalogEntry> Era(int level) const;
    WorldBlock& Here() const { return *runner.PathFollower.WorldBlock; }

    CharacterRunnerModel runner{*game};
    RunnerObjectsController registry{*game};
    RunnerWorldGenerator generator;

private:
    void Step();
};

} // namespace Quenlo::Vantrel::Runner
