#pragma once

#include "core/math/Curve.h"
#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/traps/HangingPlaceable.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

class OscillatingAnchorData final : public HangingData {
    QN_TYPE(OscillatingAnchorData, HangingData);

    bool Oscillate = true;
    float ActivationDistance = 0;
    /// How far out it is, as a share of `MaxAngle`, over one swing from side to side: from 1 to 0 and back to 1.
    Curve AnimationCurve;
    float SecondsPerOscillation = 1;
    /// In degrees.
    float MaxAngle = 0;

    static void Describe(FieldTable<OscillatingAnchorData>& table);
};

/// A ship's anchor that swings across the lanes.
class PlaceableOscillatingAnchor final : public PlaceableWith<OscillatingAnchorData, HangingPlaceable> {
    QN_TYPE(PlaceableOscillatingAnchor, PlaceableWith);

    void OnSpawn() override;
    void ActivateOscillation();
    void UpdateOscillationAnimation(float deltaTime);
    /// Out of the way of the camera, which comes after the character.
    void HaulUp();

    static void Describe(FieldTable<PlaceableOscillatingAnchor>& table);

private:
    Ref<Engine::SceneObject> rotationAnchor;
    /// Plays with each swing.
    Ref<Engine::Director> oscillatingAnchorTimeline;
    Ref<Engine::Director> haulTimeline;
    /// The share of the swing that is done.
    float evaluationTime = 0;
    bool goingForward = true;
};

/// Lets the anchor go when the character comes near, and tells the character from which side it was hit.
class OscillatingAnchorController final : public PlaceableController<PlaceableOscillatingAnchor> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

private:
    void OnPlayerCollision(Engine::SceneObject& obstacle, Engine::SceneObject& player);

    bool animationActivated = false;
    bool isPassed = false;
    /// The character lies where it swings.
    bool isObstructed = false;
};

} // namespace Quenlo::Vantrel::Runner
