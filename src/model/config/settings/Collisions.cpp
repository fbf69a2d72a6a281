/*
 * Decides which engine layers the game may use and builds a layer mask from them, one accepted
 * layer at a time.
 */
#include "model/config/settings/Collisions.h"

#include "core/errors/Exceptions.h"
#include "model/config/settings/GameLayers.h"

namespace Quenlo::Vantrel {
namespace {

constexpr int FirstGameLayer = 8;
constexpr int LastGameLayer = 22;

} // namespace

bool GameLayerUtils::IsSupportedLayer(int layer) {
    return layer == GameLayers::Default || (layer >= FirstGameLayer && layer <= LastGameLayer);
}

bool GameLayerUtils::IsImmutableLayer(int layer) {
    return layer == GameLayers::Immutable;
}

GameLayerMask& GameLayerMask::AddLayer(int layer) {
    // Checked before the mask is touched, so a refused layer, such as 5, leaves it unchanged.
    if (!GameLayerUtils::IsSupportedLayer(layer))
        throw NotSupportedException("Not supported layer with ID " + std::to_string(layer));
    Mask |= Engine::MaskOf(layer);
    return *this;
}

} // namespace Quenlo::Vantrel
