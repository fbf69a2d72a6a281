#pragma once

#include "core/fields/FieldTable.h"
#include "core/math/Easing.h"

#include <optional>
#include <string>
#include <vector>

namespace Quenlo::Engine {

/// Content writes {time, value} or {time, value, easing}. The value is a number (for every component), a list of
/// numbers, a colour or a bool. Rotations are Euler degrees and are not wrapped, so 0 to 720 is two turns.
struct AnimationKey {
    float Time = 0;
    Vector4 Value;
    /// How the value gets here from the key before. Without one it flows through the keys, never overshooting them.
    std::optional<Easing> Arrival;
};

/// The course of one field over a clip.
struct AnimationChannel {
    /// A path of names below the animator, or the name of an object at any depth. Empty for the animator's own object.
    std::string Target;
    /// The class of the component that has the field. Empty for "position", "rotation", "scale" and "active".
    std::string ComponentType;
    /// A number, vector, rotation, colour or bool. An ending such as ".y" or ".a" picks one part of a vector or colour.
    std::string Field;
    /// Keys are offsets from the authored value (factors, for an object's scale), not values of their own.
    bool IsRelative = false;
    /// In time order; at least one.
    std::vector<AnimationKey> Keys;

    /// With a `period`, the keys repeat and the last leads back to the first; with 0, the end values hold.
    Vector4 Evaluate(float time, float period = 0) const;

    static void Describe(FieldTable<AnimationChannel>& table);

private:
    void Validate() const;
};

} // namespace Quenlo::Engine

namespace Quenlo {

QN_CUSTOM_VALUE(Engine::AnimationKey);

} // namespace Quenlo
