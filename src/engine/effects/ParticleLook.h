#pragma once

#include "core/math/Bounds.h"
#include "engine/effects/ParticleSwarm.h"
#include "engine/render/DrawList.h"

#include <memory>

namespace Quenlo::Engine {

class Sprite;

enum class ParticleFacing {
    Camera,
    /// Towards the camera, with its top pointing the way it flies.
    Motion,
    /// Lying in the xz plane; a mesh stands upright and spins about y.
    Ground,
    /// Turning about an axis of its own, as a scrap of paper does.
    Tumbling,
};

/// A swarm as it is to be shown.
struct PlacedParticles {
    std::span<const Particle> Particles;
    const ParticleLife& Life;
    /// From the swarm's space.
    Matrix4 ToWorld;
};

/// What particles are drawn as: meshes, or else quads whose height is the particle's size.
struct ParticleLook {
    ParticleFacing Facing = ParticleFacing::Camera;
    /// One is picked for each particle; all come from one atlas. Without any, a quad shows the whole material.
    std::vector<std::shared_ptr<Sprite>> Sprites;
    std::shared_ptr<Engine::Mesh> Mesh;
    /// A quad that faces its motion is longer by the way it flies in this many seconds.
    float Stretch = 0;

    Bounds GetBounds(const PlacedParticles& swarm) const;
    /// Quads make one draw, and so do opaque meshes.
    void Submit(DrawList& list, const PlacedParticles& swarm, const Material& material, DrawOptions options) const;

    static void Describe(FieldTable<ParticleLook>& table);

private:
    void Validate() const;
};

} // namespace Quenlo::Engine
