#pragma once

namespace Quenlo {

class TypeInfo;
class ValueType;

template <class T>
class FieldTable;

/// A value of any described type, by address. It owns nothing; the default one stands for "no value".
struct Value {
    void* Address = nullptr;
    const ValueType* Type = nullptr;

    explicit operator bool() const { return Address != nullptr; }
};

/// The base of classes that are held through a base pointer and still know their own field table.
class Reflected {
public:
    virtual ~Reflected() = default;

    virtual Value AsValue() const = 0;
    const TypeInfo& GetType() const;
};

} // namespace Quenlo

/// Opens a class derived from `Reflected`, and leaves the access public. The class inherits the fields of `BaseClass`
/// and adds its own, if it has any, in `static void Describe(FieldTable<Class>& table)`.
#define QN_TYPE(Class, BaseClass)                                                                                      \
public:                                                                                                                \
    using Base = BaseClass;                                                                                            \
    using ReflectedAs = Class;                                                                                         \
    ::Quenlo::Value AsValue() const override {                                                                         \
        return {const_cast<Class*>(this), &::Quenlo::TypeOf<Class>()};                                                 \
    }                                                                                                                  \
    static_assert(true)
