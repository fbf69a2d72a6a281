#pragma once

#include "core/json/JsonValue.h"
#include "core/object/Ref.h"
#include "playtest/autopilot/TrackWatch.h"

namespace Quenlo::Vantrel {
struct CharacterRunnerCollision;
}

namespace Quenlo::Vantrel::Runner {
class RunnerObjectsController;
}

namespace Quenlo::Playtest {

/// How far one run has come, how its track was laid, and all that the runner has hit, even where a shield took the
/// blow.
class RunLog : public Trackable {
public:
    explicit RunLog(Vantrel::Runner::RunnerObjectsController& run);

    /// Call after each frame.
    void Update();
    JsonValue Describe() const;

    /// Hits are noted, but do the runner no harm.
    bool IsRunnerSpared = false;

private:
    void OnCollision(Vantrel::CharacterRunnerCollision& collision);

    Ref<Vantrel::Runner::RunnerObjectsController> run;
    TrackWatch track;
    double distance = 0;
    std::optional<double> distanceOfLastHit;
    JsonValue::Array hits;
};

} // namespace Quenlo::Playtest
