#pragma once

#include "engine/scene/Component.h"
#include "shell/screen_stack/Observers.h"

#include <vector>

namespace Quenlo::Engine {
class Camera;
class Canvas;
} // namespace Quenlo::Engine

namespace Quenlo {

/// Keeps one aspect of the stacked screens' drawing in order, after every change of the stack.
class ScreenLayer : public Engine::Component, public IStateStackDelegate {
    QN_TYPE(ScreenLayer, Component);

    void OnCurrentStateWillChange(const StateStack& stack, IStateBase& newState) override;
    void OnCurrentStateDidChange(const StateStack& stack, IStateBase& newState) override;

protected:
    void WhenCreated() override { InitializeOnce(); }

    /// Runs once: at creation, or at the first change if that comes earlier.
    virtual void Initialize() {}
    virtual void UpdateSortOrder(const StateStack& /*stack*/) {}

private:
    void InitializeOnce();

    bool initialized = false;
};

/// Stacks the screens' canvases in front of the UI camera, and hides those under an opaque screen.
class ScreenUiLayer : public ScreenLayer {
    QN_TYPE(ScreenUiLayer, ScreenLayer);

    /// Between neighbouring screens, both in sorting order and in distance.
    static constexpr int ScreenOffset = 40;
    /// The highest position on the stack, counted from 0.
    static constexpr int MaxStates = 10;

    Ref<Engine::Camera> UiCamera;

    void OnCurrentStateWillChange(const StateStack& stack, IStateBase& newState) override;

    static void Describe(FieldTable<ScreenUiLayer>& table);

protected:
    void UpdateSortOrder(const StateStack& stack) override;
    void ShowThroughCamera(Engine::Canvas& canvas) const;
};

/// Also dims everything below the topmost pop-up that asks for it. The shade comes and goes as the pop-up does.
class ScreenUiLayerWithBackground : public ScreenUiLayer {
    QN_TYPE(ScreenUiLayerWithBackground, ScreenUiLayer);

    /// It fades if it has a canvas group.
    Ref<Engine::Canvas> PopupBackgroundTemplate;

    void OnCurrentStateDidChange(const StateStack& stack, IStateBase& newState) override;

    static void Describe(FieldTable<ScreenUiLayerWithBackground>& table);

private:
    void Initialize() override;
    void LateUpdate() override;

    void SetShade(float value);

    Ref<Engine::Canvas> background;
    std::vector<Ref<IStateBase>> popups;
    Ref<IStateBase> ground;
    float shade = 0;
};

/// Shows the world views that no opaque screen covers. Its camera, if it has one, is on only while one is shown.
class ScreenWorldLayer : public ScreenLayer {
    QN_TYPE(ScreenWorldLayer, ScreenLayer);

    Ref<Engine::Camera> WorldCamera;

    static void Describe(FieldTable<ScreenWorldLayer>& table);

private:
    void UpdateSortOrder(const StateStack& stack) override;
};

} // namespace Quenlo
