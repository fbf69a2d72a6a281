#pragma once

#include "playtest/autopilot/Route.h"
#include "playtest/autopilot/Sighting.h"

#include <unordered_map>
#include <vector>

namespace Quenlo::Engine {
class BoxCollider;
}

namespace Quenlo::Vantrel {
class Placeable;
}

namespace Quenlo::Vantrel::Runner {
class RunnerObjectsController;
}

namespace Quenlo::Playtest {

/// Tells what stands and moves along a route. Whatever is solid on the obstacle layer is seen without being known, and
/// its motion is measured from one look to the next. Anything else needs a line in `KnownKinds` (Senses.cpp).
class Senses {
public:
    /// In gold bars.
    static constexpr float PowerUpWorth = 8;

    /// Throws when `KnownKinds` names a view that the game lacks.
    Senses();

    /// `time` is the run's, in seconds. Power-ups that are not wanted are things to keep away from.
    std::vector<Sighting> Look(const Vantrel::Runner::RunnerObjectsController& run, const Route& route, double time,
                               bool wantsPowerUps);
    /// The world has moved by minus the offset.
    void Recenter(const Vector3& offset);

private:
    struct Trail {
        /// In the world, at the last look.
        Vector3 Centre;
        Playtest::Motion Motion;
    };

    void SeeObstacles(const Route& route);
    void SeeKnownKind(const Vantrel::Placeable& placeable, const Route& route);
    /// Null if it is not along the route.
    Sighting* SeeBox(const Engine::BoxCollider& collider, Nature nature, const Route& route);
    void SeeSpot(const Vantrel::Placeable& placeable, Nature nature, float worth, const Route& route);
    template <class Controller>
    void SeePickups(const Vantrel::Runner::RunnerObjectsController& run, float worth, const Route& route);
    Motion MeasureMotion(const Engine::BoxCollider& collider, const Route::Station& station);

    std::vector<Sighting> sightings;
    /// Of the boxes of this look, and of the one before.
    std::unordered_map<const Engine::BoxCollider*, Trail> trails;
    std::unordered_map<const Engine::BoxCollider*, Trail> earlierTrails;
    double lookTime = 0;
    float secondsBetweenLooks = 0;
};

} // namespace Quenlo::Playtest
