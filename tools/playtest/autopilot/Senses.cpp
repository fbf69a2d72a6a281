/*
 * Turns the boxes and placeables of the game world into sightings in the space of a route. A look
 * gathers from three sources in turn: the live obstacle boxes of the physics world, the placeables
 * of the route's blocks that the table of known kinds lists, and the pickups. What the route
 * cannot locate is left out. The motion of a box comes from comparing its centre with the one kept
 * from the look before, so Recenter must be called whenever the world is shifted between two
 * looks.
 */
#include "playtest/autopilot/Senses.h"

#include "core/errors/Exceptions.h"
#include "core/fields/TypeInfo.h"
#include "engine/physics/PhysicsWorld.h"
#include "model/config/settings/GameLayers.h"
#include "runner/characters/controller/CharacterRunnerDriver.h"
#include "runner/placeables/pickups/Gold.h"
#include "runner/placeables/pickups/PowerUps.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Playtest {

using namespace Engine;
using namespace Vantrel;
using namespace Vantrel::Runner;

namespace {

constexpr float BarWorth = 1;
constexpr float PileWorth = 5;

struct KnownKind {
    /// The type of the placeable's view.
    std::string_view View;
    Playtest::Nature Nature;
    // Reaches a sighting only through SeeSpot, so it has no effect on a kind that is seen by its
    // boxes.
    float Worth = 0;
};

constexpr std::string_view ShipProjectile = "PlaceableGorvoShipProjectile";

/// Teach the autopilot a new kind of placeable here. The nature goes to each box of the view that is not a live
/// obstacle: its triggers, and whatever is still switched off. A view without any box counts as one lane where it
/// stands.
constexpr KnownKind KnownKinds[] = {
    {"PlaceableDinoFoot", Nature::Threat},
    {"PlaceableFallingEgg", Nature::Threat},
    {"PlaceableFeralPlant", Nature::Threat},
    {ShipProjectile, Nature::Solid},
    {"PlaceableGrapeBarrel", Nature::Threat},
    {"PlaceableKrakenTentacle", Nature::Threat},
    {"PlaceablePusherRaccoon", Nature::Threat},
    {"PlaceableOscillatingAnchor", Nature::Pendulum},
    {"PlaceableRacoonThrower", Nature::Hole},
    {"PlaceableRoadHole", Nature::Hole},
    {"PlaceableBigRamp", Nature::Launcher},
    {"PlaceablePushUp", Nature::Launcher},
    {"PlaceablePushUpWithDistance", Nature::Launcher},
    {"PlaceableSwingRope", Nature::Launcher},
    {"PlaceableBonePickable", Nature::Prize, PileWorth},
    {"PlaceableBreakable", Nature::Prize, BarWorth},
    {"PlaceableCannonBallProjectilePickable", Nature::Prize, PileWorth},
    {"PlaceableSpeedPad", Nature::Prize, BarWorth},
};

constexpr Vector3 SpotSize{1, 1, 1};

const KnownKind* FindKind(const Placeable& placeable) {
    const auto kind = std::ranges::find(KnownKinds, std::string_view(placeable.GetType().Name), &KnownKind::View);
    return kind == std::end(KnownKinds) ? nullptr : kind;
}

bool IsLiveObstacle(const BoxCollider& collider) {
    return !collider.IsTrigger && collider.GetOwner().Layer == GameLayers::Obstacles && collider.IsActiveAndEnabled();
}

/// Its arc says nothing of where it will be met; the spot that it is aimed at does.
bool IsFlyingAtASpot(const BoxCollider& collider) {
    // Both passes over the boxes skip what matches here, which leaves only the projectile's
    // triggers to be seen.
    const Ref<Placeable> placeable = collider.GetOwner().GetComponentInParent<Placeable>();
    return !collider.IsTrigger && placeable && placeable->GetType().Name == ShipProjectile;
}

Nature GetNatureOfObstacle(const BoxCollider& collider) {
    const auto traits = collider.GetOwner().GetComponent<PlaceableObstacleBehaviour>();
    return traits && traits->CanSlideUnder ? Nature::Arch : Nature::Solid;
}

/// Half the size of the box, along the axes of the road.
Vector3 MeasureReach(const BoxCollider& collider, const Route::Station& station) {
    // Each column of the matrix is one axis of the box in the world, scale included. The absolute
    // parts of the three half edges add up to the reach: a cube with edges of 2, turned by 45
    // degrees on the ground, reaches 0.71 + 0.71 = 1.41 both along and across the road.
    const Matrix4& toWorld = collider.GetOwner().GetLocalToWorld();
    Vector3 reach;
    for (int axis = 0; axis < 3; ++axis)
        reach += glm::abs(station.Align(Vector3(toWorld[axis]) * collider.Size[axis] / 2.f));
    return reach;
}

/// Notes the slope of a box that is tilted like a ramp, whose lower corner reaches beyond its top.
void MeasureRamp(const BoxCollider& collider, const Route::Station& station, Sighting& sighting) {
    constexpr float GentlestSlope = 0.05f;
    constexpr float SteepestSlope = 0.6f;
    const Vector3 size = sighting.Box.GetSize();
    // The ray starts one box height above the centre and ends at the centre, so its entry is the
    // top face at that spot.
    const auto top =
        collider.GetBox().FindEntry({collider.GetBox().GetCenter() + Axis::Up * size.y, -Axis::Up}, size.y);
    if (!top)
        return;
    // The normal of a face that rises ahead leans back, which makes its z negative and the slope
    // positive. Flat and falling tops stay below the gentlest slope and keep a slope of 0.
    const float slope = -station.Align(top->Normal).z / top->Normal.y;
    if (slope < GentlestSlope || slope > SteepestSlope)
        return;
    sighting.Slope = slope;
    // At the centre, the face lies below the top of the box by the entry distance less half the
    // height. Divided by the slope, that is how much further on the face gets there: with a height
    // of 2, an entry at 1.5 and a slope of 0.25, the far end is 0.5 / 0.25 = 2 units past the
    // centre.
    sighting.Box.Max.z = sighting.Box.GetCenter().z + (top->Distance - size.y / 2) / slope;
}

} // namespace

