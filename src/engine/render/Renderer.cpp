/*
 * Keeps a renderer's materials and enters it into the process-wide list of enabled renderers that
 * scene collection walks. The first material may be shared with others, and a weak reference marks
 * the one that belongs to this renderer alone, so repeated requests for an own material do not
 * copy again.
 */
#include "engine/render/Renderer.h"

#include "core/object/ProcessWide.h"

namespace Quenlo::Engine {
namespace {

constexpr const char* InstanceSuffix = " (Instance)";

} // namespace

void Renderer::Describe(FieldTable<Renderer>& table) {
    table.Field("materials", &Renderer::Materials);
    table.Field("sortingOrder", &Renderer::SortingOrder);
    table.Field("tint", &Renderer::Tint);
}

const ActiveList<Renderer>& Renderer::GetEnabled() {
    return ProcessWide<ActiveList<Renderer>>();
}

std::shared_ptr<Material> Renderer::GetSharedMaterial() const {
    return Materials.empty() ? nullptr : Materials.front();
}

void Renderer::SetSharedMaterial(std::shared_ptr<Material> material) {
    // Calling front() on an empty vector is undefined, so a slot is made first.
    if (Materials.empty())
        Materials.emplace_back();
    Materials.front() = std::move(material);
}

std::shared_ptr<Material> Renderer::GetOwnMaterial() {
    const std::shared_ptr<Material> material = GetSharedMaterial();
    // Compared with what stands in front now, because Materials is public and can be changed
    // directly. The weak reference does not keep a dropped copy alive.
    if (material && material != ownMaterial.lock())
        SetOwnMaterial(material->Copy(material->Name + InstanceSuffix));
    return GetSharedMaterial();
}

void Renderer::SetOwnMaterial(std::shared_ptr<Material> material) {
    // Any other material may still be shared, and is copied before it is handed out to be changed.
    if (material && material->Name.ends_with(InstanceSuffix))
        ownMaterial = material;
    SetSharedMaterial(std::move(material));
}

void Renderer::WhenEnabled() {
    ProcessWide<ActiveList<Renderer>>().Add(*this);
}

void Renderer::WhenDisabled() {
    ProcessWide<ActiveList<Renderer>>().Remove(*this);
}

DrawOptions Renderer::GetDrawOptions() const {
    return {.Tint = Tint, .SortingOrder = SortingOrder, .SortPoint = GetOwner().GetPosition()};
}

} // namespace Quenlo::Engine
