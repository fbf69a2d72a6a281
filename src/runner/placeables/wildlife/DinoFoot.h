#pragma once

#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"

namespace Quenlo::Engine {
class Material;
class Renderer;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {
class SimpleTimeline;
}

namespace Quenlo::Vantrel::Runner {

class DinoFootData final : public PlaceableData {
    QN_TYPE(DinoFootData, PlaceableData);

    /// Without the first it stands there from the start; without the second it stays, unless a flight comes.
    bool AnimateIn = false;
    bool AnimateOut = false;
    float ShowDistance = 0;
    float HideDistance = 0;
    /// In seconds.
    float CameraShakeDuration = 0;

    static void Describe(FieldTable<DinoFootData>& table);
};

/// The leg of a giant, which stamps down on the track and lifts off again.
class PlaceableDinoFoot final : public PlaceableWith<DinoFootData> {
    QN_TYPE(PlaceableDinoFoot, PlaceableWith);

    /// With the seconds for which the ground shakes.
    Event<float> OnDinoFootDown;

    void Reset();
    void PlayShowAnimation();
    void PlayHideAnimation();
    /// For its timeline, as the foot touches the ground.
    void OnFootDown() { OnDinoFootDown.Raise(Data.CameraShakeDuration); }

    static void Describe(FieldTable<PlaceableDinoFoot>& table);

private:
    Ref<Engine::SceneObject> meshRoot;
    Ref<SimpleTimeline> showSimpleTimeline;
    Ref<SimpleTimeline> hideSimpleTimeline;
    Ref<Engine::Renderer> legMesh;
    std::shared_ptr<Engine::Material> normalLegMaterial;
    std::shared_ptr<Engine::Material> staticLegMaterial;
};

/// Brings the foot down and takes it away as the character comes on, once each, and shakes the camera.
class DinoFootController final : public PlaceableController<PlaceableDinoFoot> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

private:
    enum class Stage { Waiting, Shown, Hidden };

    void ShakeGround(float duration);
    void StopShaking();

    Stage stage = Stage::Waiting;
    bool shakingGround = false;
    float shakeGroundTimer = 0;
};

} // namespace Quenlo::Vantrel::Runner
