/*
 * Assigns the members of the screen events to slots and those of their records to keys. Texts and
 * enums go to p1, p2 and p5, while counts and times that stand in the event itself go to p3, p4 or
 * res. Larger data, such as the outfit metrics, goes as a nested record in the data slot.
 */
#include "analytics/ScreenEvents.h"

namespace Quenlo::Vantrel {

void ScreenScreenEnter::Describe(FieldTable<ScreenScreenEnter>& table) {
    // This and FrameCount describe the screen being left, although the event is named after the
    // one being entered.
    table.Field("PreviousScreenDurationMsec", "res", &ScreenScreenEnter::PreviousScreenDurationMsec);
    table.Field("PreviousScreenId", "p1", &ScreenScreenEnter::PreviousScreenId);
    table.Field("CurrentScreenId", "p2", &ScreenScreenEnter::CurrentScreenId);
    table.Field("FrameCount", "p3", &ScreenScreenEnter::FrameCount);
    table.Field("ScreenLoadingTime", "p4", &ScreenScreenEnter::ScreenLoadingTime);
}

void AnimationsRewardsSkip::Describe(FieldTable<AnimationsRewardsSkip>& table) {
    // Skipped and available share the event, so the share can be worked out from it alone: 2 in p3
    // and 5 in p4 mean that 2 of 5 were skipped.
    table.Field("AnimationsSkipped", "p3", &AnimationsRewardsSkip::AnimationsSkipped);
    table.Field("AnimationsAvailable", "p4", &AnimationsRewardsSkip::AnimationsAvailable);
}

void EraSelectionScreenExit::Describe(FieldTable<EraSelectionScreenExit>& table) {
    table.Field("EntryEra", "p1", &EraSelectionScreenExit::EntryEra);
    table.Field("ExitEra", "p2", &EraSelectionScreenExit::ExitEra);
}

void OutfitsData::Describe(FieldTable<OutfitsData>& table) {
    table.Field("OutfitsUnlocked", "outfitsUnlocked", &OutfitsData::OutfitsUnlocked);
}

void OutfitSelectionMetricsData::Describe(FieldTable<OutfitSelectionMetricsData>& table) {
    table.Field("UniqueCharactersViewed", "uniqueCharactersViewed",
                &OutfitSelectionMetricsData::UniqueCharactersViewed);
    table.Field("UniqueCharactersSelected", "uniqueCharactersSelected",
                &OutfitSelectionMetricsData::UniqueCharactersSelected);
    // A list of records and not of bare texts, so each outfit is wrapped under its own
    // outfitsUnlocked key.
    table.Field("OutfitsList", "outfitsList", &OutfitSelectionMetricsData::OutfitsList);
    table.Field("UniqueOutfitsUnlocked", "uniqueOutfitsUnlocked", &OutfitSelectionMetricsData::UniqueOutfitsUnlocked);
    table.Field("TapsOnBurger", "tapsOnBurger", &OutfitSelectionMetricsData::TapsOnBurger);
}

void CharacterSelectionScreenExit::Describe(FieldTable<CharacterSelectionScreenExit>& table) {
    table.Field("EntryOutfit", "p1", &CharacterSelectionScreenExit::EntryOutfit);
    table.Field("ExitOutfit", "p2", &CharacterSelectionScreenExit::ExitOutfit);
    table.Field("EntryPoint", "p5", &CharacterSelectionScreenExit::EntryPoint);
    table.Field("Data", "data", &CharacterSelectionScreenExit::Data);
}

void CharacterSelectionUpgradeAlbum::Describe(FieldTable<CharacterSelectionUpgradeAlbum>& table) {
    // Stands in p2 with p1 left unused, so the outfit is not in the slot where the screen exit
    // puts its entry outfit.
    table.Field("OutfitId", "p2", &CharacterSelectionUpgradeAlbum::OutfitId);
    table.Field("CurrentAmount", "p3", &CharacterSelectionUpgradeAlbum::CurrentAmount);
    table.Field("TotalAmount", "p4", &CharacterSelectionUpgradeAlbum::TotalAmount);
    // The box counters are extra here: with no record set, the slot is left out and the outfit and
    // amounts still go.
    table.Field("BoxData", "data", &CharacterSelectionUpgradeAlbum::BoxData).OmitWhenNull();
}

} // namespace Quenlo::Vantrel
