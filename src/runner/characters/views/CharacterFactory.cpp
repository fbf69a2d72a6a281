/*
 * Assembles characters and vehicles from catalogue entries, loaded assets and pooled parts. A view
 * is a root object made afresh from its config; a rig is moved into it and dressed with a head and
 * a skin. LoadAsset keeps one loader for each asset key, so a preload and a later creation share
 * the result. ReleaseView goes the other way: it returns rig, head and skin to the pool and
 * destroys the root. Within a creation the order matters: dress the rig, then set up its sound,
 * then call Init.
 */
#include "runner/characters/views/CharacterFactory.h"

#include "engine/animation/AnimatorOverrideController.h"
#include "engine/audio/SoundComponents.h"
#include "engine/render/assets/Material.h"
#include "engine/scene/Instantiate.h"
#include "runner/characters/views/CharacterViewConfigs.h"
#include "runner/characters/views/VehicleRunnerWorldView.h"
#include "runner/characters/views/add_ons/CharacterAddOn.h"
#include "runner/characters/views/parts/CharacterPoolComponent.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/characters/views/parts/VehicleRig.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "toolkit/effects/FxComponent.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

// Turns an unknown id into an exception that names the catalogue and the id, so callers use the
// entry without a test.
template <class Entry>
std::shared_ptr<Entry> RequireEntry(const Catalog<Entry>& catalog, const std::string& id) {
    if (std::shared_ptr<Entry> entry = catalog.GetEntry(id))
        return entry;
    throw KeyNotFoundException(fmt::format("{} has no entry \"{}\"", catalog.Name, id));
}

// For the optional parts of a config: one that is not set gives null, and the view goes without
// it.
template <class T>
Ref<T> InstantiateIfAny(const std::shared_ptr<T>& original, const Ref<SceneObject>& parent) {
    return original ? Instantiate(original, parent) : nullptr;
}

Ref<Timeline::AnimatorStateDriver> InstantiateTimelines(const std::shared_ptr<Timeline::AnimatorStateDriver>& simple,
                                                        const std::shared_ptr<Timeline::AnimatorStateDriver>& full,
                                                        const Ref<SceneObject>& parent) {
    // The simple timelines win whenever the config has them. The full ones are the fallback, and
    // with neither the result is null.
    return InstantiateIfAny(simple ? simple : full, parent);
}

/// The object that the character's sounds come from, in its own voice.
Ref<SceneObject> CreateAudioEmitter(std::string name, const Ref<SceneObject>& parent, const CharacterRig& rig) {
    const Ref<SceneObject> emitter = SceneObject::Create(std::move(name), parent);
    emitter->AddComponent<SoundEmitter>();
    rig.SetSoundObject(emitter);
    // This goes through the head, so the rig must have been dressed before.
    rig.CharacterArmatureComponent->GetCharacterHead()->AssignCharacterAudioSwitch(emitter);
    return emitter;
}

} // namespace

CharacterFactory::CharacterFactory(Catalogs catalogs, Ref<CharacterPoolComponent> poolComponent,
                                   std::shared_ptr<AssetLoaderFactory> mainAssetFactory)
    : catalogs(std::move(catalogs)), poolComponent(std::move(poolComponent)),
      assetLoaderFactory(std::move(mainAssetFactory)) {}

template <class T>
std::shared_ptr<T> CharacterFactory::LoadAsset(const AssetReference& reference) {
    // A reference that was left unset gives null, and the caller decides whether the asset was
    // optional.
    if (!reference.RuntimeKeyIsValid())
        return nullptr;
    std::shared_ptr<AssetLoader>& loader = loaders[reference.RuntimeKey()];
    // A loader from PrepareCharacterView may still be at work. The asset is needed right below, so
    // such a loader is replaced by one that uses Load instead of LoadAsync.
    if (!loader || !loader->IsDone()) {
        loader = assetLoaderFactory->NewLoader();
        loader->AddAssetReference(reference);
        loader->Load();
    }
    return loader->GetAsset<T>(reference);
}

