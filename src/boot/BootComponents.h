#pragma once

#include "engine/assets/AssetReference.h"
#include "engine/scene/Component.h"
#include "toolkit/widgets/FrameRateMeter.h"

#include <memory>

namespace Quenlo::Engine {
class Texture;
class UiRawImage;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// The first scene's one job: to have the main scene replace it.
class BootstrapComponent final : public Engine::Component {
    QN_TYPE(BootstrapComponent, Component);

    static void Describe(FieldTable<BootstrapComponent>& table);

private:
    void WhenCreated() override;

    Engine::AssetReference mainScene;
};

/// Shows the splash picture, which the boot scene and the loading screen share so that it is decoded once.
class SplashImageComponent final : public Engine::Component {
    QN_TYPE(SplashImageComponent, Component);

    static void Describe(FieldTable<SplashImageComponent>& table);

private:
    void WhenCreated() override;
    void WhenDestroyed() override;
    /// Crops the picture to the screen's shape instead of stretching it.
    void LateUpdate() override;

    Ref<Engine::UiRawImage> rawImage;
    /// Set on the last one to show it.
    bool destroySharedTextureOnObjectDestroy = false;
};

/// Keeps the screen awake until the player has not touched it for a while of game time.
class SleepTimeComponent final : public Engine::Component {
    QN_TYPE(SleepTimeComponent, Component);

    static void Describe(FieldTable<SleepTimeComponent>& table);

private:
    void WhenCreated() override;
    void Update() override;

    int minutesBeforeAllowingSleep = 2;
    float elapsedTime = 0;
};

/// Shows the frame rate from the moment that the player's settings ask for it until the process ends.
class FpsCounter final : public Engine::Component {
    QN_TYPE(FpsCounter, Component);

    static void Describe(FieldTable<FpsCounter>& table);

private:
    void Update() override;
    void CountFrame();

    Ref<Engine::SceneObject> canvasRoot;
    Ref<Engine::UiText> fpsText;
    /// Seconds between two read-outs.
    float updateFrequency = 1;
    bool isDisplayingFps = false;
    FrameRateMeter meter;
};

} // namespace Quenlo::Vantrel
