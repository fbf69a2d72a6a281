#pragma once

#include "core/events/Event.h"
#include "model/config/remote/CdnItemConfigs.h"
#include "model/config/remote/GameConfigurations.h"

namespace Quenlo::Orvane {
class BackendConfigurationManager;
template <class T>
class PersistenceManager;
} // namespace Quenlo::Orvane

namespace Quenlo::Vantrel {

class VtVantrelUser;
struct GameBackendConfiguration;

/// The game's one way to its remote configuration: the backend document's sections, with a built-in default for each
/// that it lacks, and the content-delivery lists. Either can be replaced between any two frames.
class ConfigurationProvider : public Trackable {
public:
    /// Only the offer section can be null. Each document replaces them all, so read them when needed.
    GameConfigurations GameExtConfiguration;
    /// Raised with each content-delivery list that arrives.
    Event<const CdnItemList&> OnConfigurationChanged;
    /// Raised when any of that is not as it was, once the whole game goes by it.
    Event<> OnRefreshed;

    ConfigurationProvider(Orvane::BackendConfigurationManager& backendConfiguration,
                          Orvane::CdnConfigurationManager<CdnItems>& contentDelivery,
                          Orvane::PersistenceManager<VtVantrelUser>& persistence,
                          std::shared_ptr<const CurrencyCatalog> currencies);

    /// Applies the held document and the current lists, and starts listening for new ones.
    void Init(Orvane::IPreferences& preferences);

    /// The id that the player quotes to support.
    std::string GetUdid() const;
    std::string GetVideoGalleryUrl() const;
    std::string GetPrivacyPolicyUrl() const;

    const std::shared_ptr<TimeMachineLevelList>& GetTimeMachineLevelsConfig() const;
    const std::shared_ptr<WeightedRewardList>& GetDefaultRewardsConfig() const;
    const std::shared_ptr<StickerList>& GetStickersConfig() const;

    /// The list of a section, or the built-in one where the document left it empty.
    template <class Section>
    auto GetValues(std::shared_ptr<Section> GameConfigurations::* section) const {
        const auto& values = (GameExtConfiguration.*section)->Values;
        return values.empty() ? (defaultExtConfiguration.*section)->Values : values;
    }

    /// In gold bars. These three go on with the last value where their list ends.
    int64_t GetRunningBoxPrice(int64_t boxesReceived) const;
    /// In hard currency; the first continue of a run is number 1.
    int64_t GetSaveMePrice(int saveMeNumber) const;
    float GetCleanUpDistance(float speed) const;

private:
    void ApplyDocument(const std::shared_ptr<GameBackendConfiguration>& document);
    void AnnounceList(const CdnItemList& list);
    void AnnounceChanges();

    Ref<Orvane::BackendConfigurationManager> backendConfiguration;
    Ref<Orvane::CdnConfigurationManager<CdnItems>> contentDelivery;
    Ref<Orvane::PersistenceManager<VtVantrelUser>> persistence;
    const GameConfigurations defaultExtConfiguration = GameConfigurations::CreateDefaults();
    CdnItemConfigs cdnItemConfigs;
    /// The sections and the lists, as text.
    std::string announced;
    /// An empty one until a document arrives.
    std::shared_ptr<GameBackendConfiguration> gameConfiguration;
};

} // namespace Quenlo::Vantrel
