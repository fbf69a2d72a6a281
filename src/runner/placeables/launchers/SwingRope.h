#pragma once

#include "runner/characters/controller/TrackPushes.h"
#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/traps/HangingPlaceable.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

/// The arc is that of the jump after the release.
class SwingingRopeData final : public HangingData, public JumpArc {
    QN_TYPE(SwingingRopeData, HangingData);

    static void Describe(FieldTable<SwingingRopeData>& table);
};

/// A rope that carries whoever touches it across a gap.
class PlaceableSwingRope final : public PlaceableWith<SwingingRopeData, HangingPlaceable> {
    QN_TYPE(PlaceableSwingRope, PlaceableWith);

    /// Where the character's feet are while it hangs.
    Ref<Engine::SceneObject> CharacterAnchorPoint;
    Event<> OnEndSwing;

    void OnSpawn() override;
    void PlaySwing();
    /// For the timeline of the swing, at the point where the character lets go.
    void EndSwing() { OnEndSwing.Raise(); }

    static void Describe(FieldTable<PlaceableSwingRope>& table);

private:
    Ref<Engine::Director> swingTimeline;
    Ref<Engine::SceneObject> ropeAnchorPoint;
};

/// Hangs the character on the rope, and puts it back on the track as far ahead as it has been carried.
class SwingRopeController final : public PlaceableController<PlaceableSwingRope> {
public:
    void OnEnter() override;
    void OnExit() override;

private:
    void OnPlayerCollision(Engine::SceneObject& rope, Engine::SceneObject& player);
    void OnEndSwing();
    /// From the rope's frame, so that a re-centring of the world in mid-swing changes nothing.
    Vector3 GetOffset(const Vector3& position) const;

    bool isCarrying = false;
    Vector3 anchorPositionAtStart{0};
};

} // namespace Quenlo::Vantrel::Runner
