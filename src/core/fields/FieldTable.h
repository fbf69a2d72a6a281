#pragma once

#include "core/fields/ValueTypeOf.h"
#include "core/fields/Values.h"

#include <bit>
#include <string_view>
#include <type_traits>

namespace Quenlo {

/// What a table line can add about its field.
class FieldOptions {
public:
    explicit FieldOptions(FieldInfo& field) : field(field) {}

    /// Content must set this link, or give this text or list something.
    FieldOptions Required() { return Set(&FieldInfo::IsRequired); }
    /// Listed only so that scripts can look it up: never read, written or copied.
    FieldOptions RunTime() { return Set(&FieldInfo::IsRunTime); }
    /// The key is left out, instead of written with null.
    FieldOptions OmitWhenNull() { return Set(&FieldInfo::IsOmittedWhenNull); }

    /// The field's texts name something that `cook` knows, such as a sound.
    FieldOptions Names(std::string_view vocabulary) {
        field.Vocabulary = vocabulary;
        return *this;
    }

private:
    FieldOptions Set(bool FieldInfo::* flag) {
        field.*flag = true;
        return *this;
    }

    FieldInfo& field;
};

/// Where a class describes its fields, once. The table drives JSON, loading, cloning, animation and validation:
///
///     void Torch::Describe(FieldTable<Torch>& table) {
///         table.Field("flame", &Torch::flame).Required();
///         table.Field("Fuel", "f", &Torch::Fuel);
///         table.Method("Flicker", &Torch::Flicker);
///     }
///
/// A field may be anything with a `CustomValue` or a table, an enumeration, a `Ref`, or an `optional`, `unique_ptr`,
/// `shared_ptr`, `vector`, `array` or map of those. Names must be literals. Virtual bases are not supported.
template <class T>
class FieldTable {
public:
    template <class Member, class Class>
    FieldOptions Field(std::string_view name, Member Class::* member) {
        return Field(name, name, member);
    }

    template <class Member, class Class>
    FieldOptions Field(std::string_view name, std::string_view jsonKey, Member Class::* member) {
        // Every ABI we target represents a pointer to a data member as its offset.
        FieldInfo& field = type.AddField(name, std::bit_cast<size_t, Member T::*>(member), &ValueTypeOf<Member>);
        field.Key = jsonKey;
        return FieldOptions(field);
    }

    template <class Class, class Result>
    void Method(std::string_view name, Result (Class::*method)()) {
        type.methods.push_back({name, 0, [method](void* object, const JsonValue&) {
                                    if (object)
                                        (static_cast<T*>(object)->*method)();
                                }});
    }

    template <class Class, class Result, class Argument>
    void Method(std::string_view name, Result (Class::*method)(Argument)) {
        type.methods.push_back({name, 0, [method](void* object, const JsonValue& json) {
                                    std::remove_cvref_t<Argument> argument{};
                                    ReadValue(ValueOf(argument), json, {.Form = DocumentForm::Content});
                                    if (object)
                                        (static_cast<T*>(object)->*method)(argument);
                                }});
    }

    /// A method that takes a text and is no member of the class.
    void Method(std::string_view name, std::function<void(T&, const std::string&)> action) {
        type.methods.push_back({name, 0, [action = std::move(action)](void* object, const JsonValue& json) {
                                    const std::string& text = json.AsText();
                                    if (object)
                                        action(*static_cast<T*>(object), text);
                                }});
    }

    /// A rule that content must meet, run by `cook` once links are resolved. It throws with the reason.
    void Check(void (T::*rule)() const) {
        type.checks.push_back({0, [rule](const void* record) { (static_cast<const T*>(record)->*rule)(); }});
    }

    /// Puts a base's fields at this place. A `QN_TYPE` class that does not ask gets them after its own.
    template <class BaseClass>
    void Inherit() {
        alignas(T) static std::byte storage[sizeof(T)];
        const BaseClass* base = reinterpret_cast<const T*>(storage);
        type.Inherit(TypeOf<BaseClass>(), reinterpret_cast<const std::byte*>(base) - storage);
    }

    static TypeInfo Build() {
        FieldTable table;
        if constexpr (requires { T::Describe(table); })
            T::Describe(table);
        else
            static_assert(std::is_base_of_v<Reflected, T>, "The type needs a Describe function or a CustomValue");
        if constexpr (std::is_base_of_v<Reflected, T>)
            table.CompleteReflected();
        return std::move(table.type);
    }

private:
    void CompleteReflected() {
        if constexpr (requires { typename T::ReflectedAs; }) {
            static_assert(std::is_same_v<typename T::ReflectedAs, T>, "The class must start with QN_TYPE");
            Inherit<typename T::Base>();
        }
        if constexpr (std::is_default_constructible_v<T>)
            type.construct = []() -> Reflected* { return new T(); };
    }

    TypeInfo type{typeid(T)};
};

template <class T>
const TypeInfo& TypeOf() {
    static const TypeInfo type = FieldTable<T>::Build();
    return type;
}

template <class... Types>
void RegisterTypes() {
    (RegisterType(TypeOf<Types>()), ...);
}

} // namespace Quenlo
