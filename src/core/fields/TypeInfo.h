#pragma once

#include "core/fields/ValueType.h"

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Quenlo {

struct FieldInfo {
    /// What content, animation and playtest scripts call the field.
    std::string_view Name;
    /// What JSON calls it; the name, unless the table gives a key.
    std::string_view Key;
    size_t Offset = 0;
    /// A function, so that a record can hold a list of its own kind.
    const ValueType& (*GetType)() = nullptr;
    /// The set of names, such as sounds or text keys, that the field's texts must come from.
    std::string_view Vocabulary;
    bool IsRequired = false;
    bool IsRunTime = false;
    bool IsOmittedWhenNull = false;

    Value In(void* record) const { return {static_cast<std::byte*>(record) + Offset, &GetType()}; }
};

/// A method that content may call by name, with at most one argument.
struct MethodInfo {
    std::string_view Name;
    size_t Offset = 0;
    /// Converts the argument, which throws when it does not fit, and makes the call if there is an object.
    std::function<void(void* object, const JsonValue& argument)> Call;

    void Invoke(void* record, const JsonValue& argument) const {
        Call(static_cast<std::byte*>(record) + Offset, argument);
    }
};

/// The field table of one class, with everything it inherits.
class TypeInfo final : public ValueType {
public:
    /// Without namespaces.
    std::string Name;

    explicit TypeInfo(const std::type_info& id);
    TypeInfo(TypeInfo&&) noexcept;
    ~TypeInfo();

    std::span<const FieldInfo> GetFields() const { return fields; }
    const FieldInfo* FindField(std::string_view name) const;
    const MethodInfo* FindMethod(std::string_view name) const;

    /// Whether this is that table, or inherits it.
    bool IsKindOf(const TypeInfo& other) const;

    /// Runs the table's own rules on a record; each throws to object.
    void RunChecks(const void* record) const;

    /// A new default instance of a `Reflected` class. Throws when the class is abstract or is not a `T`.
    template <class T>
    std::unique_ptr<T> Create() const {
        std::unique_ptr<Reflected> created = CreateAny();
        T* cast = dynamic_cast<T*>(created.get());
        if (!cast)
            ThrowIsNot(typeid(T));
        static_cast<void>(created.release());
        return std::unique_ptr<T>(cast);
    }

private:
    template <class T>
    friend class FieldTable;

    struct Check {
        size_t Offset = 0;
        std::function<void(const void* record)> Run;
    };

    FieldInfo& AddField(std::string_view name, size_t offset, const ValueType& (*getType)());
    /// Does nothing when `base` has been inherited already.
    void Inherit(const TypeInfo& base, size_t offset);
    std::unique_ptr<Reflected> CreateAny() const;
    [[noreturn]] void ThrowIsNot(const std::type_info& wanted) const;

    std::vector<FieldInfo> fields;
    std::vector<MethodInfo> methods;
    std::vector<Check> checks;
    std::vector<const TypeInfo*> bases;
    Reflected* (*construct)() = nullptr;
};

/// Lets documents name a class under "$type". Registering a class again does nothing; two classes may not share a name.
/// Register at start-up, before any worker reads a document.
void RegisterType(const TypeInfo& type);
const TypeInfo* FindType(std::string_view name);

} // namespace Quenlo
