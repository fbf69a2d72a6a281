#pragma once

#include "engine/scene/SceneObject.h"

#include <memory>

namespace Quenlo::Engine {

/// A loaded asset as a `T`: the asset itself, or the first such component on a template's root. Null when neither fits.
template <class T>
std::shared_ptr<T> AssetCast(const std::shared_ptr<Object>& asset) {
    if (std::shared_ptr<T> itself = std::dynamic_pointer_cast<T>(asset))
        return itself;
    const auto* root = dynamic_cast<const SceneObject*>(asset.get());
    T* component = root ? root->GetComponent<T>().Get() : nullptr;
    return component ? std::shared_ptr<T>(asset, component) : nullptr;
}

} // namespace Quenlo::Engine
