/*
 * Picks the adapter for a type at compile time and hands out one constant instance of it. A type
 * with a `CustomValue` is a leaf; otherwise the `Select` overloads recognise optionals, pointers,
 * lists, maps and links by their shape, and what remains goes to its field table through `TypeOf`.
 * Adapters hold only constants, so the address of the value comes with each call. They return
 * inner values paired with their own type, which is how nested types are reached one level at a
 * time.
 */
#pragma once

// Adapts each C++ type that a field may have to its `ValueType` interface. Nothing here walks a value: that is done
// once, for all types, by the functions in Values.h.

#include "core/fields/Enums.h"
#include "core/fields/TypeInfo.h"
#include "core/object/Object.h"
#include "core/object/Ref.h"

#include <array>
#include <memory>
#include <optional>
#include <vector>

namespace Quenlo {

template <class T>
const TypeInfo& TypeOf();

template <class T>
const ValueType& ValueTypeOf();

/// A `Reflected` object gives the table of its actual class.
template <class T>
Value ValueOf(const T& value) {
    // The other branch casts const away because a `Value` holds a plain pointer, so whoever passes
    // a const object must not write through the result.
    if constexpr (std::is_base_of_v<Reflected, T>)
        return value.AsValue();
    else
        return {const_cast<T*>(&value), &ValueTypeOf<T>()};
}

namespace Adapters {

// `sizeof` needs a complete type, so a type is a leaf only where its `CustomValue` is defined.
// That definition must be visible before the first use.
template <class T>
concept Leaf = requires { sizeof(CustomValue<T>); };

[[noreturn]] void ThrowWrongCount(size_t wanted, size_t found);
[[noreturn]] void ThrowNeedsTypeName(const std::type_info& declared);
JsonValue KeyToJson(const std::string& key, bool mayBeNumber);
std::string KeyFromJson(const JsonValue& key);

template <class T>
struct LeafAdapter final : LeafType {
    constexpr LeafAdapter() : LeafType(typeid(T)) {}

    void Read(void* leaf, const JsonValue& json) const override { *static_cast<T*>(leaf) = CustomValue<T>::Read(json); }
    JsonValue Write(const void* leaf) const override { return CustomValue<T>::Write(*static_cast<const T*>(leaf)); }
    void Copy(void* to, const void* from) const override { *static_cast<T*>(to) = *static_cast<const T*>(from); }

    std::string_view GetVocabulary() const override {
        // A `CustomValue` without a `Vocabulary` member still compiles and gives an empty one.
        if constexpr (requires { CustomValue<T>::Vocabulary; })
            return CustomValue<T>::Vocabulary;
        return {};
    }
};

template <class Holder, class T>
struct NullableAdapter final : NullableType {
    static constexpr bool IsOptional = std::is_same_v<Holder, std::optional<T>>;
    // An `optional` stores the `T` itself and so has no room for a derived class; only pointers
    // can vary.
    static constexpr bool CanVary = !IsOptional && std::is_base_of_v<Reflected, T>;

    constexpr NullableAdapter() : NullableType(typeid(Holder), CanVary) {}

    Value GetContent(void* nullable) const override {
        const Holder& holder = *static_cast<Holder*>(nullable);
        return holder ? ValueOf(*holder) : Value();
    }

    Value Emplace(void* nullable, const TypeInfo* actual) const override {
        Holder& holder = *static_cast<Holder*>(nullable);
        if constexpr (CanVary)
            if (actual) {
                // `Create` finishes before the assignment, so when it throws for an unfit class
                // the old content is still there.
                holder = actual->Create<T>();
                return ValueOf(*holder);
            }
        // A `T` without a default constructor, such as an abstract class, can only be made through
        // `actual`. The last branch throws, so the dereference below finds a filled holder.
        if constexpr (IsOptional)
            holder.emplace();
        else if constexpr (std::is_default_constructible_v<T>)
            holder = std::make_unique<T>();
        else
            ThrowNeedsTypeName(typeid(T));
        return ValueOf(*holder);
    }

    void Reset(void* nullable) const override { static_cast<Holder*>(nullable)->reset(); }
};

template <class List, class Item = typename List::value_type>
struct ListAdapter final : ListType {
    // Items with a destructor, such as strings, own more than their bytes, and enumerations are
    // left out too, so lists of these are written item by item.
    static constexpr bool IsPlain = Leaf<Item> && std::is_trivially_destructible_v<Item> && !std::is_enum_v<Item>;

    constexpr ListAdapter() : ListType(typeid(List), IsPlain ? sizeof(Item) : 0) {}

    size_t GetCount(const void* list) const override { return static_cast<const List*>(list)->size(); }

    Value GetItem(void* list, size_t index) const override {
        return {&(*static_cast<List*>(list))[index], &ValueTypeOf<Item>()};
    }

