/*
 * Brings the saved list of active characters in line with the catalog and tracks which one is
 * selected. The object holds no player state of its own: the saved data is fetched through
 * `GetData` in each call, so a restored player is picked up without any reset here.
 * `InitializeCharacters` settles the active list, on which later queries and selections rely.
 */
#include "model/logic/characters/CharacterManager.h"

#include "core/containers/IsListed.h"
#include "core/text/Strings.h"
#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/CharacterCatalogs.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"

namespace Quenlo::Vantrel {
namespace {

/// Part of the id of each of the antagonist's characters.
constexpr std::string_view AntagonistMark = "gorvo";

} // namespace

void CharacterManager::InitializeCharacters() {
    CharacterUserData& data = GetData();
    if (!data.IsInitialized()) {
        data.InitializeData();
        context.GetUserContext().SaveUser();
    }

    data.ResetActiveCharacters();
    std::vector<std::string>& active = *data.ActiveCharacters;
    for (const auto& character : context.GetCatalogs().CharacterCatalog->GetAllEntries()) {
        // An id the catalog does not mention stays as the reset left it. If the list holds a and
        // b, and the catalog has b inactive and c active, the result is a and c.
        if (!character->IsActive)
            std::erase(active, character->Id);
        else if (!IsListed(active, character->Id))
            active.push_back(character->Id);
    }
    // The list is taken without the antagonist, so a saved selection whose id contains the mark
    // falls back to the default here, even if it is active.
    if (!IsListed(GetActiveCharacterIds(false), *data.SelectedCharacterId))
        data.SelectedCharacterId = DefaultCharacterId;
}

std::vector<std::string> CharacterManager::GetActiveCharacterIds(bool includeZumbelz) const {
    std::vector<std::string> ids = GetData().ActiveCharacters.value();
    if (!includeZumbelz)
        std::erase_if(ids, [](const std::string& id) { return Contains(id, AntagonistMark); });
    return ids;
}

std::string CharacterManager::GetTutorialCharacterId() {
    return DefaultCharacterId;
}

std::string CharacterManager::GetSelectedCharacterId() const {
    return GetData().SelectedCharacterId.value();
}

void CharacterManager::SetSelectedCharacter(const std::string& characterId) {
    if (IsListed(GetData().ActiveCharacters.value(), characterId))
        GetData().SelectedCharacterId = characterId;
}

CharacterUserData& CharacterManager::GetData() const {
    return context.GetUserContext().GetUser().CharacterUserData;
}

} // namespace Quenlo::Vantrel
