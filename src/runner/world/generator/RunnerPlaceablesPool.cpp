/*
 * Turns requests for an asset into scene objects, reusing instances that were given back before it
 * copies a loaded template. The `Spawn` overloads resolve what they are given to an id and end in
 * `SpawnAsset`, which either serves the request at once or queues it for `UpdateQueue`. An
 * instance is listed as unavailable while it is out and as available while it is free. `Despawn`
 * finds the way back through the pool reference that `ProcessCommand` left on the instance's first
 * `Spawnable`.
 */
#include "runner/world/generator/RunnerPlaceablesPool.h"

#include "core/log/Log.h"
#include "engine/scene/Instantiate.h"
#include "model/config/levels/AssetsQualityCatalog.h"
#include "runner/world/generator/WorldAssetsLoader.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

// A cap for one call of `UpdateQueue`, not for one frame: a pool updated twice in a frame serves
// up to four.
constexpr int CommandsPerPass = 2;

// Empties the list before the first object is destroyed, so the list never holds a destroyed
// instance.
void DestroyAll(std::vector<Ref<SceneObject>>& instances) {
    for (const Ref<SceneObject>& instance : std::exchange(instances, {}))
        Destroy(instance);
}

} // namespace

RunnerPlaceablesPool::RunnerPlaceablesPool(Ref<SceneObject> poolRoot,
                                           std::shared_ptr<AssetsQualityCatalog> qualityCatalog,
                                           std::shared_ptr<WorldAssetsLoader> worldAssetsLoader)
    : assetsCatalog(std::move(qualityCatalog)), poolTransform(std::move(poolRoot)),
      worldAssets(std::move(worldAssetsLoader)) {}

bool RunnerPlaceablesPool::Spawn(AssetId assetId, CommandPriority priority, SpawnCallback onComplete) {
    const AssetsQualityElement* element = assetsCatalog->FindById(assetId);
    if (!element || !WorldAssetsLoader::GetAssetAtQuality(*element).RuntimeKeyIsValid())
        return false;
    SpawnAsset({assetId, std::move(onComplete), priority});
    return true;
}

void RunnerPlaceablesPool::Spawn(std::string_view templateName, CommandPriority priority, SpawnCallback onComplete) {
    if (!Spawn(AssetId::FromName(templateName), priority, std::move(onComplete)))
        Log::Error("The run asks for {}, which the era lacks", templateName);
}

bool RunnerPlaceablesPool::Spawn(const AssetReference& reference, CommandPriority priority, SpawnCallback onComplete) {
    if (!reference.RuntimeKeyIsValid())
        return false;
    const AssetsQualityElement* element = assetsCatalog->FindByGuid(reference.RuntimeKey());
    // A reference that the catalog lacks is accepted under a default id, so its failure shows only
    // in `GetPool`.
    SpawnAsset({element ? element->Id : AssetId(), std::move(onComplete), priority});
    return true;
}

void RunnerPlaceablesPool::SpawnAsset(InstantiateCommand command) {
    if (command.Priority == CommandPriority::Instant) {
        if (worldAssets->IsDone())
            return ProcessCommand(command);
        // Without its privilege the request would sort ahead of `High`; as `Low` it joins behind
        // everything that waits already.
        command.Priority = CommandPriority::Low;
    }
    // Keeps the queue sorted, and first come first served within a priority: a `Normal` added to
    // High, Normal, Low lands at index 2, just before the `Low`.
    const auto place = std::ranges::upper_bound(commandQueue, command.Priority, {}, &InstantiateCommand::Priority);
    commandQueue.insert(place, std::move(command));
}

void RunnerPlaceablesPool::UpdateQueue() {
    for (int served = 0; served < CommandsPerPass && !commandQueue.empty() && worldAssets->IsDone();) {
        // Taken off the queue before it is served, since the callback may spawn more and so change
        // the deque. A request that throws is therefore not tried again.
        const InstantiateCommand command = std::move(commandQueue.front());
        commandQueue.pop_front();
        if (command.OnCompleteCallback) {
            ProcessCommand(command);
            // Dropped requests do not count towards the cap.
            ++served;
        }
    }
}

void RunnerPlaceablesPool::ProcessCommand(const InstantiateCommand& command) {
    PlaceablePool& instances = GetPool(command.Id);
    const Ref<SceneObject> instance = TakeInstance(instances);
    // Listed before the callback runs, so that a callback may despawn the instance straight away.
    instances.Unavailable.push_back(instance);

    const std::vector<Ref<Spawnable>> spawnables = instance->GetComponents<Spawnable>();
    for (const Ref<Spawnable>& spawnable : spawnables)
        spawnable->ObstacleName = instances.OriginalAsset->Name;
    // An instance without a `Spawnable` cannot come back through `Despawn`, and stays listed until
    // `CleanUp(true)`.
    if (!spawnables.empty())
        spawnables.front()->PoolReference = instances;
    command.OnCompleteCallback(instance);
}

RunnerPlaceablesPool::PlaceablePool& RunnerPlaceablesPool::GetPool(AssetId id) {
    PlaceablePool& instances = pool[id];
    if (!instances.OriginalAsset) {
        const WorldAssetsLoader::LoadedAsset* asset = worldAssets->GetLoadedAsset(id);
        if (!asset || !asset->LoadedObject)
            throw NotSupportedException(
                fmt::format("Asset pool should not be loading assets outside of the editor!! Asset Uuid: {}", id.Hash));
        instances.OriginalAsset = asset->LoadedObject;
    }
    return instances;
}

Ref<SceneObject> RunnerPlaceablesPool::TakeInstance(PlaceablePool& instances) const {
    if (instances.Available.empty())
        return Instantiate(instances.OriginalAsset, poolTransform);
    const Ref<SceneObject> instance = instances.Available.back();
    instances.Available.pop_back();
    return instance;
}

void RunnerPlaceablesPool::Despawn(const Ref<Spawnable>& spawnable) {
    // A token that was never set means that no pool made the object. A pool that has gone passes
    // this test and is dealt with below.
    if (!spawnable || !spawnable->PoolReference.GetLifeToken().IsSet())
        return;
    const Ref<SceneObject> instance = spawnable->GetOwner();
    const Ref<IPlaceablePool> home = spawnable->PoolReference;
    // Nothing erased means that the instance is back already; listing it twice would hand one
    // object to two callers.
    if (home && std::erase(home->Unavailable, instance) == 0)
        return;

    instance->SetActive(false);
    instance->SetParent(poolTransform, Keep::WorldPose);
    if (home)
        home->Available.push_back(instance);
    else
        Destroy(instance);
}

// Only the lists are emptied: the templates stay in the map, and waiting requests stay in the
// queue.
void RunnerPlaceablesPool::CleanUp(bool cleanUnavailable) {
    for (auto& [id, instances] : pool) {
        if (cleanUnavailable)
            DestroyAll(instances.Unavailable);
        DestroyAll(instances.Available);
    }
}

} // namespace Quenlo::Vantrel::Runner
