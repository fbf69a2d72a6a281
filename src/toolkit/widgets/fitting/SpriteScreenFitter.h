#pragma once

#include "engine/scene/Component.h"

namespace Quenlo::Engine {
class Camera;
class SpriteRenderer;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// Stretches the sprite on its object over a camera's view: before it is first drawn, and when the screen is resized.
class SpriteScreenFitter final : public Engine::Component {
    QN_TYPE(SpriteScreenFitter, Component);

    /// By default the main camera.
    void SetCamera(const Ref<Engine::Camera>& camera) { currentCamera = camera; }

    static void Describe(FieldTable<SpriteScreenFitter>& table);

protected:
    void WhenStarted() override;

private:
    void PrepareFor(Engine::Camera& drawing);
    void Fit(const Engine::Camera& camera);

    /// The distance in front of the camera.
    float zWorldOffset = 10;
    bool updateEveryFrame = false;
    Ref<Engine::Camera> currentCamera;

    Ref<Engine::SpriteRenderer> spriteRenderer;
    bool prerender = true;
};

} // namespace Quenlo::Vantrel
