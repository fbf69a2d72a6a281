#include "model/config/settings/Collisions.h"

#include "core/errors/Exceptions.h"

namespace Quenlo::Vantrel {
namespace {

constexpr int DefaultLayer = 0;
constexpr int FirstGameLayer = 8;
constexpr int ImmutableLayer = 22;
constexpr int LastGameLayer = ImmutableLayer;

} // namespace

bool GameLayerUtils::IsSupportedLayer(int layer) {
    return layer == DefaultLayer || (layer >= FirstGameLayer && layer <= LastGameLayer);
}

bool GameLayerUtils::IsImmutableLayer(int layer) {
    return layer == ImmutableLayer;
}

GameLayerMask& GameLayerMask::AddLayer(int layer) {
    if (!GameLayerUtils::IsSupportedLayer(layer))
        throw NotSupportedException("Not supported layer with ID " + std::to_string(layer));
    Mask |= Engine::MaskOf(layer);
    return *this;
}

} // namespace Quenlo::Vantrel
