/*
 * Merges the backend document with built-in defaults, passes on the content-delivery lists and
 * tells listeners when either has changed. The constructor puts the defaults in place, so getters
 * have sections to read before Init. Init then hooks up the document, the download event and the
 * lists, in that order. A document goes through ApplyDocument, a list through AnnounceList, and
 * AnnounceChanges compares a text snapshot to decide whether OnRefreshed is due. The price and
 * distance getters index a list and stay on its last value beyond the end.
 */
#include "model/config/remote/ConfigurationProvider.h"

#include "model/config/remote/GameBackendConfiguration.h"
#include "model/config/settings/TrackMeasures.h"
#include "model/data/VtVantrelUser.h"
#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/cdn/CdnConfigurationManager.h"
#include "services/orvane/persistence/PersistenceManager.h"
#include "services/orvane/utils/PublisherSettings.h"
#include "services/pendra/AppPlugin.h"

#include <algorithm>

namespace Quenlo::Vantrel {
namespace {

constexpr const char* DefaultVideoGalleryUrl = "qninternal://videogallery/jw/showcase";

constexpr float FirstSpeed = TrackMeasures::Speeds[0];
// The gap between the first two speeds serves as the step for all of them, so GetCleanUpDistance
// takes the speeds as evenly spaced.
constexpr float SpeedStep = TrackMeasures::Speeds[1] - FirstSpeed;

// The list must not be empty, or the upper bound of the clamp would be -1, below the lower one.
// Callers pass lists from GetValues, which falls back to a filled built-in list. A negative index
// gives the first value.
template <class T>
T AtOrLast(const std::vector<T>& values, int64_t index) {
    return values[std::clamp<int64_t>(index, 0, std::ssize(values) - 1)];
}

} // namespace

ConfigurationProvider::ConfigurationProvider(Orvane::BackendConfigurationManager& backendConfiguration,
                                             Orvane::CdnConfigurationManager<CdnItems>& contentDelivery,
                                             Orvane::PersistenceManager<VtVantrelUser>& persistence,
                                             std::shared_ptr<const CurrencyCatalog> currencies)
    : backendConfiguration(backendConfiguration), contentDelivery(contentDelivery), persistence(persistence),
      cdnItemConfigs(std::move(currencies)), gameConfiguration(std::make_shared<GameBackendConfiguration>()) {
    // Copies the pointers, not the sections, so both structs share the same default objects until
    // a document is applied.
    GameExtConfiguration = defaultExtConfiguration;
}

void ConfigurationProvider::Init(Orvane::IPreferences& preferences) {
    // The document comes first: it decides whether the first level list is already subject to the pin.
    backendConfiguration->RegisterAndTriggerConfigurationChanged<GameBackendConfiguration>(
        {this, &ConfigurationProvider::ApplyDocument});
    // ApplyDocument raises no event itself; the comparison that may raise OnRefreshed hangs on
    // this one.
    backendConfiguration->OnNewConfigurationDownload.Add(this, &ConfigurationProvider::AnnounceChanges);
    cdnItemConfigs.Init(*contentDelivery, preferences, {this, &ConfigurationProvider::AnnounceList});
}

// A UserHash that is present wins even if it is empty; the plugin's id is used only when the
// document has none.
std::string ConfigurationProvider::GetUdid() const {
    return gameConfiguration->UserHash ? *gameConfiguration->UserHash : Pendra::AppPlugin::GetUid();
}

std::string ConfigurationProvider::GetVideoGalleryUrl() const {
    return gameConfiguration->VideoGalleryUrl.value_or(DefaultVideoGalleryUrl);
}

// Falls back to the publisher's address both when the privacy section is absent and when it is
// there without an address.
std::string ConfigurationProvider::GetPrivacyPolicyUrl() const {
    const PrivacyBackendConfig privacy = gameConfiguration->PrivacyConfiguration.value_or(PrivacyBackendConfig());
    return privacy.PrivacyPolicyUrl.value_or(Orvane::PublisherSettings::Current().PrivacyPolicyUrl);
}

const std::shared_ptr<TimeMachineLevelList>& ConfigurationProvider::GetTimeMachineLevelsConfig() const {
    return cdnItemConfigs.GetTimeMachineLevelsConfig();
}

const std::shared_ptr<WeightedRewardList>& ConfigurationProvider::GetDefaultRewardsConfig() const {
    return cdnItemConfigs.GetRewardConfigs();
}

const std::shared_ptr<StickerList>& ConfigurationProvider::GetStickersConfig() const {
    return cdnItemConfigs.GetStickerConfigs();
}

// The number of boxes received is the index. With the built-in list, 0 gives 5 and 1 gives 60, and
// from 21 on the price stays at 1745.
int64_t ConfigurationProvider::GetRunningBoxPrice(int64_t boxesReceived) const {
    return AtOrLast(GetValues(&GameConfigurations::RunnerLootBoxEconomyConfiguration), boxesReceived);
}

// Numbers start at 1 and indexes at 0. With the built-in list, number 1 gives 5, number 9 gives
// 1280, and number 10 is clamped to 1280 as well.
int64_t ConfigurationProvider::GetSaveMePrice(int saveMeNumber) const {
    return AtOrLast(GetValues(&GameConfigurations::SaveMePricesConfiguration), saveMeNumber - 1);
}

float ConfigurationProvider::GetCleanUpDistance(float speed) const {
    // The cast drops the fraction: a speed one and a half steps above the first gives step 1,
    // which is 42 in the built-in list. Speeds below the first end at index 0.
    const int step = static_cast<int>((speed - FirstSpeed) / SpeedStep);
    return AtOrLast(GetValues(&GameConfigurations::RunnerCleanUpDistanceConfiguration), step);
}

void ConfigurationProvider::ApplyDocument(const std::shared_ptr<GameBackendConfiguration>& document) {
    gameConfiguration = document;
    // Builds on an empty set of sections, not on the previous one, so what an earlier document
    // brought does not linger when this one omits it.
    GameExtConfiguration = document->ConfigZr.value_or(ConfigZr()).Configurations.value_or(GameConfigurations());
    // Has to come before the pin below, which dereferences TimeMachineLevelsOverrideConfig without
    // a null check.
    GameExtConfiguration.FillMissingFrom(defaultExtConfiguration);
    // New level lists are ignored once the player has done all tutorial steps, unless the document
    // forces the override.
    cdnItemConfigs.IgnoreNewVersionsOfTimeMachineLevelsConfig =
        persistence->GetUserEntity().Tutorial.AreAllStepsDone() &&
        !GameExtConfiguration.TimeMachineLevelsOverrideConfig->ForceOverride;
}

// Listeners for the single list hear of it even if its content is the same as before; only the
// second event depends on a difference.
void ConfigurationProvider::AnnounceList(const CdnItemList& list) {
    OnConfigurationChanged.Raise(list);
    AnnounceChanges();
}

/// Most downloads bring nothing new, and a screen that is drawn anew for nothing would only flicker.
void ConfigurationProvider::AnnounceChanges() {
    // Only sections and lists count. A document that changes nothing but UserHash or an address
    // outside the sections does not raise OnRefreshed.
    std::string current = ToJson(GameExtConfiguration) + ToJson(GetTimeMachineLevelsConfig()) +
                          ToJson(GetDefaultRewardsConfig()) + ToJson(GetStickersConfig());
    // Stores the new text and compares the old one with it in one step. It is copied, not moved,
    // because the comparison still needs it. The snapshot is empty at first, so the first call
    // raises the event. Storing before raising means that a listener that leads back here finds
    // nothing new.
    if (std::exchange(announced, current) != current)
        OnRefreshed.Raise();
}

} // namespace Quenlo::Vantrel
