/*
 * Turns a swarm of particles into what one camera draws, and finds the box that encloses them.
 * Submitting sets up a shaper with all that the swarm's particles share. It then adds either one
 * mesh per particle, or the quads of all particles together with a single texture, which is why
 * the sprites must share an atlas. The bounds know no camera, so they allow for any facing and for
 * the peak size.
 */
#include "engine/effects/ParticleLook.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "core/object/ProcessWide.h"
#include "engine/render/Camera.h"
#include "engine/render/assets/Mesh.h"
#include "engine/render/assets/Sprite.h"

namespace Quenlo::Engine {
namespace {

/// Kept from frame to frame, so that drawing allocates nothing.
struct QuadBuffer {
    std::vector<DynamicVertex> Corners;
};

/// From a quad's centre to the middle of its right and of its top edge.
struct QuadAxes {
    Vector3 Right;
    Vector3 Up;
};

float GetAspect(const Sprite* sprite) {
    // No sprite, or one without height, counts as square, which also avoids a division by 0.
    return sprite && sprite->Area.Height > 0 ? sprite->Area.Width / sprite->Area.Height : 1;
}

/// Turns the particles of one swarm into what one camera draws.
class ParticleShaper {
public:
    // Works out once what is the same for each particle. It keeps references, so the look, the
    // swarm and the list must outlive it. The third and second columns of the matrix are the
    // swarm's forward and up axes in the world, and they give its rotation without its scale.
    ParticleShaper(const ParticleLook& look, const PlacedParticles& swarm, const DrawList& list)
        : look(look), swarm(swarm), list(list), cameraRotation(list.GetCamera().GetOwner().GetRotation()),
          eye(list.GetCamera().GetPosition()), isOrthographic(list.GetCamera().Orthographic),
          scale(GetMeanScale(swarm.ToWorld)),
          spaceRotation(LookRotation(Vector3(swarm.ToWorld[2]), Vector3(swarm.ToWorld[1]))) {}

    Color GetColor(const Particle& particle) const {
        return particle.Paint * swarm.Life.ColorOverLife.Evaluate(particle.GetProgress());
    }

    Matrix4 GetMeshPose(const Particle& particle) const {
        const Vector3 center = GetCenter(particle);
        const float size = GetSize(particle);
        return ComposeMatrix(center, GetRotation(particle), Vector3(size * list.GetCloseUpScale(center, size)));
    }

    void AddQuad(const Particle& particle, std::vector<DynamicVertex>& corners) const {
        // The remainder keeps the index in range: with 3 sprites, variant 7 takes the one at index
        // 1.
        const Sprite* sprite =
            look.Sprites.empty() ? nullptr : look.Sprites[particle.Variant % look.Sprites.size()].get();
        const Rect uv = sprite ? sprite->GetUvRect() : Rect{0, 0, 1, 1};
        const Vector3 center = GetCenter(particle);
        const float size = GetSize(particle);
        // The size is the full height, and the width follows from the sprite. Size 2 at an aspect
        // of 1.5 gives half sizes of 1.5 and 1.
        const QuadAxes axes = GetAxes(particle, center, Vector2(GetAspect(sprite), 1) * (size / 2));
        const PackedColor color = GetColor(particle);
        const float closeUp = list.GetCloseUpScale(center, size);
        // Round the outline from the lower left. The same signs choose the texture corner: for a
        // whole texture, -1 gives 0.5 - 0.5 = 0 and 1 gives 1.
        for (const Vector2& side : {Vector2(-1, -1), Vector2(-1, 1), Vector2(1, 1), Vector2(1, -1)})
            corners.push_back({.Position = center + (axes.Right * side.x + axes.Up * side.y) * closeUp,
                               .Color = color,
                               .Uv = uv.GetCenter() + uv.GetSize() * side / 2.f});
    }

private:
    Vector3 GetCenter(const Particle& particle) const { return TransformPoint(swarm.ToWorld, particle.Position); }

    // One mean scale serves all axes, so a swarm that is scaled unevenly does not distort its
    // particles.
    float GetSize(const Particle& particle) const {
        return particle.Size * scale * swarm.Life.GetGrowth(particle.GetProgress());
    }

    Quaternion GetRotation(const Particle& particle) const {
        switch (look.Facing) {
        case ParticleFacing::Camera:
            // The spin is applied first, about the particle's own forward axis, and then the whole
            // is turned with the camera.
            return cameraRotation * AngleAxis(particle.Angle, Axis::Forward);
        case ParticleFacing::Motion:
            // Reached only for meshes, whose up axis then points along the motion. Quads that face
            // their motion are handled in GetAxes.
            return FromToRotation(Axis::Up, TransformVector(swarm.ToWorld, particle.Velocity));
        case ParticleFacing::Ground:
            return spaceRotation * AngleAxis(particle.Angle, Axis::Up);
        case ParticleFacing::Tumbling:
            break;
        }
        return spaceRotation * AngleAxis(particle.Angle, particle.SpinAxis);
    }

