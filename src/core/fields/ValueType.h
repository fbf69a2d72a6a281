#pragma once

#include "core/fields/Reflected.h"
#include "core/json/JsonValue.h"

#include <functional>
#include <memory>
#include <string>
#include <typeinfo>

namespace Quenlo {

class Object;

enum class ValueKind {
    Leaf,     ///< read and written as a whole: see `CustomValue`
    Record,   ///< has a field table
    Nullable, ///< `optional`, `unique_ptr`, or `shared_ptr` to anything but an `Object`
    List,     ///< `vector` or `array`
    Map,      ///< keyed by text, integer or enumeration
    Link,     ///< `Ref<T>`, or `shared_ptr` to an `Object`
};

/// How shared code gets at a value whose C++ type it does not know. There is one instance per type, never destroyed.
class ValueType {
public:
    const ValueKind Kind;
    const std::type_info& Id;

    /// The interface that goes with `Kind`.
    template <class Interface>
    const Interface& As() const {
        return static_cast<const Interface&>(*this);
    }

protected:
    constexpr ValueType(ValueKind kind, const std::type_info& id) : Kind(kind), Id(id) {}
    ~ValueType() = default;
};

/// Null when the value is not exactly a `T`.
template <class T>
T* ValueCast(Value value) {
    return value && value.Type->Id == typeid(T) ? static_cast<T*>(value.Address) : nullptr;
}

class LeafType : public ValueType {
public:
    virtual void Read(void* leaf, const JsonValue& json) const = 0;
    virtual JsonValue Write(const void* leaf) const = 0;
    virtual void Copy(void* to, const void* from) const = 0;
    /// Empty unless every value of the type names something that `cook` knows.
    virtual std::string_view GetVocabulary() const = 0;

protected:
    constexpr explicit LeafType(const std::type_info& id) : ValueType(ValueKind::Leaf, id) {}
};

class NullableType : public ValueType {
public:
    /// Whether the content may be of a derived class, which documents name under "$type".
    const bool IsPolymorphic;

    virtual Value GetContent(void* nullable) const = 0;
    /// Replaces the content by a new one; of the declared type, unless `actual` is given.
    virtual Value Emplace(void* nullable, const TypeInfo* actual) const = 0;
    virtual void Reset(void* nullable) const = 0;

protected:
    constexpr NullableType(const std::type_info& id, bool isPolymorphic)
        : ValueType(ValueKind::Nullable, id), IsPolymorphic(isPolymorphic) {}
};

class ListType : public ValueType {
public:
    /// The size of an item when the items are plain numbers or vectors that can be copied as bytes, else 0.
    const size_t PackedItemSize;

    virtual size_t GetCount(const void* list) const = 0;
    virtual Value GetItem(void* list, size_t index) const = 0;
    /// Leaves `count` default items. Throws when a fixed list has another length.
    virtual void Reset(void* list, size_t count) const = 0;

protected:
    constexpr ListType(const std::type_info& id, size_t packedItemSize)
        : ValueType(ValueKind::List, id), PackedItemSize(packedItemSize) {}
};

class MapType : public ValueType {
public:
    using EntryVisitor = std::function<void(const std::string& key, Value entry)>;

    virtual void ForEachEntry(void* map, const EntryVisitor& visit) const = 0;
    /// Gives the key a default value, replacing any other.
    virtual Value Emplace(void* map, const std::string& key) const = 0;
    virtual void Clear(void* map) const = 0;

protected:
    constexpr explicit MapType(const std::type_info& id) : ValueType(ValueKind::Map, id) {}
};

class LinkType : public ValueType {
public:
    const std::type_info& TargetId;
    /// A `shared_ptr`, which keeps an asset alive, rather than a `Ref`.
    const bool IsShared;

    virtual Object* GetTarget(const void* link) const = 0;
    virtual bool Accepts(Object* target) const = 0;
    /// A `Ref` ignores the ownership. A target that is not accepted leaves the link empty.
    virtual void SetTarget(void* link, const std::shared_ptr<Object>& target) const = 0;
    virtual void Copy(void* to, const void* from) const = 0;

    /// For a `Ref`, whose targets have no shared owner.
    void PointAt(void* link, Object* target) const { SetTarget(link, {std::shared_ptr<Object>(), target}); }

protected:
    constexpr LinkType(const std::type_info& id, const std::type_info& targetId, bool isShared)
        : ValueType(ValueKind::Link, id), TargetId(targetId), IsShared(isShared) {}
};

} // namespace Quenlo