// Starts loading the view's config without waiting for it. The loader is kept under the key that
// LoadAsset looks up, so CreateCharacterView finds the config there if loading is done by then,
// and loads it itself if not.
void CharacterFactory::PrepareCharacterView(CharacterViewType viewType, const std::string& characterId) {
    const auto entry = RequireEntry(*catalogs.CharacterCatalog, characterId);
    const AssetReference& reference = entry->GetViewConfigAssetReference(viewType);
    std::shared_ptr<AssetLoader>& loader = loaders[reference.RuntimeKey()];
    // A loader that is done or still running will do, so repeated calls start nothing new.
    if (loader)
        return;
    loader = assetLoaderFactory->NewLoader();
    loader->AddAssetReference(reference);
    loader->LoadAsync().Detach();
}

// Adds one more rig on each call, whatever the pool already holds: three characters on screen at
// once need three calls.
void CharacterFactory::PreloadCharacterRig() {
    poolComponent->AddToPool(CreateRig());
}

void CharacterFactory::PreloadCharacterHead(const std::string& characterId) {
    poolComponent->AddToPool(CreateHead(characterId));
}

void CharacterFactory::PreloadCharacterSkin(const std::string& skinId) {
    poolComponent->AddToPool(CreateSkin(skinId));
}

// For Runner and ReverseRunner the view component is already on the instantiated root. For the
// other types addView has to put it there, and only then is addView called.
Ref<BaseCharacterWorldView> CharacterFactory::CreateCharacterView(CharacterViewType viewType,
                                                                  const std::string& characterId,
                                                                  const std::string& skinId, ViewAdder addView) {
    const auto entry = RequireEntry(*catalogs.CharacterCatalog, characterId);
    const auto config = LoadAsset<CharacterViewConfig>(entry->GetViewConfigAssetReference(viewType));
    const bool isRunning = viewType == CharacterViewType::Runner || viewType == CharacterViewType::ReverseRunner;
    const Ref<CharacterRig> rig = GetRig();

    const Ref<SceneObject> root = Instantiate(config->ViewBaseObject);
    const Ref<BaseCharacterWorldView> view = isRunning ? root->GetComponent<BaseCharacterWorldView>() : addView(*root);
    view->CharacterId = characterId;
    view->CharacterRig = rig;

    rig->IsCharacter = entry->IsCharacter;
    rig->SetTimelines(
        InstantiateTimelines(config->AnimatorStateDrivenSimpleTimelines, config->AnimatorStateDrivenTimelines, root));
    // A rig that was just built still hangs in the pool's container, so it has to be moved under
    // this view.
    rig->GetOwner().SetParent(root);
    rig->Animator->SetController(config->AnimatorController);
    Dress(*rig, characterId, skinId);

    view->AddOnPlayer = InstantiateIfAny(config->AddOnPlayer, root);
    view->FxPlayer = InstantiateIfAny(config->FxPlayer, root);
    view->LqShadow = InstantiateIfAny(config->LqShadow, root);

    // Must follow Dress, which gives the rig the head that the emitter's voice comes from.
    const Ref<SceneObject> emitter =
        CreateAudioEmitter(fmt::format("SFX_{}{}WorldView", characterId, EnumName(viewType)), root, *rig);
    if (isRunning) {
        if (const auto actions = view.As<ICharacterRunnerActionsDelegate>())
            actions->SetReverseView(viewType == CharacterViewType::ReverseRunner);
        if (entry->IsCharacter)
            view->AudioListener = emitter->AddComponent<SoundListener>();
    }
    view->Init();
    return view;
}

