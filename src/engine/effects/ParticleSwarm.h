#pragma once

#include "core/random/Random.h"
#include "engine/effects/ParticleRecipe.h"

#include <optional>
#include <span>

namespace Quenlo::Engine {

/// Positions and lengths are in the recipe's space.
struct Particle {
    Vector3 Position;
    Vector3 Velocity;
    /// What a tumbling particle turns about.
    Vector3 SpinAxis;
    Color Paint;
    float Size = 1;
    /// Degrees, and degrees a second.
    float Angle = 0;
    float Spin = 0;
    float Age = 0;
    float Lifetime = 1;
    /// A random number that picks its sprite.
    uint32_t Variant = 0;

    float GetProgress() const { return Age / Lifetime; }
};

/// The mean length of a matrix's axes: how much it enlarges a particle or a ribbon.
float GetMeanScale(const Matrix4& matrix);

/// The living particles of one system, and the clock that bears them. Each is born at its own moment and place within a
/// step, so the same seed gives nearly the same picture at any frame rate.
class ParticleSwarm {
public:
    /// The recipe must outlive the swarm, and may change at any time.
    explicit ParticleSwarm(const ParticleRecipe& recipe) : recipe(recipe) {}

    /// Starts the emission from its beginning. Living particles stay.
    void StartEmitting(uint64_t seed);
    void StopEmitting() { isEmitting = false; }
    void Clear() { particles.clear(); }
    void MoveWithWorld(const Vector3& offset);
    /// `toWorld` is where the object has got to meanwhile.
    void Advance(float seconds, const Matrix4& toWorld);

    bool IsEmitting() const { return isEmitting; }
    bool IsOver() const { return !isEmitting && particles.empty(); }
    /// Oldest first.
    std::span<const Particle> GetParticles() const { return particles; }

private:
    /// A short stretch of time, in which the object moves in a straight line.
    struct Step {
        float Seconds = 0;
        Vector3 From;
        Vector3 To;
        /// The object's turn and scale.
        Matrix4 Axes;
        float Scale = 1;
    };

    void Run(float seconds, const Vector3& from, const Matrix4& toWorld);
    void Move(Particle& particle, float seconds, const Step& step) const;
    void Emit(const Step& step);
    void EmitSteadily(const Step& step, float firstMoment, float lastMoment);
    void EmitBurst(const ParticleBurst& burst, const Step& step, double stepStart);
    /// `moment` is the fraction of the step that has passed at its birth.
    void Bear(const Step& step, float moment);

    const ParticleRecipe& recipe;
    std::vector<Particle> particles;
    Random random{0};
    /// That of the last particle born.
    Vector2 heading;
    /// Seconds since the first lap began; below 0 during the delay.
    double clock = 0;
    /// The fraction of a particle that steady emission has built up.
    float owed = 0;
    /// Absent until the first advance.
    std::optional<Vector3> lastPosition;
    bool isEmitting = false;
};

} // namespace Quenlo::Engine
