#pragma once

#include "core/json/JsonValue.h"
#include "core/math/Vectors.h"
#include "core/object/Ref.h"

#include <map>

namespace Quenlo::Vantrel {
class Placeable;
}

namespace Quenlo::Vantrel::Runner {
class CharacterRunnerModel;
class WorldBlock;
} // namespace Quenlo::Vantrel::Runner

namespace Quenlo::Playtest {

/// Watches for the faults of an endless track: scenery or placeables that appear too near, and joints that do not meet.
class TrackWatch : public Trackable {
public:
    /// Call after each frame.
    void Update(const Vantrel::Runner::CharacterRunnerModel& runner);

    /// For each type of block, the nearest that any of its scenery or placeables has appeared ahead of the runner.
    JsonValue DescribeAppearances() const;
    /// Between the end of a block's path and the start of the next block's.
    float GetWidestGap() const { return widestGap; }

private:
    struct Watched {
        Ref<Vantrel::Runner::WorldBlock> Block;
        bool IsShown = false;
    };

    void WatchChildrenOf(const Vantrel::Runner::WorldBlock& parent);
    void OnPlaceableCreated(const Ref<Vantrel::Placeable>& placeable,
                            const std::shared_ptr<Vantrel::Runner::WorldBlock>& block);
    void NoteAppearance(const Vantrel::Runner::WorldBlock& block, const Vector3& position);

    Ref<const Vantrel::Runner::CharacterRunnerModel> runner;
    std::vector<Watched> watched;
    std::map<std::string, float> nearestAppearances;
    float widestGap = 0;
};

} // namespace Quenlo::Playtest
