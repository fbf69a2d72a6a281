/*
 * Ties placements and their components to content keys, and moves an obstacle's traits between a
 * component and a detached data record. Both sides derive from `ObstacleTraits`, so one
 * description of the fields and one assignment serve them both.
 */
#include "model/config/levels/Placeable.h"

namespace Quenlo::Vantrel {

void PlaceableProxy::Describe(FieldTable<PlaceableProxy>& table) {
    table.Field("id", &PlaceableProxy::Id);
    table.Field("position", &PlaceableProxy::Position);
    table.Field("rotation", &PlaceableProxy::Rotation);
    table.Field("scale", &PlaceableProxy::Scale);
    table.Field("IgnoreMirroring", &PlaceableProxy::IgnoreMirroring);
    table.Field("customData", &PlaceableProxy::CustomData);
    table.Field("children", &PlaceableProxy::Children);
}

void Spawnable::Describe(FieldTable<Spawnable>& table) {
    table.Field("obstacleName", &Spawnable::ObstacleName);
}

void Placeable::Describe(FieldTable<Placeable>& table) {
    table.Field("dynamic", &Placeable::Dynamic);
}

void PlaceableGroupBehaviour::Describe(FieldTable<PlaceableGroupBehaviour>& table) {
    table.Field("type", &PlaceableGroupBehaviour::Type);
    table.Field("placeable", &PlaceableGroupBehaviour::Proxy);
}

void ObstacleTraits::Describe(FieldTable<ObstacleTraits>& table) {
    table.Field("canSlideUnder", &ObstacleTraits::CanSlideUnder);
    table.Field("ignoreShield", &ObstacleTraits::IgnoreShield);
    table.Field("canRunOnTop", &ObstacleTraits::CanRunOnTop);
    table.Field("isIndistructible", &ObstacleTraits::IsIndistructible);
}

void ObstacleBehaviourData::Describe(FieldTable<ObstacleBehaviourData>& table) {
    // The traits come from a second base class, so they are pulled in here explicitly. A trait
    // added to `ObstacleTraits::Describe` then reaches the record and the component alike.
    table.Inherit<ObstacleTraits>();
}

std::unique_ptr<PlaceableData> PlaceableObstacleBehaviour::GetPlaceableData() const {
    auto data = std::make_unique<ObstacleBehaviourData>();
    // The casts limit the assignment to the `ObstacleTraits` part, leaving the rest of the record
    // as constructed.
    static_cast<ObstacleTraits&>(*data) = *this;
    return data;
}

void PlaceableObstacleBehaviour::SetPlaceableData(const PlaceableData& data) {
    // The cast yields null for a record of another kind, and the obstacle then keeps the traits it
    // had.
    if (const auto* traits = dynamic_cast<const ObstacleBehaviourData*>(&data))
        static_cast<ObstacleTraits&>(*this) = *traits;
}

void PlaceableObstacleBehaviour::Describe(FieldTable<PlaceableObstacleBehaviour>& table) {
    table.Inherit<ObstacleTraits>();
}

} // namespace Quenlo::Vantrel
