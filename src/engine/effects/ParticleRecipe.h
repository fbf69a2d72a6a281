#pragma once

#include "core/fields/FieldTable.h"
#include "core/math/Curve.h"

#include <vector>

namespace Quenlo {

class Random;

namespace Engine {

/// A number drawn anew for each particle. Content writes one number, or the lowest and the highest.
struct Spread {
    float Min = 0;
    float Max = 0;

    Spread(float value = 0) : Min(value), Max(value) {}
    Spread(float min, float max) : Min(min), Max(max) {}

    float Draw(Random& random) const;
};

struct ParticleBurst {
    /// Seconds into each lap of the emission.
    float Time = 0;
    int Count = 1;

    static void Describe(FieldTable<ParticleBurst>& table);
};

/// When particles are born. Times are in seconds.
struct ParticleEmission {
    float Delay = 0;
    /// Of one lap. It may be 0 for a single burst.
    float Duration = 1;
    bool Loops = false;
    /// It starts as if it had been running for this long.
    float HeadStart = 0;
    float PerSecond = 0;
    /// For each unit that the object travels.
    float PerUnit = 0;
    std::vector<ParticleBurst> Bursts;
    /// None is born while this many are alive.
    int Limit = 200;

    static void Describe(FieldTable<ParticleEmission>& table);

private:
    void Validate() const;
};

enum class SourceShape {
    /// Outwards from the centre.
    Sphere,
    /// Outwards, within the xz plane.
    Disc,
    /// From a disc in the xz plane, up along y, fanning out by the angle.
    Cone,
    /// Up along y.
    Box,
};

/// Where particles are born and which way they leave, in their object's space.
struct ParticleSource {
    struct Launch {
        Vector3 Position;
        Vector3 Direction;
    };

    SourceShape Shape = SourceShape::Sphere;
    /// How far from the centre, for all but the box. Equal ends give a ring or a shell.
    Spread Radius;
    /// Degrees between a cone's axis and its side.
    float Angle = 25;
    /// Of a box.
    Vector3 Size{1};
    Quaternion Rotation;

    /// `heading` picks the direction: both parts are in 0..1, and an even spread of them gives an even spray.
    Launch Draw(Random& random, Vector2 heading) const;

    static void Describe(FieldTable<ParticleSource>& table);
};

/// What a particle is given at birth and what becomes of it. Lengths grow with the object's scale, so a recipe works in
/// a canvas too. Curves and gradients run from 0 at birth to 1 at death, and multiply.
struct ParticleLife {
    Spread Seconds = 1;
    Spread Speed;
    Spread Size = 1;
    /// Degrees, and degrees a second.
    Spread Angle;
    Spread Spin;
    /// One is picked for each particle; white without any.
    std::vector<Color> Colors;

    Vector3 Gravity;
    /// How fast it loses its speed: to about a third in 1 / Drag seconds.
    float Drag = 0;

    /// Without keys the size stays as it is.
    Curve SizeOverLife;
    Gradient ColorOverLife;

    float GetGrowth(float progress) const { return SizeOverLife.Keys.empty() ? 1 : SizeOverLife.Evaluate(progress); }

    static void Describe(FieldTable<ParticleLife>& table);
};

enum class ParticleSpace {
    /// Particles move with their object, and gravity turns with it.
    Local,
    /// Particles stay behind when their object moves.
    World,
};

/// All that decides how the particles of one system move.
struct ParticleRecipe {
    ParticleEmission Emission;
    ParticleSource Source;
    ParticleLife Life;
    ParticleSpace Space = ParticleSpace::Local;
};

} // namespace Engine

QN_CUSTOM_VALUE(Engine::Spread);

} // namespace Quenlo
