/*
 * Gives animation one way to read and write fields of different types, by treating each as four
 * floats. `Find` resolves a component and path to a holder and a codec, and the resulting
 * `AnimatedField` keeps both. Each later read or write first goes through `Locate`, which yields
 * null when the holder or field is gone. `RequireAnimatable` makes a similar check on types alone,
 * before there is an object.
 */
#include "engine/animation/playback/AnimatedField.h"

#include "core/math/Color.h"
#include "core/math/Scalars.h"

#include <fmt/format.h>

#include <cstring>

namespace Quenlo::Engine {

/// Converts one type of field to four numbers and back.
struct FieldCodec {
    const std::type_info& Id;
    Vector4 (*Read)(const void* field);
    void (*Write)(void* field, const Vector4& value);
};

namespace {

constexpr float FlagThreshold = 0.5f;

// For types that are nothing but consecutive floats. A write copies just the size of the type, so
// a Vector3 takes x, y and z and leaves the memory behind it alone.
template <class Floats>
FieldCodec FloatsCodec() {
    return {typeid(Floats),
            [](const void* field) {
                Vector4 value;
                std::memcpy(&value.x, field, sizeof(Floats));
                return value;
            },
            [](void* field, const Vector4& value) { std::memcpy(field, &value.x, sizeof(Floats)); }};
}

template <class Scalar>
FieldCodec ScalarCodec() {
    return {typeid(Scalar),
            [](const void* field) { return Vector4(static_cast<float>(*static_cast<const Scalar*>(field))); },
            [](void* field, const Vector4& value) {
                // Blending yields fractions, so a flag turns on from 0.5 and an integer is
                // rounded: 2.7 is stored as 3. A double passes through a float on the way.
                Scalar& scalar = *static_cast<Scalar*>(field);
                if constexpr (std::is_same_v<Scalar, bool>)
                    scalar = value.x >= FlagThreshold;
                else if constexpr (std::is_integral_v<Scalar>)
                    scalar = RoundToInt(value.x);
                else
                    scalar = value.x;
            }};
}

// Goes lane by lane instead of copying memory, because the quaternion's constructor takes w first
// while the lanes keep it last.
FieldCodec RotationCodec() {
    return {typeid(Quaternion), [](const void* field) { return ToLanes(*static_cast<const Quaternion*>(field)); },
            [](void* field, const Vector4& value) { *static_cast<Quaternion*>(field) = ToRotation(value); }};
}

// The table is static because each `AnimatedField` keeps a pointer into it. Types must match
// exactly; null means that the type cannot be animated.
const FieldCodec* FindCodec(const ValueType& type) {
    static const FieldCodec codecs[] = {FloatsCodec<Vector3>(), RotationCodec(),      ScalarCodec<float>(),
                                        ScalarCodec<double>(),  ScalarCodec<int>(),   ScalarCodec<bool>(),
                                        FloatsCodec<Vector2>(), FloatsCodec<Color>(), FloatsCodec<Vector4>()};
    for (const FieldCodec& codec : codecs)
        if (codec.Id == type.Id)
            return &codec;
    return nullptr;
}

// An empty type name stands for the object itself. Otherwise the first component of exactly that
// type is taken, so a second one of the same type is out of reach.
Object* FindHolder(SceneObject& object, std::string_view componentType) {
    if (componentType.empty())
        return &object;
    for (const std::unique_ptr<Component>& component : object.GetAllComponents())
        if (component->GetType().Name == componentType)
            return component.get();
    return nullptr;
}

} // namespace

Ref<SceneObject> FindAnimationTarget(const SceneObject& root, std::string_view target) {
    Ref<SceneObject> found = root.Find(target);
    return found ? found : root.FindDescendant(target);
}

FieldAddress::FieldAddress(std::string_view text) : Path(text) {
    constexpr std::string_view LaneNames = "xyzwrgba";
    // For "tint.a", the dot is second to last and "a" is at 7 in the names, so the lane is 7 % 4 =
    // 3 and the path "tint". Any other ending, as in "items.0", stays part of the path. `Path` is
    // a view, so the text must outlive it.
    if (text.size() <= 2 || text[text.size() - 2] != '.')
        return;
    if (const size_t found = LaneNames.find(text.back()); found != std::string_view::npos) {
        Path.remove_suffix(2);
        Lane = static_cast<int>(found) % Vector4::length();
    }
}

AnimatedField::AnimatedField(SceneObject& object, Object& holder, std::string_view path, Value value,
                             const FieldCodec& codec)
    : object(object), holder(holder), path(path), codec(&codec),
      fixedAddress(path.find('.') == std::string_view::npos ? value.Address : nullptr),
      isSwitch(path == (&holder == &object ? "active" : "enabled")) {
    if (codec.Id == typeid(Quaternion))
        algebra = Algebra::Rotation;
    else if (&holder == &object && path == "scale")
        algebra = Algebra::Product;
}

std::optional<AnimatedField> AnimatedField::Find(SceneObject& object, std::string_view componentType,
                                                 std::string_view path) {
    Object* holder = FindHolder(object, componentType);
    const Value value = holder ? FindValue(holder->AsValue(), path) : Value();
    const FieldCodec* codec = value ? FindCodec(*value.Type) : nullptr;
    return codec ? std::optional(AnimatedField(object, *holder, path, value, *codec)) : std::nullopt;
}

// Of a dotted path only the first name is checked, since what lies behind it can depend on the
// object. Single lanes of a quaternion are refused, because changing one alone does not give a
// sensible rotation.
void AnimatedField::RequireAnimatable(std::string_view componentType, std::string_view field) {
    const TypeInfo* type = componentType.empty() ? &TypeOf<SceneObject>() : FindType(componentType);
    if (!type)
        throw JsonException(fmt::format("there is no type \"{}\"", componentType));
    const FieldAddress address(field);
    const std::string_view name = address.Path.substr(0, address.Path.find('.'));
    const FieldInfo* found = type->FindField(name);
    if (!found)
        throw JsonException(fmt::format("{} has no field \"{}\"", type->Name, name));
    const bool isPartOfRotation = address.Lane && found->GetType().Id == typeid(Quaternion);
    if (isPartOfRotation || (name == address.Path && !FindCodec(found->GetType())))
        throw JsonException(fmt::format("\"{}\" of {} cannot be animated", field, type->Name));
}

void* AnimatedField::Locate() const {
    if (!holder)
        return nullptr;
    if (fixedAddress)
        return fixedAddress;
    const Value value = FindValue(holder->AsValue(), path);
    // The path may now lead to a field of another type, which the codec would cast wrongly, so the
    // type is compared again.
    return value && value.Type->Id == codec->Id ? value.Address : nullptr;
}

Vector4 AnimatedField::Read() const {
    const void* address = Locate();
    return address ? codec->Read(address) : Vector4();
}

void AnimatedField::Write(const Vector4& value) const {
    void* address = Locate();
    if (!address)
        return;
    // Switches go through their setters so that the hooks run; a raw write would skip them. The
    // cast holds because a holder other than the object was found among its components.
    if (!isSwitch) {
        codec->Write(address, value);
        holder->WhenFieldsChanged();
    } else if (holder == object) {
        object->SetActive(value.x >= FlagThreshold);
    } else {
        static_cast<Component&>(*holder).SetEnabled(value.x >= FlagThreshold);
    }
}

} // namespace Quenlo::Engine
