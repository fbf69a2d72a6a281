#pragma once

#include "engine/scene/SceneObject.h"

#include <optional>

namespace Quenlo::Engine {

struct FieldCodec;

/// The object at that path below `root`, or else the first of that name at any depth.
Ref<SceneObject> FindAnimationTarget(const SceneObject& root, std::string_view target);

/// A channel's field name, taken apart: "tint.a" is lane 3 of "tint".
struct FieldAddress {
    explicit FieldAddress(std::string_view text);

    std::string_view Path;
    std::optional<int> Lane;
};

/// A field of an object or component, seen as four numbers whatever its type. It is harmless once its holder is gone.
class AnimatedField {
public:
    /// How offsets apply to the field's values.
    enum class Algebra { Sum, Product, Rotation };

    /// Nothing when the object has no such component, or that has no such field.
    static std::optional<AnimatedField> Find(SceneObject& object, std::string_view componentType,
                                             std::string_view path);
    /// Throws `JsonException` when no object could ever have the field.
    static void RequireAnimatable(std::string_view componentType, std::string_view field);

    const Ref<SceneObject>& GetObject() const { return object; }
    Algebra GetAlgebra() const { return algebra; }
    /// An active or enabled flag: writing it runs hooks, which may do anything.
    bool IsSwitch() const { return isSwitch; }

    Vector4 Read() const;
    void Write(const Vector4& value) const;

    bool operator==(const AnimatedField& other) const { return holder == other.holder && path == other.path; }

private:
    AnimatedField(SceneObject& object, Object& holder, std::string_view path, Value value, const FieldCodec& codec);

    void* Locate() const;

    Ref<SceneObject> object;
    Ref<Object> holder;
    std::string path;
    const FieldCodec* codec;
    /// Null for a field inside a list or behind a link, which may move and so is looked up each time.
    void* fixedAddress;
    Algebra algebra = Algebra::Sum;
    bool isSwitch;
};

inline Vector4 ToLanes(const Quaternion& rotation) {
    return {rotation.x, rotation.y, rotation.z, rotation.w};
}

inline Quaternion ToRotation(const Vector4& lanes) {
    return {lanes.w, lanes.x, lanes.y, lanes.z};
}

} // namespace Quenlo::Engine
