/*
 * Changes the materials of a renderer on entering a clip and undoes that on leaving. Both clips
 * look up their material by key when they are copied for a director, and keep the pointer in
 * between. The renderer is resolved anew on each call, and nothing happens if there is none.
 */
#include "toolkit/timeline/looks/MaterialClips.h"

#include "engine/render/Renderer.h"
#include "engine/timeline/Director.h"

#include <algorithm>

namespace Quenlo::Timeline {

using namespace Engine;

void MaterialAppendAsset::Describe(FieldTable<MaterialAppendAsset>& table) {
    table.Field("renderer", &MaterialAppendAsset::Target);
    table.Field("materialToAppend", &MaterialAppendAsset::MaterialToAppend);
}

void MaterialAppendAsset::WhenCopiedFor(const Director& director) {
    // The cast gives null when the asset under that key is not a material.
    material = std::dynamic_pointer_cast<Material>(director.GetAsset(MaterialToAppend));
}

void MaterialAppendAsset::WhenEntered(Director&) {
    if (const Ref<Renderer> renderer = Target.Target.As<Renderer>())
        renderer->Materials.push_back(material);
}

void MaterialAppendAsset::WhenLeft(float) {
    const Ref<Renderer> renderer = Target.Target.As<Renderer>();
    if (!renderer)
        return;
    // Not simply the last one: another clip may have appended its own since.
    std::vector<std::shared_ptr<Material>>& materials = renderer->Materials;
    // The search runs from the back, so it finds the latest entry with this pointer. In {A, M, B}
    // the reverse iterator stands at M but its base() at B, hence the std::prev; erasing leaves
    // {A, B}.
    if (const auto appended = std::find(materials.rbegin(), materials.rend(), material); appended != materials.rend())
        materials.erase(std::prev(appended.base()));
}

void ChangeMaterialAsset::Describe(FieldTable<ChangeMaterialAsset>& table) {
    table.Field("target", &ChangeMaterialAsset::Target);
    table.Field("newMaterial", &ChangeMaterialAsset::NewMaterial);
}

void ChangeMaterialAsset::WhenCopiedFor(const Director& director) {
    material = std::dynamic_pointer_cast<Material>(director.GetAsset(NewMaterial));
}

void ChangeMaterialAsset::WhenEntered(Director&) {
    if (const Ref<Renderer> renderer = Target.Target.As<Renderer>()) {
        // The old material must be read before the next line replaces it, since WhenLeft gives
        // this one back.
        originalMaterial = renderer->GetSharedMaterial();
        renderer->SetSharedMaterial(material);
    }
}

void ChangeMaterialAsset::WhenLeft(float) {
    // A material that was the renderer's own becomes so again; a shared one stays shared.
    if (const Ref<Renderer> renderer = Target.Target.As<Renderer>())
        renderer->SetOwnMaterial(std::move(originalMaterial));
}

} // namespace Quenlo::Timeline
