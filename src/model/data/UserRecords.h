#pragma once

#include "core/containers/OrderedMap.h"
#include "core/fields/Reflected.h"
#include "core/time/IsoDateTime.h"
#include "model/data/TutorialStep.h"

#include <limits>
#include <optional>
#include <string>
#include <vector>

namespace Quenlo::Vantrel {

/// What every player owns from the start, and falls back to.
inline constexpr const char* DefaultCharacterId = "brolo";
inline constexpr const char* DefaultSkinId = "brolo_default";

struct LootBoxUserData {
    /// When the free key is due, in UTC; the minimum date while none is on its way.
    IsoDateTime KeyUnlockDateTime;

    static void Describe(FieldTable<LootBoxUserData>& table);
};

/// Both fields are absent in a new player until the characters are initialised.
struct CharacterUserData {
    std::optional<std::string> SelectedCharacterId;
    std::optional<std::vector<std::string>> ActiveCharacters;

    bool IsInitialized() const;
    /// Selects the default character; an active list that exists is kept.
    void InitializeData();
    void ResetActiveCharacters();

    static void Describe(FieldTable<CharacterUserData>& table);
};

/// Skin ids by character id. The maps are absent in a new player until the skins are initialised.
struct SkinUserData {
    using SkinLists = OrderedMap<std::string, std::vector<std::string>>;

    std::optional<OrderedMap<std::string, std::string>> CharacterEquippedSkin;
    std::optional<SkinLists> CharacterActiveSkins;
    std::optional<SkinLists> CharacterUnlockedSkins;
    std::optional<SkinLists> CharacterSkinsSeenByUser;

    bool IsInitialized() const;
    /// Makes each absent map with this one entry, and leaves the others alone.
    void InitializeNewSkinData(const std::string& characterId, const std::string& skinId);
    void ResetActiveSkinsToDefault(const std::string& characterId, const std::string& skinId);

    static void Describe(FieldTable<SkinUserData>& table);
};

struct TutorialData {
    std::vector<TutorialStep> DoneTutorialSteps{TutorialStep::None};

    /// Goes by the length of the list, in which `None` counts too.
    bool AreAllStepsDone() const;

    static void Describe(FieldTable<TutorialData>& table);
};

struct SettingsData {
    bool MusicEnabled = true;
    bool SoundEffectsEnabled = true;
    /// Not saved.
    bool DisplayFps = false;

    static void Describe(FieldTable<SettingsData>& table);
};

struct RateThisAppData {
    /// How often the dialog was opened.
    int UserRateTries = 0;

    static void Describe(FieldTable<RateThisAppData>& table);
};

struct NotificationData {
    static constexpr int NeverAsked = -1;
    static constexpr int Refused = std::numeric_limits<int>::min();

    /// The session in which permission was last asked for, or one of the two constants.
    int LastAskedSession = NeverAsked;

    static void Describe(FieldTable<NotificationData>& table);
};

} // namespace Quenlo::Vantrel