    void Reset(void* list, size_t count) const override {
        List& items = *static_cast<List*>(list);
        // Assigning a fresh list drops the old items instead of keeping some of them. The
        // parentheses matter, as braces could make one item that holds the count. An array of 3
        // accepts only a count of 3.
        if constexpr (requires { items.resize(count); })
            items = List(count);
        else if (count == items.size())
            items = List();
        else
            ThrowWrongCount(items.size(), count);
    }
};

template <class Map, class Key = typename Map::key_type, class Mapped = typename Map::mapped_type>
struct MapAdapter final : MapType {
    constexpr MapAdapter() : MapType(typeid(Map)) {}

    void ForEachEntry(void* map, const EntryVisitor& visit) const override {
        for (auto& [key, entry] : *static_cast<Map*>(map))
            visit(KeyFromJson(CustomValue<Key>::Write(key)), {&entry, &ValueTypeOf<Mapped>()});
    }

    Value Emplace(void* map, const std::string& key) const override {
        // Only a scalar key may turn into a number, so the key "12" of a text-keyed map stays
        // text.
        Mapped& entry = (*static_cast<Map*>(map))[CustomValue<Key>::Read(KeyToJson(key, std::is_scalar_v<Key>))];
        // Clears what an existing key held; for a new key the entry is already a default one.
        entry = Mapped();
        return {&entry, &ValueTypeOf<Mapped>()};
    }

    void Clear(void* map) const override { static_cast<Map*>(map)->clear(); }
};

template <class Link, class T>
struct LinkAdapter final : LinkType {
    static constexpr bool Shares = !std::is_same_v<Link, Ref<T>>;

    constexpr LinkAdapter() : LinkType(typeid(Link), typeid(T), Shares) {}

    Object* GetTarget(const void* link) const override {
        const Link& held = *static_cast<const Link*>(link);
        // `T` may be const, so the cast goes to a const `Object` first and const is dropped
        // afterwards.
        return held ? const_cast<Object*>(dynamic_cast<const Object*>(&*held)) : nullptr;
    }

    bool Accepts(Object* target) const override { return dynamic_cast<T*>(target) != nullptr; }

    void SetTarget(void* link, const std::shared_ptr<Object>& target) const override {
        // A failed cast gives null, which is what empties the link. The `Ref` branch looks only at
        // the raw pointer, so `PointAt` can pass a target without an owner.
        if constexpr (Shares)
            *static_cast<Link*>(link) = std::dynamic_pointer_cast<T>(target);
        else
            *static_cast<Link*>(link) = dynamic_cast<T*>(target.get());
    }

    void Copy(void* to, const void* from) const override { *static_cast<Link*>(to) = *static_cast<const Link*>(from); }
};

/// Only ever asked for its result type; `void` means that the class has a field table.
void Select(const void*);
// A match with one of these templates beats the conversion to `const void*`, so only a type that
// fits none of them ends up with `void`.
template <class T>
NullableAdapter<std::optional<T>, T> Select(std::optional<T>*);
template <class T>
NullableAdapter<std::unique_ptr<T>, T> Select(std::unique_ptr<T>*);
// For a `shared_ptr<const T>` that is not a link, const comes off so that the content is made and
// described as a plain `T`.
template <class T>
std::conditional_t<std::is_base_of_v<Object, T>, LinkAdapter<std::shared_ptr<T>, T>,
                   NullableAdapter<std::shared_ptr<T>, std::remove_const_t<T>>>
Select(std::shared_ptr<T>*);
template <class T>
LinkAdapter<Ref<T>, T> Select(Ref<T>*);
template <class T>
ListAdapter<std::vector<T>> Select(std::vector<T>*);
template <class T, size_t Count>
ListAdapter<std::array<T, Count>> Select(std::array<T, Count>*);
// The unnamed parameter removes this overload for types without a `mapped_type`, which would
// otherwise all match `Map*`.
template <class Map, class = typename Map::mapped_type>
MapAdapter<Map> Select(Map*);

// Being `constexpr`, an instance is ready before any start-up code runs, whatever the order of the
// source files.
template <class Adapter>
inline constexpr Adapter Instance;

} // namespace Adapters

template <class T>
const ValueType& ValueTypeOf() {
    using Adapter = decltype(Adapters::Select(static_cast<T*>(nullptr)));
    // This test must come first: `std::string` fits no pointer overload of its own and would
    // otherwise be asked for a field table.
    if constexpr (Adapters::Leaf<T>)
        return Adapters::Instance<Adapters::LeafAdapter<T>>;
    else if constexpr (std::is_void_v<Adapter>)
        return TypeOf<T>();
    else
        return Adapters::Instance<Adapter>;
}

} // namespace Quenlo
