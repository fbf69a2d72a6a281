#pragma once

#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/CharacterCatalogs.h"
#include "runner/characters/views/BaseCharacterWorldView.h"

#include <map>
#include <memory>
#include <string>

namespace Quenlo {
class AssetLoaderFactory;
}

namespace Quenlo::Vantrel::Runner {

class CharacterHead;
class CharacterPoolComponent;
class CharacterSkin;

/// Builds every character view from the shared rig, a head and a body, which come from the pools when they can.
/// A view is finished when the call returns, at the root of the scene, and belongs to the caller. What the factory has
/// loaded stays loaded. There is one, in the `Context`.
class CharacterFactory final : public Trackable {
public:
    CharacterFactory(Catalogs catalogs, Ref<CharacterPoolComponent> poolComponent,
                     std::shared_ptr<AssetLoaderFactory> mainAssetFactory);

    void PreloadCharacterRig();
    void PreloadCharacterHead(const std::string& characterId);
    void PreloadCharacterSkin(const std::string& skinId);
    /// Begins to load what such a view is made from, so that making it will take no time.
    void PrepareCharacterView(CharacterViewType viewType, const std::string& characterId);

    /// The template of a running view carries its `View`; every other kind is given one.
    template <std::derived_from<BaseCharacterWorldView> View>
    Ref<View> GetCharacterView(CharacterViewType viewType, const std::string& characterId, const std::string& skinId) {
        const ViewAdder addView = [](Engine::SceneObject& object) -> Ref<BaseCharacterWorldView> {
            return object.AddComponent<View>();
        };
        return CreateCharacterView(viewType, characterId, skinId, addView).template Cast<View>();
    }

    /// A vehicle with that character riding it.
    template <std::derived_from<BaseCharacterWorldView> View>
    Ref<View> GetVehicleView(const std::string& vehicleId, const std::string& characterId, const std::string& skinId) {
        return CreateVehicleView(vehicleId, characterId, skinId).template Cast<View>();
    }

    /// Takes back a rig, with the head and the body that it wears. Its view must be destroyed afterwards.
    void PushCharacterRigToPool(const Ref<CharacterRig>& rig);
    /// Ends a view: destroys its add-ons, takes back its rig and destroys its object. An empty one is ignored.
    void ReleaseView(const Ref<BaseCharacterWorldView>& view);

    /// Destroys the pooled parts but for that many rigs, one head and one body. An empty id keeps none.
    void ClearCharacterPool(int keepRigInstances, const std::string& exceptionCharacterId,
                            const std::string& skinIdException);

private:
    using ViewAdder = Ref<BaseCharacterWorldView> (*)(Engine::SceneObject&);

    Ref<BaseCharacterWorldView> CreateCharacterView(CharacterViewType viewType, const std::string& characterId,
                                                    const std::string& skinId, ViewAdder addView);
    Ref<BaseCharacterWorldView> CreateVehicleView(const std::string& vehicleId, const std::string& characterId,
                                                  const std::string& skinId);
    void Dress(CharacterRig& rig, const std::string& characterId, const std::string& skinId);

    Ref<CharacterRig> GetRig();
    Ref<CharacterHead> GetHead(const std::string& characterId);
    Ref<CharacterSkin> GetSkin(const std::string& skinId);
    Ref<CharacterRig> CreateRig();
    Ref<CharacterHead> CreateHead(const std::string& characterId);
    Ref<CharacterSkin> CreateSkin(const std::string& skinId);

    /// Null when the reference names nothing.
    template <class T>
    std::shared_ptr<T> LoadAsset(const Engine::AssetReference& reference);

    Catalogs catalogs;
    Ref<CharacterPoolComponent> poolComponent;
    std::shared_ptr<AssetLoaderFactory> assetLoaderFactory;
    /// By the GUID of the one asset that each has loaded.
    std::map<std::string, std::shared_ptr<AssetLoader>> loaders;
};

} // namespace Quenlo::Vantrel::Runner
