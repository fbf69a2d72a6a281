/*
 * Moves, removes and bears particles as time passes. Advancing splits the time into short steps;
 * in each, the living particles move, the expired go, and then bursts and steady emission bear new
 * ones at moments inside the step. The clock and the fraction owed carry the emission from step to
 * step, and the last position tells how far the object has travelled. Nothing is born until
 * emission is started, and starting it again resets all of these but leaves living particles
 * alone.
 */
#include "engine/effects/ParticleSwarm.h"

#include "core/math/Scalars.h"

namespace Quenlo::Engine {
namespace {

constexpr float LongestStep = 1.f / 30;
/// Units a second. An object that seems to go faster was put somewhere else, and leaves no particles on the way.
constexpr float TeleportSpeed = 5000;
/// From one particle's heading to the next. Chance alone makes a small burst lopsided; these two irrational strides
/// (from the golden ratio and the root of 2) keep filling the widest gap, and the jitter hides their pattern.
const Vector2 HeadingStride{0.618034f, 0.414214f};
constexpr float HeadingJitter = 0.05f;

Vector2 DrawPair(Random& random) {
    return {random.NextFloat(), random.NextFloat()};
}

} // namespace

float GetMeanScale(const Matrix4& matrix) {
    return (glm::length(matrix[0]) + glm::length(matrix[1]) + glm::length(matrix[2])) / 3;
}

void ParticleSwarm::StartEmitting(uint64_t seed) {
    random = Random(seed);
    heading = DrawPair(random);
    clock = -recipe.Emission.Delay;
    owed = 0;
    // Without a last position, the next advance runs the head start and counts no travel.
    lastPosition.reset();
    isEmitting = true;
}

void ParticleSwarm::Advance(float seconds, const Matrix4& toWorld) {
    // Written this way round, it turns away NaN as well as 0 and negative times.
    if (!(seconds > 0))
        return;
    const Vector3 position(toWorld[3]);
    if (!lastPosition)
        Run(recipe.Emission.HeadStart, position, toWorld);
    const bool hasTravelled =
        lastPosition && glm::distance(*lastPosition, position) <= TeleportSpeed * seconds * GetMeanScale(toWorld);
    Run(seconds, hasTravelled ? *lastPosition : position, toWorld);
    lastPosition = position;
}

void ParticleSwarm::MoveWithWorld(const Vector3& offset) {
    if (lastPosition)
        *lastPosition += offset;
    if (recipe.Space == ParticleSpace::World)
        for (Particle& particle : particles)
            particle.Position += offset;
}

void ParticleSwarm::Run(float seconds, const Vector3& from, const Matrix4& toWorld) {
    const float stepCount = std::ceil(seconds / LongestStep);
    Step step{.To = from, .Axes = toWorld, .Scale = GetMeanScale(toWorld)};
    // A stretch of 0 seconds makes no steps, and a long one ends early once nothing is alive or
    // still to come.
    for (float done = 1; done <= stepCount && !IsOver(); ++done) {
        step.Seconds = seconds / stepCount;
        step.From = step.To;
        step.To = Lerp(from, Vector3(toWorld[3]), done / stepCount);

        // Moving comes before emitting, because Bear already takes a newborn through the rest of
        // its step.
        for (Particle& particle : particles)
            Move(particle, step.Seconds, step);
        std::erase_if(particles, [](const Particle& particle) { return particle.Age >= particle.Lifetime; });
        if (isEmitting)
            Emit(step);
    }
}

void ParticleSwarm::Move(Particle& particle, float seconds, const Step& step) const {
    const Vector3 gravity = recipe.Life.Gravity * (recipe.Space == ParticleSpace::World ? step.Scale : 1);
    // Taking half the drag before the step and half after keeps the path all but independent of the step's length.
    const float halfDrag = std::min(recipe.Life.Drag * seconds / 2, 1.f);
    // With half the drag capped at 1, drag can take away all of the old velocity but never reverse
    // it.
    const Vector3 velocity = (particle.Velocity * (1 - halfDrag) + gravity * seconds) / (1 + halfDrag);
    particle.Position += (particle.Velocity + velocity) * (seconds / 2);
    particle.Velocity = velocity;
    particle.Angle += particle.Spin * seconds;
    particle.Age += seconds;
}

void ParticleSwarm::Emit(const Step& step) {
    const ParticleEmission& emission = recipe.Emission;
    // From here on the clock holds the step's end, which EmitBurst relies on.
    const double start = std::exchange(clock, clock + step.Seconds);
    const auto momentOf = [&](double time) { return Clamp01(static_cast<float>(time - start) / step.Seconds); };

    for (const ParticleBurst& burst : emission.Bursts)
        EmitBurst(burst, step, start);
    EmitSteadily(step, momentOf(0), emission.Loops ? 1 : momentOf(emission.Duration));
    // A clock exactly at the duration emits for one more step, since EmitBurst leaves out the
    // step's end and a burst at that very moment is still to come.
    isEmitting = emission.Loops || clock <= emission.Duration;
}

void ParticleSwarm::EmitSteadily(const Step& step, float firstMoment, float lastMoment) {
    const float travelled = step.Scale > 0 ? glm::distance(step.From, step.To) / step.Scale : 0;
    const float perStep = recipe.Emission.PerSecond * step.Seconds + recipe.Emission.PerUnit * travelled;
    owed = std::min(owed + perStep * (lastMoment - firstMoment), static_cast<float>(recipe.Emission.Limit));
    while (owed >= 1) {
        --owed;
        // What is still owed was built up after this birth. With 0.5 owed before and 2.5 a step,
        // three are born, at moments 0.2, 0.6 and 1.
        Bear(step, lastMoment - owed / perStep);
    }
}

void ParticleSwarm::EmitBurst(const ParticleBurst& burst, const Step& step, double stepStart) {
    const ParticleEmission& emission = recipe.Emission;
    const bool repeats = emission.Loops && emission.Duration > 0;
    // The first lap whose burst does not lie before the step: for a burst at 0.5 in laps of 2
    // seconds, a step from 4.49 gives lap 2, at 4.5 seconds.
    double lap = repeats ? std::max(std::ceil((stepStart - burst.Time) / emission.Duration), 0.0) : 0;
    do {
        const double time = burst.Time + lap * emission.Duration;
        if (time < stepStart || time >= clock)
            return;
        for (int born = 0; born < burst.Count; ++born)
            Bear(step, static_cast<float>(time - stepStart) / step.Seconds);
        ++lap;
    } while (repeats);
}

void ParticleSwarm::Bear(const Step& step, float moment) {
    if (std::ssize(particles) >= recipe.Emission.Limit)
        return;
    const ParticleLife& life = recipe.Life;
    heading = glm::fract(heading + HeadingStride + (DrawPair(random) - 0.5f) * HeadingJitter);
    const ParticleSource::Launch launch = recipe.Source.Draw(random, heading);
    Particle particle{
        .Position = launch.Position,
        .Velocity = launch.Direction * life.Speed.Draw(random),
        .SpinAxis = ParticleSource().Draw(random, DrawPair(random)).Direction,
        .Paint = life.Colors.empty() ? Color::White : life.Colors[random.NextBits() % life.Colors.size()],
        .Size = life.Size.Draw(random),
        .Angle = life.Angle.Draw(random),
        .Spin = life.Spin.Draw(random),
        .Lifetime = life.Seconds.Draw(random),
        .Variant = static_cast<uint32_t>(random.NextBits()),
    };
    // World particles take on the object's place, turn and scale at birth; local ones get them
    // when drawn.
    if (recipe.Space == ParticleSpace::World) {
        particle.Position = Lerp(step.From, step.To, moment) + TransformVector(step.Axes, particle.Position);
        particle.Velocity = TransformVector(step.Axes, particle.Velocity);
        particle.Size *= step.Scale;
    }
    Move(particle, step.Seconds * (1 - moment), step);
    // A life that ends within this step is not stored, nor is one of 0 seconds, so GetProgress
    // does not divide by 0 for a stored particle.
    if (particle.Age < particle.Lifetime)
        particles.push_back(particle);
}

} // namespace Quenlo::Engine
