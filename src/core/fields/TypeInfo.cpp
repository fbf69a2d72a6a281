/*
 * Builds and searches the field tables of reflected classes, and keeps the map from type name to
 * table. A table copies the fields, methods and checks of each base into its own vectors, so
 * finding a member or running the checks needs no walk up the bases. The list of bases serves the
 * kind test and the guard against inheriting twice.
 */
#include "core/fields/TypeInfo.h"

#include "core/containers/IsListed.h"
#include "core/errors/Demangle.h"

#include <algorithm>
#include <unordered_map>

namespace Quenlo {
namespace {

// The keys view each table's own `Name`, so a registered table must neither move nor be destroyed.
std::unordered_map<std::string_view, const TypeInfo*> registeredTypes;

template <class Member>
const Member* FindNamed(const std::vector<Member>& members, std::string_view name) {
    const auto found = std::ranges::find(members, name, &Member::Name);
    return found == members.end() ? nullptr : &*found;
}

template <class Member>
void AppendShifted(std::vector<Member>& to, const std::vector<Member>& from, size_t offset) {
    // A field at offset 8 in a base that sits at offset 16 gets offset 24 here.
    for (const Member& member : from)
        to.emplace_back(member).Offset += offset;
}

} // namespace

const TypeInfo& Reflected::GetType() const {
    return AsValue().Type->As<TypeInfo>();
}

TypeInfo::TypeInfo(const std::type_info& id) : ValueType(ValueKind::Record, id), Name(ShortTypeName(id)) {}

TypeInfo::TypeInfo(TypeInfo&&) noexcept = default;
TypeInfo::~TypeInfo() = default;

const FieldInfo* TypeInfo::FindField(std::string_view name) const {
    return FindNamed(fields, name);
}

const MethodInfo* TypeInfo::FindMethod(std::string_view name) const {
    return FindNamed(methods, name);
}

bool TypeInfo::IsKindOf(const TypeInfo& other) const {
    return this == &other || std::ranges::any_of(bases, [&](const TypeInfo* base) { return base->IsKindOf(other); });
}

void TypeInfo::RunChecks(const void* record) const {
    for (const Check& check : checks)
        check.Run(static_cast<const std::byte*>(record) + check.Offset);
}

FieldInfo& TypeInfo::AddField(std::string_view name, size_t offset, const ValueType& (*getType)()) {
    // The reference points into the vector, so finish with it before adding or inheriting more
    // fields.
    return fields.emplace_back(FieldInfo{.Name = name, .Key = name, .Offset = offset, .GetType = getType});
}

void TypeInfo::Inherit(const TypeInfo& base, size_t offset) {
    if (IsListed(bases, &base))
        return;
    bases.push_back(&base);
    AppendShifted(fields, base.fields, offset);
    AppendShifted(methods, base.methods, offset);
    AppendShifted(checks, base.checks, offset);
}

std::unique_ptr<Reflected> TypeInfo::CreateAny() const {
    if (!construct)
        throw JsonException(Name + " cannot be made by name: it is abstract or has no default constructor");
    return std::unique_ptr<Reflected>(construct());
}

void TypeInfo::ThrowIsNot(const std::type_info& wanted) const {
    throw JsonException(Name + " is not a kind of " + ShortTypeName(wanted));
}

void RegisterType(const TypeInfo& type) {
    // `emplace` leaves an existing entry alone and returns it, so the same table passes again
    // while another table of that name throws.
    if (registeredTypes.emplace(type.Name, &type).first->second != &type)
        throw InvalidOperationException("Two registered types are named " + type.Name);
}

const TypeInfo* FindType(std::string_view name) {
    const auto found = registeredTypes.find(name);
    return found == registeredTypes.end() ? nullptr : found->second;
}

} // namespace Quenlo
