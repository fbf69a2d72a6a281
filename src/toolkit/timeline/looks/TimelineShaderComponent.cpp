/*
 * Swaps a target's material for a copy to animate, and back again. The base class holds the order
 * of steps and the state, while the two subclasses say how a UI graphic or a renderer reads and
 * takes a material. `IsAnimating` links the two halves: assigning sets it once the copy is in
 * place, and reverting acts only while it is set.
 */
#include "toolkit/timeline/looks/TimelineShaderComponent.h"

#include "core/errors/Exceptions.h"
#include "engine/render/Renderer.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/text/UiText.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

/// What a picture without a material of its own is drawn with. A text is not: it takes its font's.
std::shared_ptr<Material> FindCanvasMaterial(const Ref<Graphic>& graphic) {
    const Ref<Canvas> canvas = graphic->GetOwner().GetComponentInParent<Canvas>(Include::Inactive);
    if (!canvas || graphic.As<UiText>())
        return nullptr;
    // The nearest canvas's default wins over the root canvas's.
    return canvas->DefaultMaterial ? canvas->DefaultMaterial : canvas->GetRoot().DefaultMaterial;
}

} // namespace

const std::shared_ptr<Material>& TimelineShaderComponent::GetOriginalMaterial() {
    // Read from the target only while nothing is remembered. With the copy in place, the target
    // would answer with that copy instead.
    if (!originalMaterial)
        originalMaterial = GetBindingMaterial();
    return originalMaterial;
}

void TimelineShaderComponent::AssignAnimatedMaterial() {
    // Otherwise the last copy would be taken for the target's own material.
    RevertMaterial();
    originalMaterial = GetBindingMaterial();
    if (!originalMaterial)
        throw NullReferenceException("\"" + GetOwner().GetPath() + "\" has no material to animate");
    AnimatedMaterial = originalMaterial->Copy("AnimatedMaterial");
    SetBindingMaterial(AnimatedMaterial);
    IsAnimating = true;
}

void TimelineShaderComponent::RevertMaterial() {
    // The flag is cleared even if the target is gone, so a second call does nothing. The target is
    // tested because this also runs on destruction, when it may no longer exist.
    if (std::exchange(IsAnimating, false) && GetTarget())
        SetBindingMaterial(originalMaterial);
}

void TimelineImageShaderComponent::Describe(FieldTable<TimelineImageShaderComponent>& table) {
    table.Field("targetImage", &TimelineImageShaderComponent::TargetImage).Required();
}

Ref<Component> TimelineImageShaderComponent::GetTarget() const {
    return TargetImage;
}

std::shared_ptr<Material> TimelineImageShaderComponent::GetBindingMaterial() const {
    return TargetImage->GetMaterial() ? TargetImage->GetMaterial() : FindCanvasMaterial(TargetImage);
}

void TimelineImageShaderComponent::SetBindingMaterial(const std::shared_ptr<Material>& material) {
    // `GetBindingMaterial` may have answered with the canvas's default. Handing that back as null
    // leaves the graphic without a material of its own, as it was before, so it goes on following
    // its canvas.
    TargetImage->SetMaterial(material == FindCanvasMaterial(TargetImage) ? nullptr : material);
}

void TimelineRendererShaderComponent::Describe(FieldTable<TimelineRendererShaderComponent>& table) {
    table.Field("targetRenderer", &TimelineRendererShaderComponent::TargetRenderer).Required();
}

Ref<Component> TimelineRendererShaderComponent::GetTarget() const {
    return TargetRenderer;
}

std::shared_ptr<Material> TimelineRendererShaderComponent::GetBindingMaterial() const {
    return TargetRenderer->GetSharedMaterial();
}

void TimelineRendererShaderComponent::SetBindingMaterial(const std::shared_ptr<Material>& material) {
    TargetRenderer->SetSharedMaterial(material);
}

} // namespace Quenlo::Timeline
