/*
 * Gives the parts of the player's record their field names, their starting values and their tests
 * for completeness. Optional members tell a value that was never set from one that is empty, and
 * the initialising methods fill such gaps. VtVantrelUser calls them after a restore, before the
 * rest of the game relies on the values.
 */
#include "model/data/UserRecords.h"

#include "core/fields/FieldTable.h"

namespace Quenlo::Vantrel {

void LootBoxUserData::Describe(FieldTable<LootBoxUserData>& table) {
    // The fields have a long name and a short one. The short one is a string of its own and
    // follows no strict pattern: CharacterSkinsSeenByUser goes by cCS.
    table.Field("KeyUnlockDateTime", "kUDT", &LootBoxUserData::KeyUnlockDateTime);
}

// An empty selected id counts as missing, but an empty list of active characters does not.
bool CharacterUserData::IsInitialized() const {
    return SelectedCharacterId && !SelectedCharacterId->empty() && ActiveCharacters;
}

void CharacterUserData::InitializeData() {
    // Overwrites a selection that exists. With a selection but no list, the list made below holds
    // just the default character, so the two still agree.
    SelectedCharacterId = DefaultCharacterId;
    if (!ActiveCharacters)
        ResetActiveCharacters();
}

void CharacterUserData::ResetActiveCharacters() {
    ActiveCharacters = std::vector<std::string>{DefaultCharacterId};
}

void CharacterUserData::Describe(FieldTable<CharacterUserData>& table) {
    table.Field("SelectedCharacterId", "sC", &CharacterUserData::SelectedCharacterId);
    table.Field("ActiveCharacters", "aC", &CharacterUserData::ActiveCharacters);
}

// Tests presence only: an empty map passes, and so does one without the selected character.
bool SkinUserData::IsInitialized() const {
    return CharacterEquippedSkin && CharacterActiveSkins && CharacterUnlockedSkins && CharacterSkinsSeenByUser;
}

void SkinUserData::InitializeNewSkinData(const std::string& characterId, const std::string& skinId) {
    // The emplace call creates an empty map and returns it, so the entry can be added at once. A
    // map that exists is not searched for characterId.
    if (!CharacterEquippedSkin)
        CharacterEquippedSkin.emplace().Add(characterId, skinId);
    // The loop goes over pointers because a braced list cannot hold references, and the optionals
    // themselves have to be changed.
    for (std::optional<SkinLists>* lists : {&CharacterActiveSkins, &CharacterUnlockedSkins, &CharacterSkinsSeenByUser})
        if (!*lists)
            lists->emplace().Add(characterId, {skinId});
}

void SkinUserData::ResetActiveSkinsToDefault(const std::string& characterId, const std::string& skinId) {
    // Replaces the whole map, so active skins of other characters go too. Equipped, unlocked and
    // seen skins stay as they are.
    CharacterActiveSkins = SkinLists{{characterId, {skinId}}};
}

void SkinUserData::Describe(FieldTable<SkinUserData>& table) {
    table.Field("CharacterEquippedSkin", "cES", &SkinUserData::CharacterEquippedSkin);
    table.Field("CharacterActiveSkins", "cAS", &SkinUserData::CharacterActiveSkins);
    table.Field("CharacterUnlockedSkins", "cUS", &SkinUserData::CharacterUnlockedSkins);
    table.Field("CharacterSkinsSeenByUser", "cCS", &SkinUserData::CharacterSkinsSeenByUser);
}

bool TutorialData::AreAllStepsDone() const {
    // TutorialStep has five members and the list starts with None, so the four real steps bring it
    // to 5. A duplicate would count as well, which is why MarkStepAsDone refuses one.
    return DoneTutorialSteps.size() >= EnumTableOf<TutorialStep>().GetMembers().size();
}

void TutorialData::Describe(FieldTable<TutorialData>& table) {
    table.Field("DoneTutorialSteps", "dTs", &TutorialData::DoneTutorialSteps);
}

void SettingsData::Describe(FieldTable<SettingsData>& table) {
    table.Field("MusicEnabled", "mE", &SettingsData::MusicEnabled);
    table.Field("SoundEffectsEnabled", "sE", &SettingsData::SoundEffectsEnabled);
    // Has no short name, unlike the two saved settings.
    table.Field("DisplayFps", &SettingsData::DisplayFps).RunTime();
}

void RateThisAppData::Describe(FieldTable<RateThisAppData>& table) {
    table.Field("UserRateTries", "uRTs", &RateThisAppData::UserRateTries);
}

void NotificationData::Describe(FieldTable<NotificationData>& table) {
    table.Field("LastAskedSession", "lAS", &NotificationData::LastAskedSession);
}

} // namespace Quenlo::Vantrel
