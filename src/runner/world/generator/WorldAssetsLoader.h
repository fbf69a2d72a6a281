#pragma once

#include "core/object/Ref.h"
#include "engine/assets/AssetReference.h"
#include "model/config/QualityType.h"
#include "model/config/levels/AssetId.h"

#include <memory>

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel {
class EraCatalogEntry;
class IContext;
struct AssetsQualityElement;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

/// Loads all the templates of one era in a batch, so that a run never waits for one. Eras are cached for the whole
/// process and shared by all loaders: dropping a loader unloads nothing.
class WorldAssetsLoader {
public:
    struct LoadedAsset {
        AssetId Id;
        Engine::AssetReference Reference;
        /// Empty until the batch is done, and again once it is unloaded.
        Ref<Engine::SceneObject> LoadedObject;
    };

    /// Starts loading the era, or joins its cached batch, whatever tier that was loaded at.
    void LoadAssets(const EraCatalogEntry& era, QualityType quality);
    /// False before `LoadAssets`.
    bool IsDone() const;

    /// Null when there is none. Of assets with one id, the last is found.
    const LoadedAsset* GetLoadedAsset(AssetId id) const;
    bool ContainsAsset(AssetId id) const;

    /// Does nothing while this is the only cached era, which thus stays loaded for the next run.
    void UnloadAssets();
    /// Unloads every cached era but this one.
    static void UnloadNonMatchingEra(const std::string& eraToCheck);
    /// Holds one asset of every unlocked era, which keeps their bundles open for a quick switch.
    static void PreloadEras(const IContext& context);

    /// The variant for the tier, or else the next best. It names nothing when the element has none at all.
    static Engine::AssetReference GetAssetToLoad(const AssetsQualityElement& element, QualityType quality);
    /// For the tier of the latest `LoadAssets`.
    static Engine::AssetReference GetAssetAtQuality(const AssetsQualityElement& element);

private:
    struct LoadedBundle;
    struct Cache;

    std::shared_ptr<LoadedBundle> bundle;
};

} // namespace Quenlo::Vantrel::Runner
