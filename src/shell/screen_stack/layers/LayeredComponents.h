#pragma once

#include "engine/scene/Component.h"

#include <optional>

namespace Quenlo::Engine {
class Canvas;
class Renderer;
} // namespace Quenlo::Engine

namespace Quenlo {

/// Makes something inside a screen's canvas follow that canvas's sorting order and visibility.
class LayeredComponentBase : public Engine::Component {
    QN_TYPE(LayeredComponentBase, Component);

    /// Follows this canvas from now on, starting at once.
    void UpdateSortingOrder(const Ref<Engine::Canvas>& canvas);

protected:
    /// Follows the nearest canvas above, unless it was given one.
    void WhenStarted() override;

    virtual void UpdateOrderInLayer(const Engine::Canvas& canvas) = 0;

private:
    Ref<Engine::Canvas> relativeCanvas;
};

/// For an inner canvas, whose authored sorting order is its offset.
class LayeredCanvasComponent : public LayeredComponentBase {
    QN_TYPE(LayeredCanvasComponent, LayeredComponentBase);

private:
    void UpdateOrderInLayer(const Engine::Canvas& canvas) override;

    std::optional<int> layerOffset;
};

/// For a particle system, whose authored sorting order is its offset.
class LayeredParticleComponent : public LayeredComponentBase {
    QN_TYPE(LayeredParticleComponent, LayeredComponentBase);

private:
    void UpdateOrderInLayer(const Engine::Canvas& canvas) override;

    std::optional<int> layerOffset;
};

/// For any renderer; by default the one on its own object.
class LayeredRendererComponent : public LayeredComponentBase {
    QN_TYPE(LayeredRendererComponent, LayeredComponentBase);

    int OrderInLayer = 0;
    Ref<Engine::Renderer> TargetRenderer;

    static void Describe(FieldTable<LayeredRendererComponent>& table);

private:
    void UpdateOrderInLayer(const Engine::Canvas& canvas) override;
};

} // namespace Quenlo
