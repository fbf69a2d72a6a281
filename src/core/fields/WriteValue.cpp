/*
 * Turns a value into JSON by the kind of its type. Records, nullables, lists and maps each have a
 * helper that calls `WriteValue` again for what they hold, and the form is passed down unchanged.
 * A filled link anywhere inside throws, so the whole write then gives no result.
 */
#include "core/fields/TypeInfo.h"
#include "core/fields/Values.h"

namespace Quenlo {
namespace {

JsonValue WriteRecord(const TypeInfo& type, void* record, DocumentForm form) {
    JsonValue::Members members;
    for (const FieldInfo& field : type.GetFields()) {
        if (field.IsRunTime)
            continue;
        JsonValue written = WriteValue(field.In(record), form);
        // Null is what empty optionals, pointers and links become, so these are the members that
        // the flag can drop.
        if (!written.IsNull() || !field.IsOmittedWhenNull)
            members.emplace_back(form == DocumentForm::Json ? field.Key : field.Name, std::move(written));
    }
    return members;
}

JsonValue WriteNullable(const NullableType& type, void* nullable, DocumentForm form) {
    const Value content = type.GetContent(nullable);
    if (!content)
        return nullptr;
    JsonValue written = WriteValue(content, form);
    // The content's type is its actual class, not the declared one, so the name tells a reader
    // which class to create. Only `Reflected` contents are polymorphic, so `written` is an object
    // here.
    if (type.IsPolymorphic && form == DocumentForm::Content)
        written.Set(TypeKey, content.Type->As<TypeInfo>().Name);
    return written;
}

JsonValue WriteList(const ListType& type, void* list, DocumentForm form) {
    const size_t count = type.GetCount(list);
    // An empty list has no first item to take the address of, so it is written as an empty array.
    // The items lie side by side in memory, so 3 items of 12 bytes become 36 bytes.
    if (form == DocumentForm::Content && type.PackedItemSize > 0 && count > 0) {
        const auto* first = static_cast<const std::byte*>(type.GetItem(list, 0).Address);
        return JsonValue::Bytes(first, first + count * type.PackedItemSize);
    }
    JsonValue::Array items;
    for (size_t index = 0; index < count; ++index)
        items.push_back(WriteValue(type.GetItem(list, index), form));
    return items;
}

JsonValue WriteMap(const MapType& type, void* map, DocumentForm form) {
    JsonValue::Members members;
    type.ForEachEntry(map,
                      [&](const std::string& key, Value entry) { members.emplace_back(key, WriteValue(entry, form)); });
    return members;
}

} // namespace

JsonValue WriteValue(Value value, DocumentForm form) {
    const ValueType& type = *value.Type;
    switch (type.Kind) {
    case ValueKind::Leaf:
        return type.As<LeafType>().Write(value.Address);
    case ValueKind::Record:
        return WriteRecord(type.As<TypeInfo>(), value.Address, form);
    case ValueKind::Nullable:
        return WriteNullable(type.As<NullableType>(), value.Address, form);
    case ValueKind::List:
        return WriteList(type.As<ListType>(), value.Address, form);
    case ValueKind::Map:
        return WriteMap(type.As<MapType>(), value.Address, form);
    case ValueKind::Link:
        // An empty link leaves the switch and is written as the null below.
        if (type.As<LinkType>().GetTarget(value.Address))
            throw NotSupportedException("A link to an object cannot be written");
    }
    return nullptr;
}

} // namespace Quenlo
