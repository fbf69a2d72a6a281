/*
 * Keeps inner canvases, particles and other renderers at an offset from the sorting order of a
 * screen's canvas, and hides them with it. The canvas comes from UpdateSortingOrder or, failing
 * that, from a search when the component starts; the subclass then writes the order. Nothing here
 * polls the canvas, so a later change of its order or visibility needs another call.
 */
#include "shell/screen_stack/layers/LayeredComponents.h"

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/canvas/Canvas.h"

#include <fmt/format.h>

namespace Quenlo {

using namespace Engine;

namespace {

void Follow(Renderer& renderer, const Canvas& canvas, int offset) {
    renderer.GetOwner().SetActive(canvas.IsEnabled());
    renderer.SortingOrder = canvas.SortingOrder + offset;
}

} // namespace

void LayeredComponentBase::UpdateSortingOrder(const Ref<Canvas>& canvas) {
    relativeCanvas = canvas;
    UpdateOrderInLayer(*canvas);
}

void LayeredComponentBase::WhenStarted() {
    if (relativeCanvas)
        return;
    // The search starts at the parent, or an inner canvas could find itself.
    const Ref<SceneObject> parent = GetOwner().GetParent();
    const Ref<Canvas> nearest = parent ? parent->GetComponentInParent<Canvas>() : nullptr;
    if (!nearest)
        throw NullReferenceException(fmt::format("LayeredComponent [{}] should be inside a canvas.", GetName()));
    UpdateSortingOrder(nearest);
}

void LayeredCanvasComponent::UpdateOrderInLayer(const Canvas& canvas) {
    Canvas& inner = *GetOwner().GetComponent<Canvas>();
    // Only the first call reads the authored order, since it is overwritten here. An authored 3
    // gives 43 under a canvas at 40, then 83 at 80, not 123.
    layerOffset = layerOffset.value_or(inner.SortingOrder);
    inner.SetEnabled(canvas.IsEnabled());
    inner.SortingOrder = canvas.SortingOrder + *layerOffset;
}

void LayeredParticleComponent::UpdateOrderInLayer(const Canvas& canvas) {
    Renderer& particles = *GetOwner().GetComponent<Renderer>();
    layerOffset = layerOffset.value_or(particles.SortingOrder);
    Follow(particles, canvas, *layerOffset);
}

void LayeredRendererComponent::Describe(FieldTable<LayeredRendererComponent>& table) {
    table.Field("orderInLayer", &LayeredRendererComponent::OrderInLayer);
    table.Field("targetRenderer", &LayeredRendererComponent::TargetRenderer);
}

void LayeredRendererComponent::UpdateOrderInLayer(const Canvas& canvas) {
    if (!TargetRenderer)
        TargetRenderer = GetOwner().GetComponent<Renderer>();
    if (TargetRenderer)
        Follow(*TargetRenderer, canvas, OrderInLayer);
}

} // namespace Quenlo
