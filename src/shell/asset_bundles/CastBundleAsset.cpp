/*
 * Builds the exception for a failed asset cast, telling an asset that is null or no longer alive
 * apart from a live one of another type.
 */
#include "shell/asset_bundles/CastBundleAsset.h"

#include "core/errors/Demangle.h"

#include <fmt/format.h>

namespace Quenlo {

void ThrowWrongAssetType(const Object* asset, const std::type_info& wanted) {
    const std::string typeName = Demangle(wanted.name());
    if (!asset || !asset->IsAlive())
        throw NullReferenceException("Cannot cast a null asset to " + typeName);
    throw ArgumentException(fmt::format("Asset [{}] is not the type [{}]", asset->GetName(), typeName));
}

} // namespace Quenlo
