#pragma once

#include "core/events/Event.h"
#include "model/config/VideoAdPlacementId.h"

#include <memory>
#include <string>
#include <vector>

namespace Quenlo::Orvane {
class AdManager;
class AppSession;
class AppTiming;
class AutoNewsManager;
class BackendConfigurationManager;
class BannerAdManager;
class BigQueryManager;
class ComplianceManager;
class CurrencyManager;
class DisplayObstructionsManager;
class GameWallManager;
class InterstitialAdManager;
class IPreferences;
class LocalNotificationManager;
class ManualNewsManager;
class PerformanceTracker;
class PopUp;
class PopUpManager;
class PushManager;
class UserSupportManager;
class VideoGalleryManager;
struct GameWallRewardData;

template <class T>
class CdnConfigurationManager;
template <class T>
class PersistenceManager;
template <class T>
class PurchaseManager;
template <class T>
class VideoAdManager;
} // namespace Quenlo::Orvane

namespace Quenlo::Vantrel {

class CurrencyCatalog;
class GameVideoAdManager;
class VtIapPack;
class VtVantrelUser;
enum class CdnItems;
struct ModelServices;
struct OrvaneCatalog;

/// Every service of the services library, made once by `Init` and kept for the life of the process. They are listed in
/// the order in which they are made, which is also the order in which they hear of pauses, resumes and frames.
class OrvaneContext : public Trackable {
public:
    // Each is null until `Init`.
    std::shared_ptr<Orvane::IPreferences> Preferences;
    std::shared_ptr<Vantrel::CurrencyCatalog> CurrencyCatalog;
    std::unique_ptr<Orvane::BackendConfigurationManager> BackendConfigurationManager;
    std::unique_ptr<Orvane::BigQueryManager> BigQueryManager;
    std::unique_ptr<Orvane::AppTiming> AppTiming;
    std::unique_ptr<Orvane::AppSession> AppSession;
    std::unique_ptr<Orvane::ComplianceManager> ComplianceManager;
    std::unique_ptr<Orvane::CdnConfigurationManager<CdnItems>> CdnConfigurationManager;
    std::unique_ptr<Orvane::AdManager> AdManager;
    std::unique_ptr<Orvane::BannerAdManager> BannerAdManager;
    std::unique_ptr<Orvane::InterstitialAdManager> InterstitialAdManager;
    std::unique_ptr<Orvane::VideoAdManager<VideoAdPlacementId>> VideoAdManager;
    std::unique_ptr<Vantrel::GameVideoAdManager> GameVideoAdManager;
    std::unique_ptr<Orvane::PopUpManager> PopUpManager;
    std::unique_ptr<Orvane::PersistenceManager<VtVantrelUser>> PersistenceManager;
    std::unique_ptr<Orvane::CurrencyManager> ECurrencyManager;
    std::unique_ptr<Orvane::DisplayObstructionsManager> DisplayObstructionsManager;
    std::unique_ptr<Orvane::PurchaseManager<VtIapPack>> PurchaseManager;
    std::unique_ptr<Orvane::AutoNewsManager> AutoNewsManager;
    std::unique_ptr<Orvane::ManualNewsManager> ManualNewsManager;
    std::unique_ptr<Orvane::PushManager> PushManager;
    std::unique_ptr<Orvane::LocalNotificationManager> LocalNotificationManager;
    std::unique_ptr<Orvane::GameWallManager> GameWallManager;
    std::unique_ptr<Orvane::VideoGalleryManager> VideoGalleryManager;
    std::unique_ptr<Orvane::UserSupportManager> UserSupportManager;
    std::unique_ptr<Orvane::PerformanceTracker> PerformanceTracker;

    /// The player has answered the consent dialog.
    Event<> OnPreferenceCollectionCollected;

    static OrvaneContext& Get();

    OrvaneContext();
    ~OrvaneContext() override;

    /// The native bridge must be up.
    void Init(std::shared_ptr<Orvane::IPreferences> preferences, const OrvaneCatalog& orvaneCatalog,
              std::vector<std::shared_ptr<Orvane::PopUp>> popUps,
              std::vector<std::string> defaultStatesWithBannersAllowed);

    ModelServices GetModelServices() const;

    /// Whether a consent dialog is waiting to be shown.
    bool IsPreferenceCollectionReady() const { return isPreferenceCollectionReady; }
    /// Has the native side show that dialog.
    void OnPreferenceCollectionShown();

    /// Saves the player and every preference store.
    void OnApplicationPause();
    /// Opens a mail to support with the newest log files.
    static void SendLogs(bool isException);

private:
    void InitBasics();
    void InitConsent();
    void InitAds(std::vector<std::string> defaultStatesWithBannersAllowed);
    void InitPlayer();
    void InitEngagement();
    void OnGameWallRewardClaim(const Orvane::GameWallRewardData& reward);

    bool isPreferenceCollectionReady = false;
};

} // namespace Quenlo::Vantrel
