#pragma once

#include "core/math/Color.h"
#include "engine/audio/SoundNames.h"
#include "model/config/catalogs/Catalog.h"

namespace Quenlo::Vantrel {

class AssetsQualityCatalog;
class EnvironmentPiecesCatalog;
class LevelBlockSequence;
class LevelStage;

/// An era: its track, its scenery and its music.
class EraCatalogEntry final : public CatalogEntry {
    QN_TYPE(EraCatalogEntry, CatalogEntry);

    /// The lengths of the special path's two phases at one speed.
    struct SpecialPathPhasePerSpeed {
        int Speed = 0;
        int Phase1 = 0;
        int Phase2 = 0;

        static void Describe(FieldTable<SpecialPathPhasePerSpeed>& table);
    };

    /// Counted from 1; what the saved player calls the era.
    int EraLevel = 0;
    std::vector<SpecialPathPhasePerSpeed> SpecialPathsPhasesPerSpeed;
    int JetPackPowerUpHeight = 0;
    std::vector<std::shared_ptr<LevelStage>> LevelStages;
    std::shared_ptr<Vantrel::EnvironmentPiecesCatalog> EnvironmentPiecesCatalog;
    std::shared_ptr<AssetsQualityCatalog> QualityCatalog;
    /// The name of its element in the quality catalog.
    std::string SkyDome;
    Engine::AssetReference UnlockPortal;
    Color EraPortalColor;
    std::shared_ptr<LevelBlockSequence> EraSequence;
    std::shared_ptr<LevelBlockSequence> SpecialPathSequence;
    /// The first run of a player who starts in this era.
    std::shared_ptr<LevelBlockSequence> TutorialSequence;

    Engine::SoundBankName EraSoundBank;
    Engine::SoundState MainPathMusicState;
    Engine::SoundState SpecialPathMusicState;
    Engine::SoundState SpecialPath2MusicState;
    Engine::SoundState DeathMusicState;
    Engine::SoundState ExitMusicState;
    Engine::SoundState UnlockMusicState;

    static void Describe(FieldTable<EraCatalogEntry>& table);
};

/// The eras in level order.
class EraCatalog final : public Catalog<EraCatalogEntry> {
    QN_TYPE(EraCatalog, Catalog<EraCatalogEntry>);

    int DefaultWeightValue = 100;
    float LastEraProbabilityDecrement = 1;
    float LastEraProbabilityMultiplierDefault = 2;
    int SelectedEraProbabilityDecrement = 60;
    int RollsToReset = 5;

    /// The era after `current`; null when there is none, or its position is beyond `numberUnlocked`.
    std::shared_ptr<EraCatalogEntry> GetNextEra(const EraCatalogEntry& current, int numberUnlocked) const;
    /// Null when there is none.
    std::shared_ptr<EraCatalogEntry> GetByEraLevel(int eraLevel) const;
    /// Saves and level lists may name eras that this version of the game does not have.
    static bool IsEraLevel(int64_t eraLevel);

    static void Describe(FieldTable<EraCatalog>& table);

private:
    void CheckEras() const;
};

} // namespace Quenlo::Vantrel