Senses::Senses() {
    // A misspelt name would never match in FindKind, and its kind would go unseen without a word.
    for (const KnownKind& kind : KnownKinds)
        if (!FindType(kind.View))
            throw InvalidOperationException(fmt::format("KnownKinds lists {}, which is no registered type", kind.View));
}

std::vector<Sighting> Senses::Look(const RunnerObjectsController& run, const Route& route, double time,
                                   bool wantsPowerUps) {
    // The first look counts from 0, which does no harm: without earlier trails the interval is not
    // used.
    secondsBetweenLooks = static_cast<float>(time - std::exchange(lookTime, time));
    // The trails of the last look become the ones to compare with, and the older ones are dropped.
    // A box that is missed in one look therefore starts again with a fresh motion.
    std::swap(trails, earlierTrails);
    trails.clear();

    SeeObstacles(route);
    for (const WorldBlock* block : route.GetBlocks())
        for (const Ref<Placeable>& placeable : block->BlockPlaceables)
            if (placeable && placeable->IsActiveAndEnabled())
                SeeKnownKind(*placeable, route);
    SeePickups<GoldBarController>(run, BarWorth, route);
    SeePickups<GoldPileController>(run, PileWorth, route);
    SeePickups<PowerPickUpController>(run, wantsPowerUps ? PowerUpWorth : -PowerUpWorth, route);
    return std::exchange(sightings, {});
}

void Senses::Recenter(const Vector3& offset) {
    // These become the earlier trails at the next look. Unshifted, a box that stands still would
    // seem to have leapt by the whole offset.
    for (auto& [collider, trail] : trails)
        trail.Centre -= offset;
}

void Senses::SeeObstacles(const Route& route) {
    const ActiveList<BoxCollider>& colliders = PhysicsWorld::Get().GetColliders();
    for (size_t index = 0; index < colliders.GetCount(); ++index) {
        const BoxCollider& collider = colliders[index];
        if (!IsLiveObstacle(collider) || IsFlyingAtASpot(collider))
            continue;
        // The pointer is good only until the next sighting is added, so the ramp is measured at
        // once.
        if (Sighting* sighting = SeeBox(collider, GetNatureOfObstacle(collider), route))
            MeasureRamp(collider, route.GetStation(sighting->Box.GetCenter().z), *sighting);
    }
}

void Senses::SeeKnownKind(const Placeable& placeable, const Route& route) {
    const KnownKind* kind = FindKind(placeable);
    if (!kind)
        return;
    const auto colliders = placeable.GetOwner().GetComponentsInChildren<BoxCollider>(Include::Inactive);
    // A prize is one spot even when it has boxes, so its worth is counted once.
    if (colliders.empty() || kind->Nature == Nature::Prize)
        return SeeSpot(placeable, kind->Nature, kind->Worth, route);
    // SeeObstacles has already noted the live obstacles. Taking them again would double the
    // sighting and measure its motion twice in one look.
    for (const Ref<BoxCollider>& collider : colliders)
        if (!IsLiveObstacle(*collider) && !IsFlyingAtASpot(*collider))
            SeeBox(*collider, kind->Nature, route);
}

Sighting* Senses::SeeBox(const BoxCollider& collider, Nature nature, const Route& route) {
    const std::optional<Vector3> centre = route.Locate(collider.GetBox().GetCenter());
    if (!centre)
        return nullptr;
    const Route::Station& station = route.GetStation(centre->z);
    const Vector3 reach = MeasureReach(collider, station);
    return &sightings.emplace_back(Sighting{
        .Nature = nature, .Box = {*centre - reach, *centre + reach}, .Motion = MeasureMotion(collider, station)});
}

void Senses::SeeSpot(const Placeable& placeable, Nature nature, float worth, const Route& route) {
    if (const std::optional<Vector3> place = route.Locate(placeable.GetOwner().GetPosition()))
        sightings.push_back({.Nature = nature, .Box = Bounds::FromCenter(*place, SpotSize), .Worth = worth});
}

template <class Controller>
void Senses::SeePickups(const RunnerObjectsController& run, float worth, const Route& route) {
    for (const Ref<Controller>& pickup : run.GetControllersOfType<Controller>())
        if (pickup->PlaceableView && pickup->PlaceableView->IsActiveAndEnabled())
            SeeSpot(*pickup->PlaceableView, Nature::Prize, worth, route);
}

Motion Senses::MeasureMotion(const BoxCollider& collider, const Route::Station& station) {
    Trail& trail = trails[&collider] = {.Centre = collider.GetBox().GetCenter()};
    // The history moves out of the old trail into the new one, so a box should be measured once a
    // look. The step is turned to the axes of the road before it is observed.
    if (const auto earlier = earlierTrails.find(&collider); earlier != earlierTrails.end()) {
        trail.Motion = std::move(earlier->second.Motion);
        trail.Motion.Observe(station.Align(trail.Centre - earlier->second.Centre), secondsBetweenLooks);
    }
    return trail.Motion;
}

} // namespace Quenlo::Playtest
