/*
 * Gathers the objects that make up an asset, with the asset itself last, after the parts a
 * template lists.
 */
#include "engine/assets/loading/LoadedAsset.h"

#include "engine/assets/Template.h"

namespace Quenlo::Engine {

std::vector<Object*> ListPartsOf(Asset& asset) {
    const auto* asTemplate = dynamic_cast<const Template*>(&asset);
    std::vector<Object*> parts = asTemplate ? asTemplate->ListParts() : std::vector<Object*>();
    parts.push_back(&asset);
    return parts;
}

} // namespace Quenlo::Engine
