#pragma once

#include "model/data/UserRecords.h"
#include "services/orvane/persistence/UserEntity.h"

namespace Quenlo::Vantrel {

/// Everything the game keeps about the player between launches. A restore replaces the whole object, so look it up
/// each time instead of keeping it.
class VtVantrelUser final : public Orvane::UserEntity {
    QN_TYPE(VtVantrelUser, Orvane::UserEntity);

    int HighScore = 0;
    /// Runs started.
    int NumberOfRuns = 0;
    /// Counted from 0.
    int TimeMachineLevel = 0;
    LootBoxUserData LootBoxData;
    Vantrel::CharacterUserData CharacterUserData;
    Vantrel::SkinUserData SkinUserData;
    TutorialData Tutorial;
    SettingsData Settings;
    RateThisAppData RateThisApp;
    NotificationData Notifications;
    /// Calendar days on which the game was played.
    int64_t ActiveDaySinceInstall = 1;
    int64_t TotalSessionDurationInMs = 0;
    float LastEraProbabilityMultiplier = 0;
    std::vector<std::string> UserStickers;
    /// In the order of unlocking.
    std::vector<int> UnlockedEraLevels;
    /// The chosen starting era, as an index into `UnlockedEraLevels`.
    int CurrentEraIndex = 0;
    std::vector<int> UnlockedSpecialPathLevels;

    /// Fills in the first era, character and skin where the saved text had none, and mends what play cannot have saved.
    void OnRestore(Orvane::PersistenceType from) override;

    static void Describe(FieldTable<VtVantrelUser>& table);
};

} // namespace Quenlo::Vantrel
