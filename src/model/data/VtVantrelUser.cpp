#include "model/data/VtVantrelUser.h"

namespace Quenlo::Vantrel {
namespace {

constexpr int FirstEraLevel = 1;

} // namespace

void VtVantrelUser::OnRestore(Orvane::PersistenceType) {
    if (UnlockedEraLevels.empty())
        UnlockedEraLevels.push_back(FirstEraLevel);
    if (!CharacterUserData.IsInitialized())
        CharacterUserData.InitializeData();
    SkinUserData.InitializeNewSkinData(DefaultCharacterId, DefaultSkinId);
}

void VtVantrelUser::Describe(FieldTable<VtVantrelUser>& table) {
    table.Field("HighScore", "hS", &VtVantrelUser::HighScore);
    table.Field("NumberOfRuns", "nR", &VtVantrelUser::NumberOfRuns);
    table.Field("TimeMachineLevel", "tML", &VtVantrelUser::TimeMachineLevel);
    table.Field("LootBoxData", "lBUD", &VtVantrelUser::LootBoxData);
    table.Field("CharacterUserData", "cUD", &VtVantrelUser::CharacterUserData);
    table.Field("SkinUserData", "sUD", &VtVantrelUser::SkinUserData);
    table.Field("Tutorial", "t", &VtVantrelUser::Tutorial);
    table.Field("Settings", "s", &VtVantrelUser::Settings);
    table.Field("RateThisApp", "rTA", &VtVantrelUser::RateThisApp);
    table.Field("Notifications", "nD", &VtVantrelUser::Notifications);
    table.Field("ActiveDaySinceInstall", "aDSI", &VtVantrelUser::ActiveDaySinceInstall);
    table.Field("TotalSessionDurationInMs", "tSDIM", &VtVantrelUser::TotalSessionDurationInMs);
    table.Field("LastEraProbabilityMultiplier", "lEPM", &VtVantrelUser::LastEraProbabilityMultiplier);
    table.Field("UserStickers", "uS", &VtVantrelUser::UserStickers);
    table.Field("UnlockedEraLevels", "uEL", &VtVantrelUser::UnlockedEraLevels);
    table.Field("CurrentEraIndex", "cE", &VtVantrelUser::CurrentEraIndex);
    table.Field("UnlockedSpecialPathLevels", "uSPL", &VtVantrelUser::UnlockedSpecialPathLevels);
}

} // namespace Quenlo::Vantrel
