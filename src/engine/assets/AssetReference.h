#pragma once

#include "core/fields/CustomValue.h"

#include <string>
#include <string_view>

namespace Quenlo::Engine {

/// Names an asset without loading it or depending on its bundle. As a field, content writes the asset's path.
class AssetReference {
public:
    /// Names nothing.
    AssetReference() = default;
    explicit AssetReference(std::string guid) : guid(std::move(guid)) {}

    static AssetReference FromPath(std::string_view path);

    /// The GUID.
    const std::string& RuntimeKey() const { return guid; }
    bool RuntimeKeyIsValid() const { return !guid.empty(); }
    /// For messages; empty when the reference was made from a GUID.
    const std::string& GetPath() const { return path; }
    /// The GUID in square brackets.
    std::string ToString() const;

    bool operator==(const AssetReference& other) const { return guid == other.guid; }

private:
    std::string guid;
    std::string path;
};

/// An asset's GUID follows from its path, such as "shaders/lit": 32 lower-case hexadecimal digits.
std::string GuidOfPath(std::string_view path);

} // namespace Quenlo::Engine

namespace Quenlo {

/// The path, or the GUID where no path is known.
template <>
struct CustomValue<Engine::AssetReference> {
    static constexpr std::string_view Vocabulary = "asset";

    static Engine::AssetReference Read(const JsonValue& json);
    static JsonValue Write(const Engine::AssetReference& value);
};

} // namespace Quenlo
