#pragma once

#include "core/containers/OrderedMap.h"

#include <optional>
#include <string>
#include <vector>

namespace Quenlo::Vantrel {

class IContext;
class SkinCatalogEntry;
struct SkinUserData;

/// Keeps the saved player's skins in step with the catalog: which are offered, unlocked, seen and worn.
/// Skin ids are unique across characters. Lists are handed out as copies.
class SkinManager {
public:
    explicit SkinManager(const IContext& context);

    /// For start-up and after a restore, right after `CharacterManager::InitializeCharacters`. Saves.
    void InitializeSkins();

    /// False for a skin that is not active or is unlocked already. Otherwise it shows as new, and the player is saved.
    bool TryUnlockSkin(const std::string& characterId, const std::string& skinId);
    /// Takes no payment.
    bool TryBuySkin(const std::string& characterId, const std::string& skinId) {
        return TryUnlockSkin(characterId, skinId);
    }
    /// False for a locked skin. Saves.
    bool TryEquipSkin(const std::string& characterId, const std::string& skinId);
    /// Saves, unless the character has no default skin.
    void EquipDefaultSkin(const std::string& characterId);
    /// Does not save.
    void MarkSkinSeen(const std::string& characterId, const std::string& skinId);

    bool IsSkinUnlocked(const std::string& characterId, const std::string& skinId) const;
    bool WasSkinSeen(const std::string& characterId, const std::string& skinId) const;
    /// Whether it is unlocked and not yet seen.
    bool IsTutorialSkinPresentable() const;
    static std::string GetTutorialSkinId();

    /// Empty for a character without one.
    std::string GetDefaultSkinId(const std::string& characterId) const;
    /// Throws `KeyNotFoundException` for a character with neither an equipped nor a default skin.
    std::string GetEquippedSkinId(const std::string& characterId) const;
    std::vector<std::string> GetActiveSkinIds(const std::string& characterId) const;
    std::vector<std::string> GetUnseenSkins(const std::string& characterId) const;
    /// The unseen ones that are worth a badge: those that are unlocked, or whose album announces itself.
    std::vector<std::string> GetNewSkins(const std::string& characterId) const;
    /// Absent for a skin that is not active.
    std::optional<std::string> GetSkinOwner(const std::string& skinId) const;

private:
    SkinUserData& GetData() const;
    void Activate(const SkinCatalogEntry& skin, bool countsAsSeen);
    void DropInactiveSkins(const std::string& characterId);
    void Equip(const std::string& characterId, const std::string& skinId);

    const IContext& context;
    OrderedMap<std::string, std::string> characterDefaultSkin;
};

} // namespace Quenlo::Vantrel
