/*
 * Turns a channel's sparse keys into a value at any time, and reads and writes those keys as JSON.
 * Evaluate finds the first key later than the time and passes its index to a KeySequence, which
 * also answers for indices beyond either end, so the curve code needs no special case there.
 * Numbers, colours and bools all travel as a Vector4.
 */
#include "engine/animation/AnimationChannel.h"

#include "core/math/Color.h"
#include "core/math/Scalars.h"
#include "engine/animation/playback/AnimatedField.h"

namespace Quenlo::Engine {
namespace {

struct Point {
    float Time = 0;
    Vector4 Value;
};

/// A channel's keys, continued without end in both directions: held, or repeated every period.
class KeySequence {
public:
    // With keys at 0, 1 and 2 and a period of 2, the last key coincides with the next lap's first,
    // so a lap counts 2 keys. With a period of 3 it counts all 3. There must be at least one key.
    KeySequence(const std::vector<AnimationKey>& keys, float period)
        : keys(keys), period(period), isClosed(keys.back().Time - keys.front().Time >= period),
          keysPerLap(static_cast<int>(keys.size()) - (isClosed ? 1 : 0)) {}

    /// The value between two neighbouring keys, of which `next` is the later.
    Vector4 Between(int next, float time) const {
        const Point from = At(next - 1);
        const Point to = At(next);
        const float t = InverseLerp(from.Time, to.Time, time);
        // When the keys do not fill the period, `next` can equal their count; the remainder then
        // picks the first key, whose easing shapes the way back to it.
        if (const std::optional<Easing>& arrival = keys[next % keys.size()].Arrival)
            return LerpUnclamped(from.Value, to.Value, Ease(*arrival, t));
        const Vector4 leaving = SlopeThrough(At(next - 2), from, to);
        const Vector4 arriving = SlopeThrough(from, to, At(next + 1));
        // A cubic Hermite curve: the smooth step meets both keys with no slope, and the bulge,
        // zero at both, adds the slopes. They are per second while t runs from 0 to 1, hence the
        // factor of time. From 0 to 1 in two seconds with both slopes 0.5, t = 0.25 gives 0.156 +
        // 0.094 = 0.25, a straight line.
        const Vector4 bulge = (leaving * (1 - t) - arriving * t) * (t * (1 - t) * (to.Time - from.Time));
        return LerpUnclamped(from.Value, to.Value, SmoothStep(t)) + bulge;
    }

private:
    Point At(int index) const {
        const int last = static_cast<int>(keys.size()) - 1;
        if (period <= 0 || (index >= 0 && index <= last)) {
            const AnimationKey& key = keys[std::clamp(index, 0, last)];
            return {key.Time, key.Value};
        }
        const int laps = index < 0 ? -1 : 1;
        // Each call moves the index by one lap until it falls inside. With values 0, 180 and 360
        // at 0, 1 and 2 and a period of 2, index 3 is key 1 one lap on: time 3, value 540.
        const Point inside = At(index - laps * keysPerLap);
        // A lap that ends elsewhere than it began, like a full turn, carries on from there.
        const Vector4 gain = isClosed ? keys.back().Value - keys.front().Value : Vector4();
        return {inside.Time + period * static_cast<float>(laps), inside.Value + gain * static_cast<float>(laps)};
    }

    static Vector4 SlopeOf(const Point& from, const Point& to) {
        // Times are equal where At has clamped to an end key; the zero slope lets the curve meet
        // that key flat and avoids dividing by zero.
        return to.Time > from.Time ? (to.Value - from.Value) / (to.Time - from.Time) : Vector4();
    }

    /// The harmonic mean of the slopes on both sides, and flat at a peak: that is what rules out overshooting.
    static Vector4 SlopeThrough(const Point& before, const Point& point, const Point& after) {
        const Vector4 in = SlopeOf(before, point);
        const Vector4 out = SlopeOf(point, after);
        Vector4 slope;
        // A positive product means that both slopes have the same sign, so their sum cannot be
        // zero. Slopes 1 and 3 give 1.5.
        for (int lane = 0; lane < Vector4::length(); ++lane)
            if (const float product = in[lane] * out[lane]; product > 0)
                slope[lane] = 2 * product / (in[lane] + out[lane]);
        return slope;
    }

