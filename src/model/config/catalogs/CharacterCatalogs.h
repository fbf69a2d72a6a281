#pragma once

#include "model/config/catalogs/Catalog.h"

namespace Quenlo::Vantrel {

/// The uses of a character, each with a view configuration of its own.
enum class CharacterViewType { MainScreen, CharacterSelection, GameOver, Roulette, Jackpot, Runner, ReverseRunner };

class CharacterCatalogEntry final : public CatalogEntry {
    QN_TYPE(CharacterCatalogEntry, CatalogEntry);

    struct ViewConfigByType {
        CharacterViewType ViewType{};
        Engine::AssetReference ViewConfigReference;

        static void Describe(FieldTable<ViewConfigByType>& table);
    };

    int Index = 0;
    /// False for the antagonist, whom nobody plays.
    bool IsCharacter = false;
    bool IsActive = false;
    Engine::AssetReference CharacterHeadAssetReference;

    /// Throws `InvalidOperationException` when the character has no such view.
    const Engine::AssetReference& GetViewConfigAssetReference(CharacterViewType viewType) const;

    static void Describe(FieldTable<CharacterCatalogEntry>& table);

private:
    std::vector<ViewConfigByType> characterViewConfigByType;
};

class CharacterCatalog final : public Catalog<CharacterCatalogEntry> {
    QN_TYPE(CharacterCatalog, Catalog<CharacterCatalogEntry>);

    Engine::AssetReference SharedCharacterRig;

    const std::string& GetIdByIndex(int position) const { return GetIdAt(position); }
    /// The entry's own `Index`. Throws `KeyNotFoundException`.
    int GetIndexById(std::string_view id) const;
    /// Those that can be played.
    std::vector<std::string> GetAllActiveCharacterIds() const;

    static void Describe(FieldTable<CharacterCatalog>& table);

private:
    void CheckCast() const;
};

class SkinCatalogEntry final : public CatalogEntry {
    QN_TYPE(SkinCatalogEntry, CatalogEntry);

    std::string CharacterId;
    bool IsDefault = false;
    bool IsPremium = false;
    /// The skin's headwear covers the ears.
    bool HidesHears = false;
    Engine::AssetReference CharacterSkin;
    Engine::AssetReference CharacterHeadOverrideMaterial;

    /// A default skin always is.
    bool IsActive() const { return active || IsDefault; }

    static void Describe(FieldTable<SkinCatalogEntry>& table);

private:
    bool active = false;
};

class SkinCatalog final : public Catalog<SkinCatalogEntry> {
    QN_TYPE(SkinCatalog, Catalog<SkinCatalogEntry>);

    Entries GetAllCharacterSkins(std::string_view characterId) const;
    Entries GetAllActiveCharacterSkins(std::string_view characterId) const;
    /// Null for an unknown character.
    std::shared_ptr<SkinCatalogEntry> GetDefaultByCharacterId(std::string_view characterId) const;
    const std::string& GetIdByIndex(int position) const { return GetIdAt(position); }

    static void Describe(FieldTable<SkinCatalog>& table);

private:
    void CheckSkins() const;
};

class VehicleCatalogEntry final : public CatalogEntry {
    QN_TYPE(VehicleCatalogEntry, CatalogEntry);

    Engine::AssetReference VehicleViewAssetReference;

    static void Describe(FieldTable<VehicleCatalogEntry>& table);
};

class VehicleCatalog final : public Catalog<VehicleCatalogEntry> {
    QN_TYPE(VehicleCatalog, Catalog<VehicleCatalogEntry>);

    const std::string& GetNameByIndex(int position) const { return GetIdAt(position); }
};

} // namespace Quenlo::Vantrel
