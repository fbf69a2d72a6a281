#pragma once

#include <cstdint>

namespace Quenlo::Engine {

/// One bit per layer. Drawing and physics share the layers; what each means is the game's business.
using LayerMask = uint32_t;

inline constexpr int LayerCount = 32;
inline constexpr LayerMask AllLayers = ~LayerMask();

constexpr LayerMask MaskOf(int layer) {
    return layer >= 0 && layer < LayerCount ? LayerMask(1) << layer : 0;
}

} // namespace Quenlo::Engine
