/*
 * Builds the services in dependency order and connects the few events that join them to the game.
 * Init stores the preferences and the currency catalog first, then makes each service from the
 * native plugins and the services before it. Afterwards the context lends the services to the
 * model, tracks whether consent is waiting, saves on pause, mails logs and credits game wall
 * rewards. Moving a step in Init can dereference a service that is still null.
 */
#include "wiring/OrvaneContext.h"

#include "core/object/ProcessWide.h"
#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/CurrencyCatalog.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/config/remote/CdnItems.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "services/orvane/ads/AdManager.h"
#include "services/orvane/ads/BannerAdManager.h"
#include "services/orvane/ads/InterstitialAdManager.h"
#include "services/orvane/analytics/BigQueryManager.h"
#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/cdn/CdnConfigurationManager.h"
#include "services/orvane/cdn/CdnConfigurations.h"
#include "services/orvane/news/NewsManager.h"
#include "services/orvane/performance/PerformanceTracker.h"
#include "services/orvane/persistence/PersistenceManager.h"
#include "services/orvane/persistence/currency/CurrencyManager.h"
#include "services/orvane/pop_ups/PopUpManager.h"
#include "services/orvane/preferences/Preferences.h"
#include "services/orvane/purchases/PurchaseManager.h"
#include "services/orvane/timers/AppSession.h"
#include "services/orvane/utils/BuildConfig.h"
#include "services/orvane/utils/PublisherSettings.h"
#include "services/orvane/wrappers/ComplianceManager.h"
#include "services/orvane/wrappers/DisplayObstructionsManager.h"
#include "services/orvane/wrappers/GameWallManager.h"
#include "services/orvane/wrappers/LocalNotificationManager.h"
#include "services/orvane/wrappers/PushManager.h"
#include "services/orvane/wrappers/UserSupportManager.h"
#include "services/orvane/wrappers/VideoGalleryManager.h"
#include "services/pendra/AppPlugin.h"
#include "services/pendra/PendraContext.h"
#include "shell/logs/FileLogger.h"
#include "wiring/GamePersistence.h"
#include "wiring/GameVideoAdManager.h"
#include "wiring/PerformanceTracking.h"

#include <ranges>