// Builds two rigs under one root: the rider, drawn from the same pool as characters on foot, and
// the vehicle. The character and the vehicle are looked up before anything is instantiated, so an
// unknown id of either leaves nothing behind in the scene.
Ref<BaseCharacterWorldView> CharacterFactory::CreateVehicleView(const std::string& vehicleId,
                                                                const std::string& characterId,
                                                                const std::string& skinId) {
    const bool isCharacter = RequireEntry(*catalogs.CharacterCatalog, characterId)->IsCharacter;
    const auto entry = RequireEntry(*catalogs.VehicleCatalog, vehicleId);
    const auto config = LoadAsset<VehicleViewConfig>(entry->VehicleViewAssetReference);
    if (!config)
        throw InvalidOperationException(fmt::format("Creating view for {} on {} failed. {} is missing ViewConfig",
                                                    characterId, vehicleId, entry->Id));

    const Ref<SceneObject> root = Instantiate(config->VehicleViewBaseObject);
    const Ref<VehicleRunnerWorldView> view = root->GetComponent<VehicleRunnerWorldView>();
    if (!view)
        throw InvalidOperationException(
            fmt::format("CharacterFactory failed at constructing {} for {} on {}", root->Name, characterId, vehicleId));

    const Ref<CharacterRig> rider = GetRig();
    view->CharacterId = characterId;
    view->CharacterRig = rider;
    rider->IsCharacter = isCharacter;
    rider->SetTimelines(InstantiateTimelines(config->CharacterSharedAnimatorStateDrivenSimpleTimelines,
                                             config->CharacterSharedAnimatorStateDrivenTimelines, root));
    rider->GetOwner().SetParent(view->CharacterAssetsContainer);
    rider->Animator->SetController(config->CharacterSharedAnimatorController);
    Dress(*rider, characterId, skinId);
    // The config holds these two as asset references that are loaded only now; one that is not
    // valid leaves the view without that part.
    view->AddOnPlayer =
        InstantiateIfAny(LoadAsset<CharacterAddOnPlayer>(config->CharacterSharedAddOnPlayerAssetReference), root);
    view->FxPlayer = InstantiateIfAny(LoadAsset<FxPlayer>(config->CharacterSharedFxPlayerAssetReference), root);

    // Vehicles are not pooled: each view gets a new copy, while ReleaseView saves the rider's rig
    // alone.
    const Ref<VehicleRig> vehicle = Instantiate(config->VehicleRig, view->VehicleAssetsContainer);
    view->VehicleRig = vehicle;
    vehicle->Animator->SetController(config->VehicleAnimatorController);
    vehicle->SetTimelines(InstantiateTimelines(config->VehicleAnimatorStateDrivenSimpleTimelines,
                                               config->VehicleAnimatorStateDrivenTimelines,
                                               view->VehicleAssetsContainer));
    view->LqShadow = InstantiateIfAny(config->LqShadow, view->VehicleAssetsContainer);

    const Ref<SceneObject> emitter = CreateAudioEmitter(fmt::format("SFX_{}_{}RunnerWorldView", characterId, vehicleId),
                                                        view->CharacterAssetsContainer, *rider);
    // Rider and vehicle share one emitter, so their sounds come from the same object.
    vehicle->SetSoundObject(emitter);
    if (isCharacter)
        view->AudioListener = emitter->AddComponent<SoundListener>();
    view->Init();
    return view;
}

// Puts a head and a skin on a bare rig; PushCharacterRigToPool has taken both off a used one.
// Rebind comes last, when the new parts are in place, and both callers set the animator's
// controller before this.
void CharacterFactory::Dress(CharacterRig& rig, const std::string& characterId, const std::string& skinId) {
    rig.CharacterArmatureComponent->AttachHead(GetHead(characterId));
    rig.CharacterArmatureComponent->AttachSkin(GetSkin(skinId));
    rig.Animator->Rebind();
}

// Takes the rig apart before storing it, so that each piece can be used again with other partners:
// one released character stocks a rig, a head and a skin. A null rig is ignored, which is what a
// view released for the second time passes in.
void CharacterFactory::PushCharacterRigToPool(const Ref<CharacterRig>& rig) {
    if (!rig || !poolComponent)
        return;
    rig->RemoveOutlineOnCharacter();
    CharacterArmatureComponent& armature = *rig->CharacterArmatureComponent;
    if (armature.GetCharacterHead())
        poolComponent->AddToPool(armature.DeAttachHead(true));
    if (armature.GetCharacterSkin())
        poolComponent->AddToPool(armature.DeAttachSkin(true));
    // Reset once the rig is bare, and before the pool can hand it out again.
    rig->ResetToDefault();
    poolComponent->AddToPool(rig);
}

void CharacterFactory::ReleaseView(const Ref<BaseCharacterWorldView>& view) {
    if (!view)
        return;
    view->DestroyAllAddOns();
    // Forgotten, so that a view released twice cannot take the rig from its next wearer.
    PushCharacterRigToPool(std::exchange(view->CharacterRig, nullptr));
    // It lasts until the frame has been drawn, beside whatever takes its place.
    view->GetOwner().SetActive(false);
    // The rig has been passed to the pool by now. The effects player, the shadow and the emitter
    // were made for this view alone and hang below its root.
    Destroy(Ref<SceneObject>(view->GetOwner()));
}