    const std::vector<AnimationKey>& keys;
    float period;
    /// The last key stands where the next lap's first would.
    bool isClosed;
    // Must be declared after isClosed, since members are initialised in this order and this one is
    // computed from it.
    int keysPerLap;
};

Vector4 ReadKeyValue(const JsonValue& json) {
    if (json.IsBool())
        return Vector4(json.AsBool() ? 1.f : 0.f);
    if (json.IsText())
        return CustomValue<Color>::Read(json).ToVector();
    if (json.IsNumber())
        return Vector4(json.AsFloat());
    const JsonValue::Array& numbers = json.AsArray();
    if (numbers.size() < 2 || numbers.size() > 4)
        json.ThrowExpected("2 to 4 numbers");
    // A list leaves the lanes it lacks as they are here: [2, 3] becomes (2, 3, 0, 1).
    Vector4 value(0, 0, 0, 1);
    for (size_t lane = 0; lane < numbers.size(); ++lane)
        value[static_cast<int>(lane)] = numbers[lane].AsFloat();
    return value;
}

} // namespace

void AnimationChannel::Describe(FieldTable<AnimationChannel>& table) {
    table.Field("target", &AnimationChannel::Target);
    table.Field("component", &AnimationChannel::ComponentType);
    table.Field("field", &AnimationChannel::Field).Required();
    table.Field("relative", &AnimationChannel::IsRelative);
    table.Field("keys", &AnimationChannel::Keys).Required();
    table.Check(&AnimationChannel::Validate);
}

Vector4 AnimationChannel::Evaluate(float time, float period) const {
    // Of keys that share a time the last one counts from that moment on: with keys at 0, 1, 1 and
    // 2, time 1 lies between the third and the fourth.
    const auto next = std::ranges::upper_bound(Keys, time, {}, &AnimationKey::Time);
    const bool repeats = period > 0 && Keys.size() > 1;
    if (!repeats && next == Keys.begin())
        return Keys.front().Value;
    if (!repeats && next == Keys.end())
        return Keys.back().Value;
    return KeySequence(Keys, period).Between(static_cast<int>(next - Keys.begin()), time);
}

void AnimationChannel::Validate() const {
    // Evaluate's binary search needs this order. Equal times pass, and make a jump.
    if (!std::ranges::is_sorted(Keys, {}, &AnimationKey::Time))
        throw JsonException("the keys are not in time order");
    AnimatedField::RequireAnimatable(ComponentType, Field);
}

} // namespace Quenlo::Engine

namespace Quenlo {

Engine::AnimationKey CustomValue<Engine::AnimationKey>::Read(const JsonValue& json) {
    const JsonValue::Array& parts = json.AsArray();
    if (parts.size() < 2 || parts.size() > 3)
        json.ThrowExpected("a time, a value and perhaps an easing");
    Engine::AnimationKey key{parts[0].AsFloat(), Engine::ReadKeyValue(parts[1]), std::nullopt};
    // A bool always steps, so a third part beside it is not even read.
    if (parts[1].IsBool())
        key.Arrival = Easing::Step;
    else if (parts.size() == 3)
        key.Arrival = CustomValue<Easing>::Read(parts[2]);
    return key;
}

JsonValue CustomValue<Engine::AnimationKey>::Write(const Engine::AnimationKey& value) {
    JsonValue::Array parts{value.Time, CustomValue<Vector4>::Write(value.Value)};
    // A key read from a bool is written as a vector, so its step has to go out as an easing of its
    // own.
    if (value.Arrival)
        parts.push_back(CustomValue<Easing>::Write(*value.Arrival));
    return parts;
}

} // namespace Quenlo
