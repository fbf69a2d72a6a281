/*
 * Copies a value into another of the same type, guided by run-time type descriptions. CopyValue
 * picks a helper by kind, and the helpers for composite kinds call it again for their parts. The
 * object map travels down unchanged until a link looks up its target in it.
 */
#include "core/fields/TypeInfo.h"
#include "core/fields/Values.h"

namespace Quenlo {
namespace {

void CopyRecord(const TypeInfo& type, void* to, void* from, const ObjectMap& copies) {
    // Fields marked IsRunTime are passed over, so the destination keeps what it has there.
    for (const FieldInfo& field : type.GetFields())
        if (!field.IsRunTime)
            CopyValue(field.In(to), field.In(from), copies);
}

void CopyNullable(const NullableType& type, void* to, void* from, const ObjectMap& copies) {
    // A polymorphic type is told the content's own type, because CopyValue refuses a destination
    // of another type.
    if (const Value content = type.GetContent(from))
        CopyValue(type.Emplace(to, type.IsPolymorphic ? &content.Type->As<TypeInfo>() : nullptr), content, copies);
    else
        type.Reset(to);
}

void CopyList(const ListType& type, void* to, void* from, const ObjectMap& copies) {
    const size_t count = type.GetCount(from);
    // The loop fills items in place, so it needs `count` of them to exist by then.
    type.Reset(to, count);
    for (size_t index = 0; index < count; ++index)
        CopyValue(type.GetItem(to, index), type.GetItem(from, index), copies);
}

void CopyMap(const MapType& type, void* to, void* from, const ObjectMap& copies) {
    // Without this, keys that the source lacks would stay in the destination.
    type.Clear(to);
    type.ForEachEntry(from,
                      [&](const std::string& key, Value entry) { CopyValue(type.Emplace(to, key), entry, copies); });
}

void CopyLink(const LinkType& type, void* to, void* from, const ObjectMap& copies) {
    // If `copies` maps A to B, a link to A is pointed at B. Shared links skip the look-up and,
    // like targets not in the map, are copied as they are.
    const auto counterpart = type.IsShared ? copies.end() : copies.find(type.GetTarget(from));
    if (counterpart == copies.end())
        type.Copy(to, from);
    else
        type.PointAt(to, counterpart->second);
}

} // namespace

void CopyValue(Value to, Value from, const ObjectMap& copies) {
    const ValueType& type = *from.Type;
    // Types are compared by address, so one type needs one description object. The helpers rely on
    // this match, as they use a single description for both addresses.
    if (to.Type != &type)
        throw ArgumentException("A value can only be copied to one of the same type");
    switch (type.Kind) {
    case ValueKind::Leaf:
        return type.As<LeafType>().Copy(to.Address, from.Address);
    case ValueKind::Record:
        return CopyRecord(type.As<TypeInfo>(), to.Address, from.Address, copies);
    case ValueKind::Nullable:
        return CopyNullable(type.As<NullableType>(), to.Address, from.Address, copies);
    case ValueKind::List:
        return CopyList(type.As<ListType>(), to.Address, from.Address, copies);
    case ValueKind::Map:
        return CopyMap(type.As<MapType>(), to.Address, from.Address, copies);
    case ValueKind::Link:
        return CopyLink(type.As<LinkType>(), to.Address, from.Address, copies);
    }
}

// With an empty map no link finds a counterpart, so each one is copied as it is.
void CopyValue(Value to, Value from) {
    CopyValue(to, from, {});
}

} // namespace Quenlo
