#pragma once

#include "engine/assets/AssetCast.h"

#include <memory>

namespace Quenlo {

[[noreturn]] void ThrowWrongAssetType(const Object* asset, const std::type_info& wanted);

/// The asset itself, or the first `T` component of a template. Throws when it is neither, or has been unloaded.
template <class T>
std::shared_ptr<T> CastBundleAsset(const std::shared_ptr<Object>& asset) {
    std::shared_ptr<T> cast = asset && asset->IsAlive() ? Engine::AssetCast<T>(asset) : nullptr;
    if (!cast)
        ThrowWrongAssetType(asset.get(), typeid(T));
    return cast;
}

} // namespace Quenlo
