#pragma once

#include "engine/scene/Component.h"
#include "model/config/levels/PlaceableProxy.h"

namespace Quenlo::Vantrel {

/// The objects made from one template.
class IPlaceablePool : public Trackable {
public:
    /// Inactive; the last one is handed out next.
    std::vector<Ref<Engine::SceneObject>> Available;
    /// In use.
    std::vector<Ref<Engine::SceneObject>> Unavailable;
};

/// The base of everything that a run takes from a pool.
class Spawnable : public Engine::Component {
    QN_TYPE(Spawnable, Engine::Component);

    Ref<IPlaceablePool> PoolReference;
    /// The name of the template that it was made from, which the pool sets.
    std::string ObstacleName;

    /// Called each time the pool hands the object out.
    virtual void OnSpawn() {}

    static void Describe(FieldTable<Spawnable>& table);
};

enum class PlaceableType { Obstacle, Collectible, Trigger };

/// The view of something on the track. It is pooled, so all that differs between placements travels as its data.
class Placeable : public Spawnable {
    QN_TYPE(Placeable, Spawnable);

    bool Dynamic = false;

    virtual PlaceableType GetEditorType() const { return PlaceableType::Obstacle; }
    /// Null for a kind that has none.
    virtual std::unique_ptr<PlaceableData> GetPlaceableData() const { return nullptr; }
    /// A record of another kind is ignored.
    virtual void SetPlaceableData(const PlaceableData& /*data*/) {}
    /// On a mirrored block most things only change sides; one that answers true becomes its own mirror image too.
    virtual bool FlipsWhenMirrored() const { return false; }

    static void Describe(FieldTable<Placeable>& table);
};

class PlaceableGroupBehaviour : public Placeable {
    QN_TYPE(PlaceableGroupBehaviour, Placeable);

    PlaceableType Type = PlaceableType::Obstacle;
    PlaceableProxy Proxy;

    PlaceableType GetEditorType() const override { return Type; }

    static void Describe(FieldTable<PlaceableGroupBehaviour>& table);
};

/// How the runner meets an obstacle.
struct ObstacleTraits {
    bool CanSlideUnder = false;
    bool IgnoreShield = false;
    bool CanRunOnTop = true;
    /// Survives the sweep that follows a continue or a lost shield.
    bool IsIndistructible = false;

    static void Describe(FieldTable<ObstacleTraits>& table);
};

class ObstacleBehaviourData : public PlaceableData, public ObstacleTraits {
    QN_TYPE(ObstacleBehaviourData, PlaceableData);

    static void Describe(FieldTable<ObstacleBehaviourData>& table);
};

class PlaceableObstacleBehaviour : public Placeable, public ObstacleTraits {
    QN_TYPE(PlaceableObstacleBehaviour, Placeable);

    std::unique_ptr<PlaceableData> GetPlaceableData() const override;
    void SetPlaceableData(const PlaceableData& data) override;

    static void Describe(FieldTable<PlaceableObstacleBehaviour>& table);
};

class PlaceableTriggersBehaviour : public Placeable {
    QN_TYPE(PlaceableTriggersBehaviour, Placeable);

    PlaceableType GetEditorType() const override { return PlaceableType::Trigger; }
};

} // namespace Quenlo::Vantrel
