/*
 * Answers questions about characters and their skins, and checks rules that span several entries.
 * The `Describe` functions tie content fields to members, and those of the character and skin
 * catalogs also add a check over the whole list. Skins belong to a character by its id, and the
 * skin queries build on one another: `GetAllCharacterSkins` filters the list, and both the active
 * skins and the default are picked from its result.
 */
#include "model/config/catalogs/CharacterCatalogs.h"

#include "model/data/UserRecords.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel {
namespace {

/// The hub has a place for each.
constexpr size_t PlayableCharacterCount = 6;

/// The tutorial, the offers and the antagonist's scenes name these.
constexpr const char* SkinsNamedByTheGame[] = {DefaultSkinId,   "brolo_cyber", "brolo_roman",
                                               "sefine_pirate", "pello_dino",  "gorvo_default"};

} // namespace

// A view type that is never set is `MainScreen`, the enum's first value.
void CharacterCatalogEntry::ViewConfigByType::Describe(FieldTable<ViewConfigByType>& table) {
    table.Field("viewType", &ViewConfigByType::ViewType);
    table.Field("viewConfigReference", &ViewConfigByType::ViewConfigReference).Required();
}

// The first match wins, so a second configuration of the same type would never be returned. The
// result refers into this entry and must not outlive it.
const Engine::AssetReference& CharacterCatalogEntry::GetViewConfigAssetReference(CharacterViewType viewType) const {
    for (const ViewConfigByType& config : characterViewConfigByType)
        if (config.ViewType == viewType)
            return config.ViewConfigReference;
    throw InvalidOperationException(fmt::format(
        "Getting ViewConfig asset reference failed. {} is missing view by type {}", Id, EnumName(viewType)));
}

void CharacterCatalogEntry::Describe(FieldTable<CharacterCatalogEntry>& table) {
    table.Field("index", &CharacterCatalogEntry::Index);
    table.Field("isCharacter", &CharacterCatalogEntry::IsCharacter);
    table.Field("active", &CharacterCatalogEntry::IsActive);
    table.Field("characterHead", &CharacterCatalogEntry::CharacterHeadAssetReference).Required();
    table.Field("characterViewConfigByType", &CharacterCatalogEntry::characterViewConfigByType).Required();
}

// This number comes from content, while `GetIdByIndex` takes a position in the list. The two can
// be used as a round trip only where content makes them equal.
int CharacterCatalog::GetIndexById(std::string_view id) const {
    if (const std::shared_ptr<CharacterCatalogEntry> entry = GetEntry(id))
        return entry->Index;
    throw KeyNotFoundException(fmt::format("There is no character \"{}\"", id));
}

// Both flags count: an active antagonist is still left out. The ids keep the catalog's order, on
// which `CheckCast` relies.
std::vector<std::string> CharacterCatalog::GetAllActiveCharacterIds() const {
    std::vector<std::string> ids;
    for (const std::shared_ptr<CharacterCatalogEntry>& entry : entries)
        if (entry->IsActive && entry->IsCharacter)
            ids.push_back(entry->Id);
    return ids;
}

void CharacterCatalog::CheckCast() const {
    const std::vector<std::string> playable = GetAllActiveCharacterIds();
    // The count is checked first, and a wrong one throws, so `front()` below never meets an empty
    // list. Five playable characters, for example, stop here with "6 characters must be playable,
    // not 5".
    RequireOfConfig(playable.size() == PlayableCharacterCount,
                    fmt::format("{} characters must be playable, not {}", PlayableCharacterCount, playable.size()));
    RequireOfConfig(playable.front() == DefaultCharacterId, fmt::format("\"{}\" must be first", DefaultCharacterId));
}

void CharacterCatalog::Describe(FieldTable<CharacterCatalog>& table) {
    table.Field("sharedCharacterRig", &CharacterCatalog::SharedCharacterRig).Required();
    table.Check(&CharacterCatalog::CheckCast);
}

void SkinCatalogEntry::Describe(FieldTable<SkinCatalogEntry>& table) {
    table.Field("characterId", &SkinCatalogEntry::CharacterId).Required();
    table.Field("defaultSkin", &SkinCatalogEntry::IsDefault);
    table.Field("premium", &SkinCatalogEntry::IsPremium);
    table.Field("hidesEars", &SkinCatalogEntry::HidesHears);
    // This is the raw flag; readers go through `IsActive()`, which is also true for a default
    // skin.
    table.Field("active", &SkinCatalogEntry::active);
    table.Field("characterSkin", &SkinCatalogEntry::CharacterSkin).Required();
    table.Field("characterHeadOverrideMaterial", &SkinCatalogEntry::CharacterHeadOverrideMaterial);
}

SkinCatalog::Entries SkinCatalog::GetAllCharacterSkins(std::string_view characterId) const {
    // Filters a copy, so the catalog keeps its list. The skins themselves are shared, not copied,
    // and stay in catalog order; an unknown character gives an empty list.
    Entries skins = entries;
    std::erase_if(skins, [&](const auto& skin) { return skin->CharacterId != characterId; });
    return skins;
}

SkinCatalog::Entries SkinCatalog::GetAllActiveCharacterSkins(std::string_view characterId) const {
    Entries skins = GetAllCharacterSkins(characterId);
    // The default skin survives this even when its own flag is off.
    std::erase_if(skins, [](const auto& skin) { return !skin->IsActive(); });
    return skins;
}

std::shared_ptr<SkinCatalogEntry> SkinCatalog::GetDefaultByCharacterId(std::string_view characterId) const {
    // The filtered list is a temporary, but the returned pointer shares ownership of the skin and
    // outlasts it.
    return FindIn(GetAllCharacterSkins(characterId), true, &SkinCatalogEntry::IsDefault);
}

void SkinCatalog::CheckSkins() const {
    // Dropping or renaming one of these ids in content makes the check throw.
    for (const char* id : SkinsNamedByTheGame)
        RequireEntry(id);
    for (const std::shared_ptr<SkinCatalogEntry>& skin : entries) {
        const std::shared_ptr<SkinCatalogEntry> defaultSkin = GetDefaultByCharacterId(skin->CharacterId);
        // With two defaults A and B, in that order, the lookup gives A: A passes and B throws.
        // With no default the lookup is null, and the character's first skin throws.
        RequireOfConfig(defaultSkin && (!skin->IsDefault || skin == defaultSkin),
                        fmt::format("\"{}\" needs exactly one default skin", skin->CharacterId));
    }
}

void SkinCatalog::Describe(FieldTable<SkinCatalog>& table) {
    table.Check(&SkinCatalog::CheckSkins);
}

void VehicleCatalogEntry::Describe(FieldTable<VehicleCatalogEntry>& table) {
    table.Field("vehicleViewAssetReference", &VehicleCatalogEntry::VehicleViewAssetReference);
}

} // namespace Quenlo::Vantrel
