#include "engine/assets/UnusedAssets.h"

#include "core/object/ProcessWide.h"
#include "engine/assets/loading/LoadedAsset.h"
#include "engine/assets/loading/OrphanGraph.h"
#include "engine/scene/Runtime.h"

namespace Quenlo::Engine {
namespace {

/// Watches the assets that have outlived their bundles.
class Orphans final : public Trackable {
public:
    Orphans() { OnPhase(FramePhase::Begin).Add(this, &Orphans::CollectAfterUnloading); }
    ~Orphans() override { OrphanGraph(watched).UnlinkAll(); }

    void Add(const std::shared_ptr<Asset>& asset) {
        for (Object* part : ListPartsOf(*asset))
            part->Expire();
        watched.push_back(asset);
        newcomers.push_back(asset);
    }

    void Collect() {
        std::erase_if(watched, [](const std::weak_ptr<Asset>& asset) { return asset.expired(); });
        OrphanGraph(watched).UnlinkUnused();
    }

private:
    void CollectAfterUnloading() {
        if (newcomers.empty())
            return;
        std::exchange(newcomers, {});
        Collect();
    }

    std::vector<std::weak_ptr<Asset>> watched;
    /// Kept until the next frame begins, so that a bundle may be unloaded from inside one of its assets.
    std::vector<std::shared_ptr<Asset>> newcomers;
};

} // namespace

Task<> UnloadUnusedAssets() {
    co_await NextFrame();
    ProcessWide<Orphans>().Collect();
}

void RetireAsset(LoadedAsset asset) {
    Orphans& orphans = ProcessWide<Orphans>();
    orphans.Add(asset.Main);
    for (const std::shared_ptr<Asset>& inner : asset.Inline)
        orphans.Add(inner);
}

} // namespace Quenlo::Engine
