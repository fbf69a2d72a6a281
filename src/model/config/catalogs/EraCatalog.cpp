/*
 * Describes an era's content to the loader and finds eras by order or by level. An era's place in
 * the list and its level are two forms of one number: the era at index 0 has level 1. GetNextEra
 * goes by the place and GetByEraLevel by the stored level, so CheckEras holds both to the fixed
 * list of ids.
 */
#include "model/config/catalogs/EraCatalog.h"

#include "model/config/levels/AssetsQualityCatalog.h"
#include "model/config/levels/EnvironmentAssets.h"
#include "model/config/levels/EraTrackCheck.h"
#include "model/config/levels/LevelStage.h"

namespace Quenlo::Vantrel {
namespace {

/// The run picks each era's special path by these ids.
const std::vector<std::string> EraIds = {"EraPrehistoric", "EraAncient", "EraPirates"};

} // namespace

void EraCatalogEntry::SpecialPathPhasePerSpeed::Describe(FieldTable<SpecialPathPhasePerSpeed>& table) {
    table.Field("speed", &SpecialPathPhasePerSpeed::Speed);
    table.Field("phase1", &SpecialPathPhasePerSpeed::Phase1);
    table.Field("phase2", &SpecialPathPhasePerSpeed::Phase2);
}

// Content is bound by the quoted keys, not by the member names. The two can differ, as in
// "specialPathsPhasesPerSpeeds" for SpecialPathsPhasesPerSpeed, so renaming a member must leave
// its key alone.
void EraCatalogEntry::Describe(FieldTable<EraCatalogEntry>& table) {
    table.Field("eraLevel", &EraCatalogEntry::EraLevel);
    table.Field("specialPathsPhasesPerSpeeds", &EraCatalogEntry::SpecialPathsPhasesPerSpeed);
    table.Field("jetPackPowerUpHeight", &EraCatalogEntry::JetPackPowerUpHeight);
    table.Field("levelStages", &EraCatalogEntry::LevelStages);
    table.Field("environmentPiecesCatalog", &EraCatalogEntry::EnvironmentPiecesCatalog);
    table.Field("qualityCatalog", &EraCatalogEntry::QualityCatalog);
    table.Field("skyDome", &EraCatalogEntry::SkyDome);
    table.Field("unlockPortal", &EraCatalogEntry::UnlockPortal);
    table.Field("eraPortalColor", &EraCatalogEntry::EraPortalColor);
    table.Field("eraSequence", &EraCatalogEntry::EraSequence);
    table.Field("specialPathSequence", &EraCatalogEntry::SpecialPathSequence);
    table.Field("tutorialSequence", &EraCatalogEntry::TutorialSequence);
    table.Field("eraSoundBank", &EraCatalogEntry::EraSoundBank);
    table.Field("mainPathMusicState", &EraCatalogEntry::MainPathMusicState);
    table.Field("specialPathMusicState", &EraCatalogEntry::SpecialPathMusicState);
    table.Field("specialPath2MusicState", &EraCatalogEntry::SpecialPath2MusicState);
    table.Field("deathMusicState", &EraCatalogEntry::DeathMusicState);
    table.Field("exitMusicState", &EraCatalogEntry::ExitMusicState);
    table.Field("unlockMusicState", &EraCatalogEntry::UnlockMusicState);
}

std::shared_ptr<EraCatalogEntry> EraCatalog::GetNextEra(const EraCatalogEntry& current, int numberUnlocked) const {
    // Here next is both the index of the candidate and the position, counted from 1, of the era
    // before it. With three eras and numberUnlocked 1, the first era gives the second, but the
    // second gives null because the loop stops before next reaches 2. The last era has no
    // successor and gives null for any count.
    for (int next = 1; next <= numberUnlocked && next < std::ssize(entries); ++next)
        if (entries[next - 1]->Id == current.Id)
            return entries[next];
    return nullptr;
}

bool EraCatalog::IsEraLevel(int64_t eraLevel) {
    // The bounds come from the fixed ids, so no loaded catalog is needed: with three ids, 1 to 3
    // pass, while 0 and 4 fail. The wide parameter lets a saved number be tested before it is
    // narrowed to the int that GetByEraLevel takes.
    return eraLevel >= 1 && eraLevel <= std::ssize(EraIds);
}

std::shared_ptr<EraCatalogEntry> EraCatalog::GetByEraLevel(int eraLevel) const {
    return FindIn(entries, eraLevel, &EraCatalogEntry::EraLevel);
}

void EraCatalog::CheckEras() const {
    // The size must be settled before the loop indexes the entries: with two entries, level 3
    // would read past the end.
    RequireOfConfig(entries.size() == EraIds.size(), "the game has " + std::to_string(EraIds.size()) + " eras");
    for (int level = 1; level <= std::ssize(EraIds); ++level) {
        const EraCatalogEntry& era = *entries[level - 1];
        // Both the place and the stored level must agree with the list: index 1 has to hold
        // "EraAncient" with level 2. Otherwise the two ways of finding an era would disagree.
        RequireOfConfig(era.Id == EraIds[level - 1] && era.EraLevel == level,
                        "\"" + EraIds[level - 1] + "\" must have the position and the level " + std::to_string(level));
        CheckEraTrack(era);
    }
}

void EraCatalog::Describe(FieldTable<EraCatalog>& table) {
    table.Field("defaultWeightValue", &EraCatalog::DefaultWeightValue);
    table.Field("lastEraProbabilityDecrement", &EraCatalog::LastEraProbabilityDecrement);
    table.Field("lastEraProbabilityMultiplierDefault", &EraCatalog::LastEraProbabilityMultiplierDefault);
    table.Field("selectedEraProbabilityDecrement", &EraCatalog::SelectedEraProbabilityDecrement);
    table.Field("rollsToReset", &EraCatalog::RollsToReset);
    table.Check(&EraCatalog::CheckEras);
}

} // namespace Quenlo::Vantrel
