/*
 * Fills an existing value from a JSON document by walking the type description and the document
 * together. Read switches on the kind of value, and records, nullables, lists and maps call it
 * again for their parts. Links go to the caller's resolver, or become new objects built from the
 * document itself. The document form, fixed when the reader is made, decides which keys name
 * fields, whether unknown names are errors and whether the document may choose a class.
 */
#include "core/errors/Demangle.h"
#include "core/fields/AtPlace.h"
#include "core/fields/TypeInfo.h"
#include "core/fields/Values.h"
#include "core/object/Object.h"

#include <cstring>

namespace Quenlo {
namespace {

class ValueReader {
public:
    explicit ValueReader(const ReadOptions& options)
        : links(options.Links), isContent(options.Form == DocumentForm::Content) {}

    void Read(Value value, const JsonValue& json) const {
        const ValueType& type = *value.Type;
        switch (type.Kind) {
        case ValueKind::Leaf:
            return type.As<LeafType>().Read(value.Address, json);
        case ValueKind::Record:
            return ReadRecord(type.As<TypeInfo>(), value.Address, json);
        case ValueKind::Nullable:
            return ReadNullable(type.As<NullableType>(), value.Address, json);
        case ValueKind::List:
            return ReadList(type.As<ListType>(), value.Address, json);
        case ValueKind::Map:
            return ReadMap(type.As<MapType>(), value.Address, json);
        case ValueKind::Link:
            return ReadLink(type.As<LinkType>(), value.Address, json);
        }
    }

private:
    /// Lua has one empty table for both a list and an object.
    bool IsBlank(const JsonValue& json) const {
        if (json.IsNull())
            return true;
        return isContent &&
               ((json.IsArray() && json.AsArray().empty()) || (json.IsObject() && json.AsObject().empty()));
    }

    void ReadRecord(const TypeInfo& type, void* record, const JsonValue& json) const {
        // A blank record changes nothing, whereas a blank list or map empties its target.
        if (IsBlank(json))
            return;
        const JsonValue::Members& members = json.AsObject();
        if (isContent)
            RejectUnknownFields(type, members);
        for (const FieldInfo& field : type.GetFields()) {
            // Content uses the field names, other documents the JSON keys, which can differ for
            // the same field.
            const std::string_view key = isContent ? field.Name : field.Key;
            // A field whose key is absent keeps the value it had, so defaults set by the
            // constructor survive.
            if (const JsonValue* member = json.Find(key); member && !field.IsRunTime)
                AtPlace(key, [&] { Read(field.In(record), *member); });
        }
    }

    static void RejectUnknownFields(const TypeInfo& type, const JsonValue::Members& members) {
        for (const auto& [name, member] : members) {
            const FieldInfo* field = type.FindField(name);
            // Run-time fields are refused like unknown ones. Names that start with a dollar sign
            // pass without a matching field.
            if ((!field || field->IsRunTime) && !name.starts_with('$'))
                throw JsonException(fmt::format("{} has no such field; it has {}", type.Name, ListFields(type)), name);
        }
    }

    static std::string ListFields(const TypeInfo& type) {
        std::vector<std::string_view> names;
        for (const FieldInfo& field : type.GetFields())
            if (!field.IsRunTime)
                names.push_back(field.Name);
        return names.empty() ? "none" : fmt::to_string(fmt::join(names, ", "));
    }

    /// Only our own content may choose a class; a document from outside never does.
    const TypeInfo* FindNamedType(const JsonValue& json) const {
        const JsonValue* name = isContent ? json.Find(TypeKey) : nullptr;
        if (!name)
            return nullptr;
        if (const TypeInfo* type = FindType(name->AsText()))
            return type;
        throw JsonException(fmt::format("there is no type \"{}\"", name->AsText()));
    }

    // Only a real null resets the value. An empty object or list in content still creates one,
    // which then reads its blank document.
    void ReadNullable(const NullableType& type, void* nullable, const JsonValue& json) const {
        if (json.IsNull())
            type.Reset(nullable);
        else
            Read(type.Emplace(nullable, type.IsPolymorphic ? FindNamedType(json) : nullptr), json);
    }

    void ReadList(const ListType& type, void* list, const JsonValue& json) const {
        if (IsBlank(json))
            return type.Reset(list, 0);
        if (json.IsBytes() && type.PackedItemSize > 0)
            return ReadPacked(type, list, json.AsBytes());
        const JsonValue::Array& items = json.AsArray();
        // The list gets its full size before any item address is taken, so no item moves while it
        // is being filled.
        type.Reset(list, items.size());
        for (size_t index = 0; index < items.size(); ++index)
            AtPlace(index + 1, [&] { Read(type.GetItem(list, index), items[index]); });
    }

    static void ReadPacked(const ListType& type, void* list, const JsonValue::Bytes& bytes) {
        // The bytes must divide evenly: 10 bytes for items of 4 would leave 2 over.
        if (bytes.size() % type.PackedItemSize != 0)
            throw JsonException(fmt::format("{} bytes are not whole items of {}", bytes.size(), type.PackedItemSize));
        type.Reset(list, bytes.size() / type.PackedItemSize);
        // An empty list has no item 0 whose address could be taken.
        if (!bytes.empty())
            std::memcpy(type.GetItem(list, 0).Address, bytes.data(), bytes.size());
    }

    void ReadMap(const MapType& type, void* map, const JsonValue& json) const {
        // Clearing comes before the blank check, so old entries never outlive a read.
        type.Clear(map);
        if (IsBlank(json))
            return;
        for (const auto& member : json.AsObject())
            AtPlace(member.first, [&] { Read(type.Emplace(map, member.first), member.second); });
    }

    void ReadLink(const LinkType& type, void* link, const JsonValue& json) const {
        if (json.IsNull())
            return type.SetTarget(link, nullptr);
        // This comes before the check for a resolver, so an inline object can be read without one.
        // Only shared links can hold such an object, since the link has to keep it alive.
        if (const TypeInfo* inlineType = type.IsShared ? FindNamedType(json) : nullptr)
            return SetLink(type, link, ReadInline(*inlineType, json));
        if (!links)
            throw JsonException("a link cannot be read from this kind of document");
        if (type.IsShared)
            SetLink(type, link, links->ResolveShared(json, type));
        else
            SetLink(type, link, {std::shared_ptr<Object>(), links->ResolveReference(json, type)});
    }

    // The resolver receives the object only once it is filled. If reading throws, the object is
    // freed and never adopted.
    std::shared_ptr<Object> ReadInline(const TypeInfo& type, const JsonValue& json) const {
        std::shared_ptr<Object> object = type.Create<Object>();
        Read(object->AsValue(), json);
        if (links)
            links->AdoptInline(object);
        return object;
    }

    // The type is checked before the link is touched, so a mismatch leaves the old target in
    // place. A null target skips the check.
    static void SetLink(const LinkType& type, void* link, const std::shared_ptr<Object>& target) {
        if (target && !type.Accepts(target.get()))
            throw JsonException(fmt::format("\"{}\" is a {}, not a {}", target->GetName(), target->GetType().Name,
                                            ShortTypeName(type.TargetId)));
        type.SetTarget(link, target);
    }

    // May be null; then only null links and inline objects can be read.
    LinkResolver* links;
    bool isContent;
};

} // namespace

// Parts are written straight into the target, so an exception midway leaves those already read in
// place.
void ReadValue(Value value, const JsonValue& json, const ReadOptions& options) {
    ValueReader(options).Read(value, json);
}

} // namespace Quenlo
