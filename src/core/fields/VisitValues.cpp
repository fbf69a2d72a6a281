/*
 * Walks a value through the interface of its type, and builds path lookup and validation on the
 * same interfaces. `Visit` calls the visitor and then goes down into fields, content, items or
 * entries, with each named step inside `AtPlace` so that an error can tell where it arose. The
 * walk ends at links, whereas `ContentOf` and `FindValue` go through them. `ValidateValue` walks
 * twice, first for required fields and names, then for the tables' own rules.
 */
#include "core/fields/AtPlace.h"
#include "core/fields/TypeInfo.h"
#include "core/fields/Values.h"
#include "core/object/Object.h"

#include <charconv>

namespace Quenlo {
namespace {

void Visit(Value value, const FieldInfo* field, const ValueVisitor& visit) {
    visit(value, field);
    const ValueType& type = *value.Type;
    if (type.Kind == ValueKind::Record) {
        for (const FieldInfo& inner : type.As<TypeInfo>().GetFields())
            if (!inner.IsRunTime)
                AtPlace(inner.Name, [&] { Visit(inner.In(value.Address), &inner, visit); });
    } else if (type.Kind == ValueKind::Nullable) {
        // The content keeps the field of its holder, as do list items and map entries below. A
        // required list of texts therefore also rejects an empty text inside it.
        if (const Value content = type.As<NullableType>().GetContent(value.Address))
            Visit(content, field, visit);
    } else if (type.Kind == ValueKind::List) {
        const auto& list = type.As<ListType>();
        // Packed items are plain numbers or vectors with nothing inside to visit, so a count of 0
        // skips them however long the list is.
        const size_t count = list.PackedItemSize > 0 ? 0 : list.GetCount(value.Address);
        for (size_t index = 0; index < count; ++index)
            AtPlace(index + 1, [&] { Visit(list.GetItem(value.Address, index), field, visit); });
    } else if (type.Kind == ValueKind::Map) {
        type.As<MapType>().ForEachEntry(value.Address, [&](const std::string& key, Value entry) {
            AtPlace(key, [&] { Visit(entry, field, visit); });
        });
    }
}

Value FindItem(const ListType& type, void* list, std::string_view step) {
    size_t position = 0;
    const char* end = step.data() + step.size();
    // "3x" stops short of the end and is refused. An empty step or a number too large does reach
    // the end but leaves `position` at 0, which the range test refuses.
    const bool isNumber = std::from_chars(step.data(), end, position).ptr == end;
    return isNumber && position >= 1 && position <= type.GetCount(list) ? type.GetItem(list, position - 1) : Value();
}

Value FindEntry(const MapType& type, void* map, std::string_view step) {
    Value found;
    // Keys are compared in their text form, so a map with integer keys is searched with "7". The
    // visitor cannot stop early, so the search passes over all entries.
    type.ForEachEntry(map, [&](const std::string& key, Value entry) {
        if (key == step)
            found = entry;
    });
    return found;
}

Value FindChild(Value parent, std::string_view step) {
    if (!parent)
        return {};
    const ValueType& type = *parent.Type;
    if (type.Kind == ValueKind::List)
        return FindItem(type.As<ListType>(), parent.Address, step);
    if (type.Kind == ValueKind::Map)
        return FindEntry(type.As<MapType>(), parent.Address, step);
    // Nullables and links give nothing here, because `FindValue` has already replaced them by
    // their content.
    const FieldInfo* field = type.Kind == ValueKind::Record ? type.As<TypeInfo>().FindField(step) : nullptr;
    return field ? field->In(parent.Address) : Value();
}

std::string_view VocabularyOf(Value value) {
    return value.Type->Kind == ValueKind::Leaf ? value.Type->As<LeafType>().GetVocabulary() : std::string_view();
}

/// The text of a string, or of a leaf that stands for a name.
std::optional<std::string> TextOf(Value value) {
    if (const auto* text = ValueCast<std::string>(value))
        return *text;
    // A leaf with a vocabulary must write itself as text, since its JSON form is taken as the
    // name.
    return VocabularyOf(value).empty() ? std::nullopt : std::optional(WriteValue(value).AsText());
}

bool IsUnset(Value value) {
    if (const std::optional<std::string> text = TextOf(value))
        return text->empty();
    if (value.Type->Kind == ValueKind::List)
        return value.Type->As<ListType>().GetCount(value.Address) == 0;
    // A number, a record or a map is its own content and so counts as set, even when zero or
    // empty; an empty optional, pointer or link does not.
    return !ContentOf(value);
}

} // namespace

Value ContentOf(Value value) {
    // Recursion unwraps nested holders, so an optional that holds a link leads to the link's
    // target.
    if (value && value.Type->Kind == ValueKind::Nullable)
        return ContentOf(value.Type->As<NullableType>().GetContent(value.Address));
    if (value && value.Type->Kind == ValueKind::Link) {
        const Object* target = value.Type->As<LinkType>().GetTarget(value.Address);
        return target ? target->AsValue() : Value();
    }
    return value;
}

Value FindValue(Value root, std::string_view path) {
    const size_t dot = path.find('.');
    // "spawnPoints.1" first finds the field `spawnPoints`, then item 1 in it. Only parents are
    // unwrapped: the last step gives the holder itself, so a caller can tell an empty optional
    // from a path that leads nowhere.
    const Value child = FindChild(ContentOf(root), path.substr(0, dot));
    return dot == std::string_view::npos ? child : FindValue(child, path.substr(dot + 1));
}

void VisitValues(Value root, const ValueVisitor& visit) {
    Visit(root, nullptr, visit);
}

void ValidateValue(Value root, const NameLookUp& exists) {
    VisitValues(root, [&](Value value, const FieldInfo* field) {
        if (field && field->IsRequired && IsUnset(value))
            throw JsonException("is required but not set");
        // The field's own vocabulary wins over that of the leaf type. For a list it has no effect
        // on the list itself but applies to each text in it.
        const std::string_view vocabulary =
            field && !field->Vocabulary.empty() ? field->Vocabulary : VocabularyOf(value);
        const std::optional<std::string> name = vocabulary.empty() ? std::nullopt : TextOf(value);
        // An empty name passes, since only `IsRequired` forbids leaving it out.
        if (name && !name->empty() && !exists(vocabulary, *name))
            throw JsonException(fmt::format("there is no {} \"{}\"", vocabulary, *name));
    });
    // Rules come second, so that each can rely on every required field being there.
    VisitValues(root, [](Value value, const FieldInfo*) {
        if (value.Type->Kind == ValueKind::Record)
            value.Type->As<TypeInfo>().RunChecks(value.Address);
    });
}

} // namespace Quenlo
