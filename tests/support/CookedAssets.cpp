/*
 * Loads cooked assets for tests by path, with the game's types registered before the lookup, and
 * throws on a missing asset so that callers need not check for null.
 */
#include "support/CookedAssets.h"

#include "boot/GameTypes.h"
#include "engine/assets/Template.h"
#include "engine/scene/Scenes.h"

namespace Quenlo {

std::shared_ptr<Object> LoadCookedObject(const std::string& path) {
    Vantrel::RegisterGameTypes();
    if (std::shared_ptr<Object> asset = Engine::Resources::LoadObject(path))
        return asset;
    throw KeyNotFoundException("There is no asset \"" + path + "\"");
}

Ref<Engine::Scene> LoadCookedScene(const std::string& path) {
    return Engine::Scenes::Load(LoadCooked<Engine::SceneAsset>(path)->Objects, Engine::LoadSceneMode::Additive);
}

} // namespace Quenlo
