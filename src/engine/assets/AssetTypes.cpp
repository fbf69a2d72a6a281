/*
 * Registers the bundle manifest, an asset type, with the type system.
 */
#include "engine/assets/AssetTypes.h"

#include "engine/assets/BundleManifest.h"

namespace Quenlo::Engine {

void RegisterAssetTypes() {
    RegisterTypes<BundleManifest>();
}

} // namespace Quenlo::Engine