// Trims the three pools by different measures. Rigs are interchangeable, so a number of them is
// kept, while heads and skins are tied to an id and one id of each is passed as the exception. The
// loaders stay, so a part that is built again later can use the asset already loaded.
void CharacterFactory::ClearCharacterPool(int keepRigInstances, const std::string& exceptionCharacterId,
                                          const std::string& skinIdException) {
    poolComponent->UnloadRigPool(keepRigInstances);
    poolComponent->UnloadHeadPool(exceptionCharacterId);
    poolComponent->UnloadSkinPool(skinIdException);
}

// PoolCharacterRig hands a rig out, despite its name, so the pool is asked first whether it has
// one.
Ref<CharacterRig> CharacterFactory::GetRig() {
    return poolComponent->PoolContainsCharacterRig() ? poolComponent->PoolCharacterRig() : CreateRig();
}

// Heads are matched by character: a pooled head of someone else is no use, and a new one is made.
Ref<CharacterHead> CharacterFactory::GetHead(const std::string& characterId) {
    return poolComponent->PoolContainsCharacterHead(characterId) ? poolComponent->PoolCharacterHead(characterId)
                                                                 : CreateHead(characterId);
}

Ref<CharacterSkin> CharacterFactory::GetSkin(const std::string& skinId) {
    return poolComponent->PoolContainsCharacterSkin(skinId) ? poolComponent->PoolCharacterSkin(skinId)
                                                            : CreateSkin(skinId);
}

// All characters share the catalogue's one rig, and head and skin make the difference.
// Instantiating the component rather than its object returns the CharacterRig of the copy
// directly. The copy starts in the pool's container, even when a view takes it at once.
Ref<CharacterRig> CharacterFactory::CreateRig() {
    const auto original = LoadAsset<SceneObject>(catalogs.CharacterCatalog->SharedCharacterRig);
    if (!original)
        throw InvalidOperationException(
            fmt::format("Creating rig failed! {} is missing a SharedCharacterRig", catalogs.CharacterCatalog->Name));
    const Ref<CharacterRig> rig = original->GetComponent<CharacterRig>();
    if (!rig)
        throw InvalidOperationException(
            fmt::format("Creating CharacterRig failed! {} is missing a CharacterRig component", original->Name));
    return Instantiate(rig, poolComponent->PoolContainer);
}

Ref<CharacterHead> CharacterFactory::CreateHead(const std::string& characterId) {
    const auto entry = RequireEntry(*catalogs.CharacterCatalog, characterId);
    const auto original = LoadAsset<SceneObject>(entry->CharacterHeadAssetReference);
    if (!original)
        throw InvalidOperationException(
            fmt::format("Loading head failed! {} is missing CharacterHead asset reference", entry->Id));
    const Ref<CharacterHead> originalHead = original->GetComponent<CharacterHead>();
    if (!originalHead)
        throw InvalidOperationException("Instantiating CharacterHead failed!");

    const Ref<CharacterHead> head = Instantiate(originalHead, poolComponent->PoolContainer);
    // Gives the copy the character's id, by which the pool is later asked for a head.
    head->Init(characterId);
    return head;
}

Ref<CharacterSkin> CharacterFactory::CreateSkin(const std::string& skinId) {
    const auto entry = RequireEntry(*catalogs.SkinCatalog, skinId);
    const auto original = LoadAsset<SceneObject>(entry->CharacterSkin);
    if (!original)
        throw InvalidOperationException(fmt::format("Loading skin failed! Skin {} could not be loaded", skinId));
    const Ref<CharacterSkin> originalSkin = original->GetComponent<CharacterSkin>();
    if (!originalSkin)
        throw InvalidOperationException(
            fmt::format("Creating skin failed! {} is missing CharacterSkin for {}", entry->Id, skinId));

    const Ref<CharacterSkin> skin = Instantiate(originalSkin, poolComponent->PoolContainer);
    // The character comes from the skin's own entry, not from the caller. The override material is
    // optional, and null when its reference is not valid.
    skin->Init(entry->CharacterId, skinId, entry->HidesHears,
               LoadAsset<Material>(entry->CharacterHeadOverrideMaterial));
    return skin;
}

} // namespace Quenlo::Vantrel::Runner
