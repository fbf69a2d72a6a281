/*
 * Hands a stored list of materials to Rendering for compiling ahead of use.
 */
#include "engine/render/assets/ShaderVariantCollection.h"

#include "engine/render/Rendering.h"

namespace Quenlo::Engine {

void ShaderVariantCollection::Describe(FieldTable<ShaderVariantCollection>& table) {
    table.Field("variants", &ShaderVariantCollection::Variants);
}

void ShaderVariantCollection::WarmUp() {
    Rendering::WarmUp(Variants);
    // Set once Rendering has taken the list, and not reset here when Variants changes.
    warmedUp = true;
}

} // namespace Quenlo::Engine
