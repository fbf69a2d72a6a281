#pragma once

#include <string>
#include <vector>

namespace Quenlo::Vantrel {

class IContext;
struct CharacterUserData;

/// Keeps the saved player's characters in step with the catalog, and knows who runs next. The selected character is
/// always an active one.
class CharacterManager {
public:
    explicit CharacterManager(const IContext& context) : context(context) {}

    /// For start-up and after a restore. `SkinManager::InitializeSkins` must follow, and saves the result.
    void InitializeCharacters();

    /// `includeZumbelz` says whether the antagonist counts.
    std::vector<std::string> GetActiveCharacterIds(bool includeZumbelz) const;
    static std::string GetTutorialCharacterId();

    std::string GetSelectedCharacterId() const;
    /// Ignores a character that is not active. Does not save.
    void SetSelectedCharacter(const std::string& characterId);

private:
    CharacterUserData& GetData() const;

    const IContext& context;
};

} // namespace Quenlo::Vantrel
