#pragma once

namespace Quenlo::Engine {

enum class BlendMode { Opaque, Alpha, Premultiplied, Additive, Multiply };

/// Which faces are left out. Faces that wind clockwise are fronts.
enum class CullMode { Back, Front, None };

/// Lower queues are drawn first.
namespace RenderQueue {
constexpr int Geometry = 2000;
/// Geometry so far away that it fades is drawn here, over the sky.
constexpr int Far = 2420;
/// Up to here draws are grouped for speed. Above it they go by sorting order, and from back to front.
constexpr int LastOpaque = 2500;
constexpr int Transparent = 3000;
} // namespace RenderQueue

/// When a surface is drawn, and how it meets what is already there.
struct RenderState {
    int Queue = RenderQueue::Geometry;
    BlendMode Blend = BlendMode::Opaque;
    CullMode Cull = CullMode::Back;
    bool DepthWrite = true;
    bool DepthTest = true;

    bool operator==(const RenderState&) const = default;
};

} // namespace Quenlo::Engine
