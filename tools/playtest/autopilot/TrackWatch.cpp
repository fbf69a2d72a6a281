/*
 * Measures how near to the runner blocks and their placeables appear, and how wide the gaps
 * between the paths of joined blocks are. Each Update walks down the tree of blocks from the one
 * under the runner, starts to watch the new ones and measures those that it first finds active.
 * Placeables are reported in between by an event, which is subscribed to when a block is first
 * watched.
 */
#include "playtest/autopilot/TrackWatch.h"

#include "core/fields/Enums.h"
#include "engine/scene/SceneObject.h"
#include "model/config/levels/Placeable.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/PathCreator.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Playtest {

using namespace Vantrel;
using namespace Vantrel::Runner;

void TrackWatch::Update(const CharacterRunnerModel& model) {
    // Set before any block is subscribed to, because NoteAppearance reads it when an event comes
    // in.
    runner = model;
    std::erase_if(watched, [](const Watched& entry) { return !entry.Block; });
    if (model.PathFollower.WorldBlock)
        WatchChildrenOf(*model.PathFollower.WorldBlock);

    for (Watched& entry : watched) {
        if (entry.IsShown || !entry.Block->IsActive())
            continue;
        entry.IsShown = true;
        const Vector3 start = entry.Block->Path->GetGraph().front().Vertex->GetPointAt(0).Position;
        NoteAppearance(*entry.Block, start);
        // A block without a parent has no joint to measure.
        if (const std::shared_ptr<WorldBlock> parent = entry.Block->GetParent()) {
            const Vector3 end = parent->GetPathExitPoint(parent->GetChildBlockIdx(*entry.Block)).Position;
            widestGap = std::max(widestGap, glm::distance(end, start));
        }
    }
}

JsonValue TrackWatch::DescribeAppearances() const {
    return JsonValue::Members(nearestAppearances.begin(), nearestAppearances.end());
}

void TrackWatch::WatchChildrenOf(const WorldBlock& parent) {
    for (int path = 0; path < WorldBlock::MaxChildren; ++path) {
        const std::shared_ptr<WorldBlock>& block = parent.GetChildBlock(path);
        if (!block)
            continue;
        // Only a new block is subscribed to, or one placeable would be reported several times.
        if (std::ranges::none_of(watched, [&](const Watched& entry) { return entry.Block.Get() == block.get(); })) {
            watched.push_back({.Block = *block});
            block->OnPlaceableCreated.Add(this, &TrackWatch::OnPlaceableCreated);
        }
        // Goes on below a known block too, since children may have been added there since the last
        // update.
        WatchChildrenOf(*block);
    }
}

void TrackWatch::OnPlaceableCreated(const Ref<Placeable>& placeable, const std::shared_ptr<WorldBlock>& block) {
    // What is created in a block that is still inactive is passed over; for such a block Update
    // notes the start of its path once it is active.
    if (block->IsActive())
        NoteAppearance(*block, placeable->GetOwner().GetPosition());
}

void TrackWatch::NoteAppearance(const WorldBlock& block, const Vector3& position) {
    // A run begins under a cover.
    if (runner->RealSpeed == 0)
        return;
    const float distance = glm::distance(position, runner->Position);
    // An existing entry is left as it is by try_emplace, so distances of 80, 60 and 90 end as 60.
    float& nearest = nearestAppearances.try_emplace(std::string(EnumName(block.BlockType)), distance).first->second;
    nearest = std::min(nearest, distance);
}

} // namespace Quenlo::Playtest