namespace Quenlo::Vantrel {
namespace {

const Pendra::Plugins& GetPlugins() {
    return Pendra::PendraContext::GetPlugins();
}

// Lets the slot's type choose the class to make, so the call sites need not repeat it.
template <class Service, class... Args>
void Make(std::unique_ptr<Service>& slot, Args&&... args) {
    slot = std::make_unique<Service>(std::forward<Args>(args)...);
}

Pendra::Email ComposeSupportMail(std::string subject) {
    using namespace Pendra::AppPlugin;
    constexpr int MaxAttachments = 3;
    Pendra::Email mail{
        .RecipientEmail = Orvane::PublisherSettings::Current().SupportAddress,
        .Subject = std::move(subject),
        .Body = fmt::format("\nApp version: {} - {}\nPlatform: {}\nUId: {}\n\n\n\nTELL US WHAT HAPPENED!\n",
                            GetAppVersion(), Orvane::BuildConfig::IsDevel ? "devel" : "prod", GetPlatform(), GetUid())};
    const std::vector<std::string> logs = FileLogger::GetLogPaths();
    // Walks the list from its end: of five paths it attaches the fifth, fourth and third, and of
    // two it attaches both.
    for (const std::string& path : logs | std::views::reverse | std::views::take(MaxAttachments))
        mail.AttachmentPaths.push_back(path);
    return mail;
}

} // namespace

OrvaneContext& OrvaneContext::Get() {
    return ProcessWide<OrvaneContext>();
}

// Both are defined here because the header only declares the service classes, and unique_ptr needs
// the complete type to delete one. Members are destroyed in reverse order of declaration, so a
// service goes before those it was built from.
OrvaneContext::OrvaneContext() = default;
OrvaneContext::~OrvaneContext() = default;

void OrvaneContext::Init(std::shared_ptr<Orvane::IPreferences> preferences, const OrvaneCatalog& orvaneCatalog,
                         std::vector<std::shared_ptr<Orvane::PopUp>> popUps,
                         std::vector<std::string> defaultStatesWithBannersAllowed) {
    // The parameter is empty after this; the steps below use the member.
    Preferences = std::move(preferences);
    CurrencyCatalog = orvaneCatalog.CurrencyCatalog;
    // Connected before any service is made. SendLogs is static and uses none of them, so it works
    // even if a later step fails.
    GetPlugins().EmailPlugin->OnRequestToShowIosExceptionEmail.Add([] { SendLogs(true); });

    InitBasics();
    InitConsent();
    // Needs the BackendConfigurationManager from InitBasics, as do the ads, the pop-ups, the
    // player, the purchases and the pushes below.
    Make(CdnConfigurationManager, *BackendConfigurationManager, *orvaneCatalog.CdnConfigurations);
    InitAds(std::move(defaultStatesWithBannersAllowed));
    Make(PopUpManager, *BackendConfigurationManager, *AppSession, Preferences, std::move(popUps));
    InitPlayer();
    Make(DisplayObstructionsManager, GetPlugins().DisplayObstructionsPlugin);
    // Takes the pack group of the first entry, so the catalog must have at least one.
    Make(PurchaseManager, GetPlugins().StorePlugin, *BackendConfigurationManager,
         *orvaneCatalog.IapCatalog->GetAllEntries().at(0)->PackGroup);
    InitEngagement();
    Make(PerformanceTracker, *AppTiming, *BigQueryManager, Preferences,
         std::make_unique<PerformanceTrackerAppInfoProvider>());
}

// BigQueryManager takes the backend configuration and AppSession takes AppTiming, so each pair
// must stay in this order.
void OrvaneContext::InitBasics() {
    Make(BackendConfigurationManager, *GetPlugins().GridPlugin);
    Make(BigQueryManager, GetPlugins().BigQueryPlugin, *BackendConfigurationManager);
    Make(AppTiming, Preferences);
    Make(AppSession, *AppTiming, Preferences);
}

// The flag turns true when the compliance manager reports that a dialog is ready, and false again
// once it is shown or answered.
void OrvaneContext::InitConsent() {
    Make(ComplianceManager, GetPlugins().CompliancePlugin, Preferences);
    ComplianceManager->RegisterAndTriggerPreferenceCollectionReadyDelegate(
        {this, [this] { isPreferenceCollectionReady = true; }});
    GetPlugins().CompliancePlugin->OnUserCompliancePreferencesCollected.Add(this, [this] {
        // Cleared before the event, so that a listener that asks IsPreferenceCollectionReady
        // already gets false.
        isPreferenceCollectionReady = false;
        OnPreferenceCollectionCollected.Raise();
    });
}

void OrvaneContext::InitAds(std::vector<std::string> defaultStatesWithBannersAllowed) {
    // Must be first: the banner and interstitial managers both take it.
    Make(AdManager, GetPlugins().AdPlugin);
    Make(BannerAdManager, *AdManager, *BackendConfigurationManager, std::move(defaultStatesWithBannersAllowed));
    Make(InterstitialAdManager, *AdManager, *GetPlugins().DialogsPlugin);
    // Until the game's ad policy is there to decide.
    InterstitialAdManager->CanPrepare = [] { return false; };
    const Orvane::VideoAdSetup videoSetup{.Preferences = Preferences,
                                          .VideoAdPlugin = GetPlugins().VideoAdPlugin,
                                          .DialogsPlugin = GetPlugins().DialogsPlugin,
                                          .AppSession = *AppSession,
                                          .AppTiming = *AppTiming,
                                          .BackendConfigurationManager = *BackendConfigurationManager};
    // The qualifier is needed because the member GameVideoAdManager hides the class of that name
    // here.
    Make(VideoAdManager, videoSetup, Vantrel::GameVideoAdManager::GetVideoAdPlacementPositions());
    // Comes after VideoAdManager, whose placement limits it replaces when the backend sends
    // others.
    Make(GameVideoAdManager, *BackendConfigurationManager, *VideoAdManager);
}

void OrvaneContext::InitPlayer() {
    const Orvane::BackendSettings backend{.AppSignatureMagic = Orvane::PublisherSettings::Current().SigningText,
                                          .AppRestPath = "/rest/apps/qn/vtvantrel/v1/users"};
    // GamePersistenceType is read here, so a change to it has to come before Init.
    Make(PersistenceManager, Orvane::PersistenceSetup{.BigQueryPlugin = GetPlugins().BigQueryPlugin,
                                                      .BackendConfigurationManager = *BackendConfigurationManager,
                                                      .GlobalPreferences = Preferences,
                                                      .ICloudPlugin = GetPlugins().ICloudPlugin,
                                                      .BackendSettings = backend,
                                                      .PersistenceType = GamePersistenceType});
    // Built on the PersistenceManager just made, with the currencies of the catalog that Init
    // stored at its start.
    Make(ECurrencyManager, *PersistenceManager, CurrencyCatalog->GetCurrencies());
}

void OrvaneContext::InitEngagement() {
    const Pendra::Plugins& plugins = GetPlugins();
    Make(AutoNewsManager, plugins.NewsPlugin);
    Make(ManualNewsManager, plugins.NewsPlugin);
    // Takes the local notification plugin itself, so it does not depend on the
    // LocalNotificationManager made next.
    Make(PushManager, plugins.PushPlugin, *plugins.LocalNotificationPlugin, Preferences, *BackendConfigurationManager);
    Make(LocalNotificationManager, plugins.LocalNotificationPlugin);
    Make(GameWallManager, plugins.GameWallPlugin);
    // The handler pays out through ECurrencyManager, which is why InitPlayer has to run before
    // this.
    GameWallManager->InstantRewardClaimed.Add(this, &OrvaneContext::OnGameWallRewardClaim);
    Make(VideoGalleryManager, plugins.VideoGalleryPlugin);
    Make(UserSupportManager, plugins.UserSupportPlugin);
}

// Ownership stays here: apart from the preferences, these are plain pointers that are valid only
// as long as this context. Before Init they are null, so ask afterwards.
ModelServices OrvaneContext::GetModelServices() const {
    return {.Preferences = Preferences,
            .BackendConfigurationManager = BackendConfigurationManager.get(),
            .AppTiming = AppTiming.get(),
            .AppSession = AppSession.get(),
            .PersistenceManager = PersistenceManager.get(),
            .CurrencyManager = ECurrencyManager.get(),
            .PurchaseManager = PurchaseManager.get(),
            .VideoAdManager = VideoAdManager.get()};
}

// The flag is cleared before the request, so the same dialog is not announced as waiting while it
// is open.
void OrvaneContext::OnPreferenceCollectionShown() {
    isPreferenceCollectionReady = false;
    ComplianceManager->CollectUserCompliancePreferences();
}

// Dereferences PersistenceManager, so it must not be called before Init.
void OrvaneContext::OnApplicationPause() {
    PersistenceManager->Save(Orvane::UserEntitySaveType::Disk);
    Orvane::Preferences::SaveAll();
}

void OrvaneContext::SendLogs(bool isException) {
    Pendra::IEmailPlugin& email = *GetPlugins().EmailPlugin;
    // Asked before the mail is composed, so the log paths are not gathered for nothing. When no
    // mail can be sent, the call ends silently.
    if (!email.CanSendEmail(isException))
        return;
    if (isException)
        email.SendEmailWithLatestException(ComposeSupportMail("KVMN4 - Crash Report"));
    else
        email.StartSendingLogsViaEmail(ComposeSupportMail("KVMN4 - "));
}

// The amount is credited as gold bars whatever the offer was, and goes through ECurrencyManager
// rather than straight into the player's data.
void OrvaneContext::OnGameWallRewardClaim(const Orvane::GameWallRewardData& reward) {
    ECurrencyManager->GotCurrency(*CurrencyCatalog->GetByCurrencyType(CurrencyType::GoldBars), reward.Amount,
                                  Orvane::GcDbg());
}

} // namespace Quenlo::Vantrel
