/*
 * Declares the events for moving between screens, skipping reward animations and picking eras or
 * outfits. The exit events gather a whole visit, pairing what was selected on entry with what was
 * selected on exit. They are therefore complete only once the screen closes.
 */
#pragma once

#include "analytics/SharedRecords.h"

// What the player does on the screens around the run.
namespace Quenlo::Vantrel {

struct ScreenScreenEnter {
    static constexpr EventKind Kind{"screen", "screen-enter"};

    int64_t PreviousScreenDurationMsec = 0;
    // On the first screen there is none to name; left absent, it keeps p1 out of the event.
    OptionalText PreviousScreenId;
    OptionalText CurrentScreenId;
    /// Spent on the previous screen.
    int64_t FrameCount = 0;
    int64_t ScreenLoadingTime = 0;

    static void Describe(FieldTable<ScreenScreenEnter>& table);
};

struct AnimationsRewardsSkip {
    static constexpr EventKind Kind{"animations", "rewards-skip", EventDelivery::Always};

    int64_t AnimationsSkipped = 0;
    int64_t AnimationsAvailable = 0;

    static void Describe(FieldTable<AnimationsRewardsSkip>& table);
};

struct EraSelectionScreenExit {
    static constexpr EventKind Kind{"era-selection", "screen-exit", EventDelivery::Always};

    // Equal values in EntryEra and ExitEra mean that the selection ended where it began, so both
    // are sent and not just the change.
    OptionalText EntryEra;
    OptionalText ExitEra;

    static void Describe(FieldTable<EraSelectionScreenExit>& table);
};

/// The character through which the selection screen was opened.
enum class EntryPointEnum { Brolo, Sefine, Dorbo, Pello, Wenzo, Firsa };

// A record with a single text, so that OutfitsList becomes a list of objects. An absent text is
// sent as null.
struct OutfitsData {
    OptionalText OutfitsUnlocked;

    static void Describe(FieldTable<OutfitsData>& table);
};

struct OutfitSelectionMetricsData {
    /// Repeats count too, here and below.
    int64_t UniqueCharactersViewed = 0;
    int64_t UniqueCharactersSelected = 0;
    std::vector<OutfitsData> OutfitsList;
    int64_t UniqueOutfitsUnlocked = 0;
    int64_t TapsOnBurger = 0;

    static void Describe(FieldTable<OutfitSelectionMetricsData>& table);
};

struct CharacterSelectionScreenExit {
    static constexpr EventKind Kind{"character-selection", "screen-exit"};

    OptionalText EntryOutfit;
    OptionalText ExitOutfit;
    // Value-initialised to Brolo, so a forgotten entry point looks like a real one.
    EntryPointEnum EntryPoint{};
    std::optional<OutfitSelectionMetricsData> Data;

    static void Describe(FieldTable<CharacterSelectionScreenExit>& table);
};

struct CharacterSelectionUpgradeAlbum {
    static constexpr EventKind Kind{"character-selection", "upgrade-album", EventDelivery::Always};

    OptionalText OutfitId;
    int64_t CurrentAmount = 0;
    int64_t TotalAmount = 0;
    // Reuses the record of the gc events, so a change to GcBountyBoxData alters this event too.
    std::optional<GcBountyBoxData> BoxData;

    static void Describe(FieldTable<CharacterSelectionUpgradeAlbum>& table);
};

} // namespace Quenlo::Vantrel
