#pragma once

#include "core/fields/FieldTable.h"

#include <string>
#include <string_view>

namespace Quenlo {

/// Compact JSON with the keys in table order and absent values as null.
template <class T>
std::string ToJson(const T& value) {
    return WriteValue(ValueOf(value)).ToString();
}

/// Starts from a default `T`, so missing keys keep their defaults. Ask for an `optional` or a pointer to tell the
/// document "null" from an empty record. Throws `JsonException`, naming the place. Safe on any thread.
template <class T>
T FromJson(std::string_view text) {
    T value{};
    ReadValue(ValueOf(value), JsonValue::Parse(text));
    return value;
}

/// Reads authored data, by field name and strictly.
template <class T>
T FromContent(const JsonValue& content) {
    T value{};
    ReadValue(ValueOf(value), content, {.Form = DocumentForm::Content});
    return value;
}

/// A record as authored data that names its class. Its links must be empty; set them in the result.
template <class T>
JsonValue ToContent(const T& record) {
    const Value value = ValueOf(record);
    JsonValue content = WriteValue(value, DocumentForm::Content);
    content.Set(TypeKey, value.Type->As<TypeInfo>().Name);
    return content;
}

} // namespace Quenlo