    QuadAxes GetAxes(const Particle& particle, const Vector3& center, Vector2 halfSize) const {
        if (look.Facing == ParticleFacing::Motion) {
            const Vector3 velocity = TransformVector(swarm.ToWorld, particle.Velocity);
            const Vector3 heading = Normalized(velocity);
            // An orthographic camera sees everything along one direction, while a perspective one
            // sees each particle along its own line from the eye.
            const Vector3 sight = isOrthographic ? cameraRotation * Axis::Forward : center - eye;
            // The quad turns about its heading until it faces the camera. Stretch lengthens it at
            // both ends: at 0.1, a speed of 10 adds 0.5 to each, so 1 in all.
            return {Normalized(glm::cross(heading, sight)) * halfSize.x,
                    heading * halfSize.y + velocity * (look.Stretch / 2)};
        }
        const Quaternion rotation = GetRotation(particle);
        // On the ground the top edge points forward instead of up, which lays the quad flat.
        const Vector3& up = look.Facing == ParticleFacing::Ground ? Axis::Forward : Axis::Up;
        return {rotation * Axis::Right * halfSize.x, rotation * up * halfSize.y};
    }

    const ParticleLook& look;
    const PlacedParticles& swarm;
    const DrawList& list;
    Quaternion cameraRotation;
    Vector3 eye;
    bool isOrthographic;
    float scale;
    Quaternion spaceRotation;
};

/// How far a particle of size 1 reaches from its centre, however it is turned.
float GetReach(const ParticleLook& look) {
    if (look.Mesh) {
        const Bounds& box = look.Mesh->GetBounds();
        // Takes the farther side on each axis, since the box need not be centred: from -1 to 3
        // counts as 3. The length then reaches the farthest corner.
        return box.IsEmpty() ? 0 : glm::length(glm::max(-box.Min, box.Max));
    }
    float aspect = 1;
    for (const std::shared_ptr<Sprite>& sprite : look.Sprites)
        aspect = std::max(aspect, GetAspect(sprite.get()));
    // Half the diagonal, about 0.71 for a square. Sprites narrower than a square count as one.
    return std::hypot(aspect, 1.f) / 2;
}

float GetPeakGrowth(const ParticleLife& life) {
    // The growth at birth remains the peak when the curve has no keys.
    float peak = life.GetGrowth(0);
    for (const CurveKey& key : life.SizeOverLife.Keys)
        peak = std::max(peak, key.Value);
    return peak;
}

} // namespace

Bounds ParticleLook::GetBounds(const PlacedParticles& swarm) const {
    if (swarm.Particles.empty())
        return {};
    const float reach = GetReach(*this) * GetPeakGrowth(swarm.Life);
    Bounds bounds;
    // Both terms are full widths: the reach counts twice, and the stretch is half at each end. The
    // box is still in the swarm's space, so its scale comes in only with the transform below.
    for (const Particle& particle : swarm.Particles)
        bounds.Encapsulate(
            Bounds::FromCenter(particle.Position, 2 * reach * particle.Size + glm::abs(particle.Velocity) * Stretch));
    return bounds.Transformed(swarm.ToWorld);
}

void ParticleLook::Submit(DrawList& list, const PlacedParticles& swarm, const Material& material,
                          DrawOptions options) const {
    const ParticleShaper shaper(*this, swarm, list);
    if (Mesh) {
        // Kept aside because the loop overwrites the option. Otherwise each particle would also be
        // tinted by those before it.
        const Color tint = options.Tint;
        for (const Particle& particle : swarm.Particles) {
            options.ToWorld = shaper.GetMeshPose(particle);
            options.Tint = tint * shaper.GetColor(particle);
            list.AddMesh(*Mesh, material, options);
        }
        return;
    }

    std::vector<DynamicVertex>& corners = ProcessWide<QuadBuffer>().Corners;
    corners.clear();
    for (const Particle& particle : swarm.Particles)
        shaper.AddQuad(particle, corners);
    // The first sprite's atlas serves for all. Without sprites there is no texture.
    options.MainTexture = Sprites.empty() ? nullptr : Sprites.front()->Atlas.get();
    list.AddQuads(corners, material, options);
}

void ParticleLook::Describe(FieldTable<ParticleLook>& table) {
    table.Field("facing", &ParticleLook::Facing);
    table.Field("sprites", &ParticleLook::Sprites);
    table.Field("mesh", &ParticleLook::Mesh);
    table.Field("stretch", &ParticleLook::Stretch);
    table.Check(&ParticleLook::Validate);
}

void ParticleLook::Validate() const {
    // The first sprite is tested before its atlas is read, so a null one throws instead of being
    // dereferenced.
    for (const std::shared_ptr<Sprite>& sprite : Sprites)
        if (!sprite || sprite->Atlas != Sprites.front()->Atlas)
            throw ArgumentException("The sprites of a particle system must all come from one atlas");
}

} // namespace Quenlo::Engine
