#pragma once

#include "engine/assets/Asset.h"

#include <set>

namespace Quenlo::Engine {

/// What came of reading one asset's document.
struct LoadedAsset {
    std::string Path;
    std::shared_ptr<Asset> Main;
    /// The assets that the document spelled out in place, innermost first.
    std::vector<std::shared_ptr<Asset>> Inline;
    /// The paths of the other assets that it links to.
    std::set<std::string> Links;
};

/// The objects that make up an asset: itself and, of a template, every scene object and component.
std::vector<Object*> ListPartsOf(Asset& asset);

} // namespace Quenlo::Engine
