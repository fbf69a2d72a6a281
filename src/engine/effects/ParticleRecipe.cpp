/*
 * Reads and checks a particle effect's settings, and draws the random values with which a particle
 * begins. The field tables bind content names to members, and the emission's table also registers
 * a check on its values. A source draws a launch in two stages: first a place and a direction for
 * its shape, then both are turned by its rotation. A spread travels through content as a two-part
 * vector, x being its lower end and y its upper.
 */
#include "engine/effects/ParticleRecipe.h"

#include "core/math/Scalars.h"
#include "core/random/Random.h"

namespace Quenlo {
namespace Engine {
namespace {

/// A shorter lap would come round many times in one frame.
constexpr float ShortestLap = 0.01f;

/// Maps the unit square evenly onto the directions within that many degrees of straight up.
Vector3 ToDirection(Vector2 heading, float degreesFromUp) {
    // Equal bands of height on a sphere have equal area, so spacing the height evenly, and not the
    // angle, avoids crowding at the pole. With 180 degrees the height runs from -1 to 1, and a
    // heading.y of 0.5 gives 0, the horizon.
    const float height = Lerp(std::cos(degreesFromUp * DegreesToRadians), 1.f, heading.y);
    // Rounding could take the difference just below 0, and its root would be NaN.
    const float reach = std::sqrt(std::max(1 - height * height, 0.f));
    const float turn = 2 * Pi * heading.x;
    return {reach * std::cos(turn), height, reach * std::sin(turn)};
}

Vector3 Flattened(const Vector3& direction) {
    return Normalized(Vector3(direction.x, 0, direction.z));
}

ParticleSource::Launch DrawUnturned(const ParticleSource& source, Random& random, Vector2 heading) {
    if (source.Shape == SourceShape::Box) {
        // Size counts whole edges: with 4 along x, the place lies within -2..2. A box uses neither
        // the heading nor Radius.
        const Vector3 place{random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f)};
        return {place * source.Size, Axis::Up};
    }
    const Vector3 direction = ToDirection(heading, source.Shape == SourceShape::Cone ? source.Angle : 180);
    const Vector3 outwards = source.Shape == SourceShape::Sphere ? direction : Flattened(direction);
    // Place and direction share one turn about y, so with a positive radius a cone's particles
    // lean away from its axis on the side where they start.
    return {outwards * source.Radius.Draw(random), source.Shape == SourceShape::Cone ? direction : outwards};
}

} // namespace

float Spread::Draw(Random& random) const {
    return random.Range(Min, Max);
}

void ParticleBurst::Describe(FieldTable<ParticleBurst>& table) {
    table.Field("time", &ParticleBurst::Time);
    table.Field("count", &ParticleBurst::Count);
}

void ParticleEmission::Describe(FieldTable<ParticleEmission>& table) {
    table.Field("delay", &ParticleEmission::Delay);
    table.Field("duration", &ParticleEmission::Duration);
    table.Field("loops", &ParticleEmission::Loops);
    table.Field("headStart", &ParticleEmission::HeadStart);
    table.Field("perSecond", &ParticleEmission::PerSecond);
    table.Field("perUnit", &ParticleEmission::PerUnit);
    table.Field("bursts", &ParticleEmission::Bursts);
    table.Field("limit", &ParticleEmission::Limit);
    table.Check(&ParticleEmission::Validate);
}

void ParticleEmission::Validate() const {
    if (Loops && Duration < ShortestLap)
        throw ArgumentException("An emission that loops needs a duration");
    // A burst right at the end is allowed; in a loop it coincides with the start of the next lap.
    for (const ParticleBurst& burst : Bursts)
        if (burst.Time < 0 || burst.Time > Duration)
            throw ArgumentException("A burst lies outside the emission's duration");
}

ParticleSource::Launch ParticleSource::Draw(Random& random, Vector2 heading) const {
    const Launch launch = DrawUnturned(*this, random, heading);
    return {Rotation * launch.Position, Rotation * launch.Direction};
}

void ParticleSource::Describe(FieldTable<ParticleSource>& table) {
    table.Field("shape", &ParticleSource::Shape);
    table.Field("radius", &ParticleSource::Radius);
    table.Field("angle", &ParticleSource::Angle);
    table.Field("size", &ParticleSource::Size);
    table.Field("rotation", &ParticleSource::Rotation);
}

void ParticleLife::Describe(FieldTable<ParticleLife>& table) {
    table.Field("seconds", &ParticleLife::Seconds);
    table.Field("speed", &ParticleLife::Speed);
    table.Field("size", &ParticleLife::Size);
    table.Field("angle", &ParticleLife::Angle);
    table.Field("spin", &ParticleLife::Spin);
    table.Field("colors", &ParticleLife::Colors);
    table.Field("gravity", &ParticleLife::Gravity);
    table.Field("drag", &ParticleLife::Drag);
    table.Field("sizeOverLife", &ParticleLife::SizeOverLife);
    table.Field("colorOverLife", &ParticleLife::ColorOverLife);
}

} // namespace Engine

Engine::Spread CustomValue<Engine::Spread>::Read(const JsonValue& json) {
    const Vector2 ends = CustomValue<Vector2>::Read(json);
    return {ends.x, ends.y};
}

JsonValue CustomValue<Engine::Spread>::Write(const Engine::Spread& value) {
    return CustomValue<Vector2>::Write({value.Min, value.Max});
}

} // namespace Quenlo
