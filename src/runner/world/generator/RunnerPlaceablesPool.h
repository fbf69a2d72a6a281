#pragma once

#include "core/events/Delegate.h"
#include "engine/assets/AssetReference.h"
#include "model/config/levels/Placeable.h"

#include <deque>
#include <map>

namespace Quenlo::Vantrel {
class AssetsQualityCatalog;
}

namespace Quenlo::Vantrel::Runner {

class WorldAssetsLoader;

/// `Instant` is served inside the call; the others wait in the queue, the more urgent first.
enum class CommandPriority { Instant, High, Normal, Low };

/// Hands out everything that appears on one era's track, reusing what was given back and spreading new copies over
/// frames. It loads nothing: until the era's assets are in, every request waits.
class RunnerPlaceablesPool final : public Trackable {
public:
    /// Is given the instance to parent, place and switch on: a reused one is off, a new one is as its template is.
    /// A request is dropped when its callback's owner has gone by the time it is due.
    using SpawnCallback = Callback<Ref<Engine::SceneObject>>;

    /// Free instances wait under `poolRoot`.
    RunnerPlaceablesPool(Ref<Engine::SceneObject> poolRoot, std::shared_ptr<AssetsQualityCatalog> qualityCatalog,
                         std::shared_ptr<WorldAssetsLoader> worldAssetsLoader);

    /// False, and nothing happens, for an id that the era's catalog lacks.
    bool Spawn(AssetId assetId, CommandPriority priority, SpawnCallback onComplete);
    /// By its name in the catalog. One that the catalog lacks is an error in the log.
    void Spawn(std::string_view templateName, CommandPriority priority, SpawnCallback onComplete);
    /// False for a reference that names nothing. One that the era's catalog lacks throws when it is due.
    bool Spawn(const Engine::AssetReference& reference, CommandPriority priority, SpawnCallback onComplete);

    /// Serves at most two requests. Throws `NotSupportedException` at one whose template is not loaded.
    void UpdateQueue();

    /// Takes an instance back by its first `Spawnable`, whichever of the run's pools made it; one whose pool has gone
    /// is destroyed. Anything else, such as an instance that is back already, is left alone.
    void Despawn(const Ref<Spawnable>& spawnable);

    /// Destroys the free instances, and on request those in use.
    void CleanUp(bool cleanUnavailable);

private:
    struct PlaceablePool : IPlaceablePool {
        Ref<Engine::SceneObject> OriginalAsset;
    };

    struct InstantiateCommand {
        AssetId Id;
        SpawnCallback OnCompleteCallback;
        CommandPriority Priority;
    };

    void SpawnAsset(InstantiateCommand command);
    void ProcessCommand(const InstantiateCommand& command);
    /// Throws when the id's template is not loaded.
    PlaceablePool& GetPool(AssetId id);
    Ref<Engine::SceneObject> TakeInstance(PlaceablePool& instances) const;

    std::map<AssetId, PlaceablePool> pool;
    std::deque<InstantiateCommand> commandQueue;
    std::shared_ptr<AssetsQualityCatalog> assetsCatalog;
    Ref<Engine::SceneObject> poolTransform;
    std::shared_ptr<WorldAssetsLoader> worldAssets;
};

} // namespace Quenlo::Vantrel::Runner
