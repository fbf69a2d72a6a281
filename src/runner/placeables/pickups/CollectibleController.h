#pragma once

#include "runner/placeables/PlaceableController.h"

namespace Quenlo::Vantrel::Runner {

/// The base of the pickups' views. By itself it is never collected.
class PlaceableCollectible : public Placeable {
    QN_TYPE(PlaceableCollectible, Placeable);

    PlaceableType GetEditorType() const override { return PlaceableType::Collectible; }
};

/// Something that the character takes by coming near, without physics. A fast character is tested along the whole way
/// that it came in the frame, so it cannot step over a pickup.
class CollectibleController : public PlaceableControllerBase {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

protected:
    /// The pick-up radius.
    virtual float GetCollisionDistance() const;
    virtual void Animate(float /*deltaTime*/) {}
    /// Hides the view and leaves.
    virtual void Collect();
    /// Whether the magnet has caught it. It stays caught when the magnet runs out.
    bool IsMagnetized() const { return isMagnetized; }

    /// The object whose position counts: the view's own, unless the kind sets another.
    Ref<Engine::SceneObject> PlaceableTransform;
    bool IsMagnetizable = false;

private:
    bool CheckCollision() const;
    /// Whether the magnet has brought it close enough.
    bool CheckMagnetizedCollision(float deltaTime);

    bool isMagnetized = false;
    bool collected = false;
};

} // namespace Quenlo::Vantrel::Runner
