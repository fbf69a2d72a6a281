#pragma once

// Everything that can be done to a value through its field table. All of it may run on any thread.

#include "core/fields/ValueType.h"

#include <functional>
#include <memory>
#include <string_view>
#include <unordered_map>

namespace Quenlo {

struct FieldInfo;

/// The member under which a document names the class of a polymorphic record or an object.
inline constexpr std::string_view TypeKey = "$type";

enum class DocumentForm {
    /// Saved data and wire formats: fields go by their JSON keys, and unknown keys are skipped.
    Json,
    /// Authored and cooked data: fields go by their names, and an unknown one is an error unless it starts with "$".
    /// Lists of numbers and vectors may be packed into bytes, and an empty list may stand for an empty object.
    Content,
};

/// Gives meaning to the links in a document. Both functions throw when there is no such target.
class LinkResolver {
public:
    virtual std::shared_ptr<Object> ResolveShared(const JsonValue& link, const LinkType& type) = 0;
    virtual Object* ResolveReference(const JsonValue& link, const LinkType& type) = 0;
    /// Told of each object that a shared link spelled out in place, with "$type", once its fields are read.
    virtual void AdoptInline(const std::shared_ptr<Object>&) {}

protected:
    ~LinkResolver() = default;
};

struct ReadOptions {
    DocumentForm Form = DocumentForm::Json;
    LinkResolver* Links = nullptr;
};

/// Missing fields keep what they hold; null empties a list, map or text and leaves a record as it is.
/// Throws `JsonException`, naming the place.
void ReadValue(Value value, const JsonValue& json, const ReadOptions& options = {});

/// Writes every field in table order, absent ones as null. Only empty links can be written.
JsonValue WriteValue(Value value, DocumentForm form = DocumentForm::Json);

/// Which object stands for which in a copy.
using ObjectMap = std::unordered_map<const Object*, Object*>;

/// Copies deeply between two values of one type. Linked objects are shared, but a `Ref` to a key of `copies` is
/// pointed at its counterpart.
void CopyValue(Value to, Value from, const ObjectMap& copies);
void CopyValue(Value to, Value from);

/// What an optional, a pointer or a link holds (nothing when it is empty); any other value is its own content.
Value ContentOf(Value value);

/// Follows a path of field names, map keys and 1-based positions, such as "spawnPoints.1", through links too.
/// Gives nothing when it leads nowhere.
Value FindValue(Value root, std::string_view path);

/// Sees a value and the field that it belongs to, which is null for the root.
using ValueVisitor = std::function<void(Value value, const FieldInfo* field)>;

/// Visits `root` and everything it owns, outermost first, without following links or entering run-time fields.
/// An exception from `visit` leaves as a `JsonException` that names the place.
void VisitValues(Value root, const ValueVisitor& visit);

/// Tells whether a name exists in a vocabulary.
using NameLookUp = std::function<bool(std::string_view vocabulary, std::string_view name)>;

/// Checks required fields, names and the tables' own rules. Throws `JsonException`, naming the place.
void ValidateValue(Value root, const NameLookUp& exists);

} // namespace Quenlo
