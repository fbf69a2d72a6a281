/*
 * Maintains the saved player's active, unlocked and seen skin lists, grouped by character, and the
 * skin each character wears. `InitializeSkins` matches the active lists to the catalog and then
 * prunes unlocked and equipped skins against them; unlocking, equipping and the queries work on
 * the result. The default skins are remembered in this object and filled in by `Activate` during
 * that pass. The saved lists are optionals, and `value()` throws while they are absent, so
 * initialisation has to come first.
 */
#include "model/logic/characters/SkinManager.h"

#include "core/containers/IsListed.h"
#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/CharacterCatalogs.h"
#include "model/config/catalogs/RewardCatalogs.h"
#include "model/config/remote/CdnItems.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/CharacterManager.h"

namespace Quenlo::Vantrel {
namespace {

/// Absent until the skins are initialised.
using SkinLists = std::optional<SkinUserData::SkinLists>;

// Searches the characters in the order of the map and stops at the first match, which is enough
// because a skin id belongs to one character.
std::optional<std::string> FindOwner(const SkinLists& lists, const std::string& skinId) {
    for (const auto& [characterId, skinIds] : lists.value())
        if (IsListed(skinIds, skinId))
            return characterId;
    return std::nullopt;
}

/// The character only has to have a list; the skin may be in anyone's.
bool HasSkin(const SkinLists& lists, const std::string& characterId, const std::string& skinId) {
    return lists.value().Contains(characterId) && FindOwner(lists, skinId);
}

void AddSkin(SkinLists& lists, const std::string& characterId, const std::string& skinId) {
    // Indexing gives a character without a list an empty one, so the first skin needs no special
    // case. The check keeps a repeated call from adding a duplicate.
    if (std::vector<std::string>& skinIds = lists.value()[characterId]; !IsListed(skinIds, skinId))
        skinIds.push_back(skinId);
}

void RemoveSkin(SkinLists& lists, const std::string& characterId, const std::string& skinId) {
    if (std::vector<std::string>* skinIds = lists.value().Find(characterId))
        std::erase(*skinIds, skinId);
}

} // namespace

SkinManager::SkinManager(const IContext& context)
    : context(context), characterDefaultSkin{{DefaultCharacterId, DefaultSkinId}} {}

void SkinManager::InitializeSkins() {
    SkinUserData& data = GetData();
    // Must be read before the next call sets the data up, or a new player could no longer be told
    // from a returning one.
    const bool isFirstTime = !data.IsInitialized();
    data.InitializeNewSkinData(DefaultCharacterId, DefaultSkinId);
    data.ResetActiveSkinsToDefault(DefaultCharacterId, DefaultSkinId);

    // This pass has to finish before the pruning below, which needs complete active lists and the
    // default skins to fall back on.
    for (const auto& skin : context.GetCatalogs().SkinCatalog->GetAllEntries()) {
        if (skin->IsActive())
            Activate(*skin, isFirstTime);
        else
            RemoveSkin(data.CharacterActiveSkins, skin->CharacterId, skin->Id);
    }

    const UserContext& player = context.GetUserContext();
    for (const std::string& characterId : player.GetCharacterManager().GetActiveCharacterIds(false))
        if (data.CharacterActiveSkins->Contains(characterId))
            DropInactiveSkins(characterId);
    // Writes out the changes to the lists made above. A save made on the way by `Equip` happens
    // only when a worn skin had to be replaced.
    player.SaveUser();
}

void SkinManager::Activate(const SkinCatalogEntry& skin, bool countsAsSeen) {
    SkinUserData& data = GetData();
    AddSkin(data.CharacterActiveSkins, skin.CharacterId, skin.Id);
    // For a new player the whole active catalog counts as seen, so nothing in it shows as new. A
    // skin that becomes active later stays unseen until it is marked, unless it is a default one.
    if (countsAsSeen || skin.IsDefault)
        AddSkin(data.CharacterSkinsSeenByUser, skin.CharacterId, skin.Id);
    if (!skin.IsDefault)
        return;
    // If the catalog has two default skins for one character, both get unlocked, and the later
    // entry is the one remembered.
    characterDefaultSkin[skin.CharacterId] = skin.Id;
    AddSkin(data.CharacterUnlockedSkins, skin.CharacterId, skin.Id);
    // Only fills a gap: a skin the player has already chosen is kept.
    if (!data.CharacterEquippedSkin->Contains(skin.CharacterId))
        data.CharacterEquippedSkin->Add(skin.CharacterId, skin.Id);
}

void SkinManager::DropInactiveSkins(const std::string& characterId) {
    SkinUserData& data = GetData();
    const std::vector<std::string> active = GetActiveSkinIds(characterId);
    // The list is emptied first and the active skins are put back in their old order. With a, b, a
    // unlocked and a, c active, only one a remains.
    if (std::vector<std::string>* unlocked = data.CharacterUnlockedSkins->Find(characterId))
        for (const std::string& skinId : std::exchange(*unlocked, {}))
            if (IsListed(active, skinId))
                AddSkin(data.CharacterUnlockedSkins, characterId, skinId);

    // The worn skin is compared with the active skins, not the unlocked ones. For a character
    // without a default skin the replacement does nothing, and the old id stays.
    const std::string* equipped = data.CharacterEquippedSkin->Find(characterId);
    if (equipped && !IsListed(active, *equipped))
        EquipDefaultSkin(characterId);
}

bool SkinManager::TryUnlockSkin(const std::string& characterId, const std::string& skinId) {
    SkinUserData& data = GetData();
    if (!HasSkin(data.CharacterActiveSkins, characterId, skinId) || IsSkinUnlocked(characterId, skinId))
        return false;
    AddSkin(data.CharacterUnlockedSkins, characterId, skinId);
    // The skin may have been marked as seen while still locked, for instance at the first start.
    // Without removing that mark, `GetNewSkins` would leave out the fresh unlock.
    RemoveSkin(data.CharacterSkinsSeenByUser, characterId, skinId);
    context.GetUserContext().SaveUser();
    return true;
}

bool SkinManager::TryEquipSkin(const std::string& characterId, const std::string& skinId) {
    if (!IsSkinUnlocked(characterId, skinId))
        return false;
    Equip(characterId, skinId);
    return true;
}

// Does not consult the unlocked list, unlike `TryEquipSkin`; `Activate` unlocks the catalog's
// default skins as it records them.
void SkinManager::EquipDefaultSkin(const std::string& characterId) {
    if (characterDefaultSkin.Contains(characterId))
        Equip(characterId, characterDefaultSkin.At(characterId));
}

void SkinManager::Equip(const std::string& characterId, const std::string& skinId) {
    GetData().CharacterEquippedSkin.value()[characterId] = skinId;
    context.GetUserContext().SaveUser();
}

void SkinManager::MarkSkinSeen(const std::string& characterId, const std::string& skinId) {
    AddSkin(GetData().CharacterSkinsSeenByUser, characterId, skinId);
}

bool SkinManager::IsSkinUnlocked(const std::string& characterId, const std::string& skinId) const {
    return HasSkin(GetData().CharacterUnlockedSkins, characterId, skinId);
}

bool SkinManager::WasSkinSeen(const std::string& characterId, const std::string& skinId) const {
    return HasSkin(GetData().CharacterSkinsSeenByUser, characterId, skinId);
}

bool SkinManager::IsTutorialSkinPresentable() const {
    const std::string characterId = CharacterManager::GetTutorialCharacterId();
    // Becomes true when `TryUnlockSkin` unlocks the skin and clears its seen mark, and false again
    // after `MarkSkinSeen`.
    return IsSkinUnlocked(characterId, GetTutorialSkinId()) && !WasSkinSeen(characterId, GetTutorialSkinId());
}

std::string SkinManager::GetTutorialSkinId() {
    return TutorialAlbumId;
}

std::string SkinManager::GetDefaultSkinId(const std::string& characterId) const {
    const std::string* skinId = characterDefaultSkin.Find(characterId);
    return skinId ? *skinId : "";
}

std::string SkinManager::GetEquippedSkinId(const std::string& characterId) const {
    const std::string* equipped = GetData().CharacterEquippedSkin.value().Find(characterId);
    return equipped ? *equipped : characterDefaultSkin.At(characterId);
}

std::vector<std::string> SkinManager::GetActiveSkinIds(const std::string& characterId) const {
    const std::vector<std::string>* skinIds = GetData().CharacterActiveSkins.value().Find(characterId);
    return skinIds ? *skinIds : std::vector<std::string>();
}

std::vector<std::string> SkinManager::GetUnseenSkins(const std::string& characterId) const {
    std::vector<std::string> skinIds = GetActiveSkinIds(characterId);
    // Starts from the active skins, so locked ones are included as well; `GetNewSkins` narrows
    // them down.
    std::erase_if(skinIds, [&](const std::string& skinId) { return WasSkinSeen(characterId, skinId); });
    return skinIds;
}

std::vector<std::string> SkinManager::GetNewSkins(const std::string& characterId) const {
    const AlbumCatalog& albums = *context.GetCatalogs().AlbumsCatalog;
    std::vector<std::string> skinIds = GetUnseenSkins(characterId);
    std::erase_if(skinIds, [&](const std::string& skinId) {
        // The skin id also serves as the album id. The entry is looked up first, so the
        // announcement is asked about only for a skin that has an album. Of three unseen skins,
        // one unlocked, one locked with an announced album and one locked without, the first two
        // remain.
        const bool isAnnounced = albums.GetEntry(skinId) && albums.ShowAlbumNotification(skinId);
        return !isAnnounced && !IsSkinUnlocked(characterId, skinId);
    });
    return skinIds;
}

std::optional<std::string> SkinManager::GetSkinOwner(const std::string& skinId) const {
    return FindOwner(GetData().CharacterActiveSkins, skinId);
}

SkinUserData& SkinManager::GetData() const {
    return context.GetUserContext().GetUser().SkinUserData;
}

} // namespace Quenlo::Vantrel
