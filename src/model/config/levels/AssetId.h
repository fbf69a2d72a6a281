#pragma once

#include "core/fields/CustomValue.h"

namespace Quenlo::Vantrel {

/// Names an element of an era's quality catalog, by the hash of its name. Content writes the name.
struct AssetId {
    int Hash = 0;

    static AssetId FromName(std::string_view name);

    auto operator<=>(const AssetId&) const = default;
};

} // namespace Quenlo::Vantrel

namespace Quenlo {

/// Reads a name or its hash, and writes the hash.
template <>
struct CustomValue<Vantrel::AssetId> {
    static Vantrel::AssetId Read(const JsonValue& json) {
        return json.IsText() ? Vantrel::AssetId::FromName(json.AsText())
                             : Vantrel::AssetId{CustomValue<int>::Read(json)};
    }
    static JsonValue Write(Vantrel::AssetId id) { return id.Hash; }
};

} // namespace Quenlo
