#pragma once

#include "core/fields/FieldTable.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Quenlo::Orvane {

/// A list in a document from outside, where both the list and any entry may be null.
template <class T>
using RemoteList = std::optional<std::vector<std::shared_ptr<T>>>;

/// One item of a reward.
struct BackendRewardPack {
    std::optional<std::string> Type;
    std::optional<std::string> Value;
    int Amount = 0;
    bool IsConsumable = false;

    bool operator==(const BackendRewardPack&) const = default;
    static void Describe(FieldTable<BackendRewardPack>& table);
};

/// A pack that is on sale.
struct BackendIapPack {
    std::optional<std::string> Id;
    std::optional<std::vector<BackendRewardPack>> Items;
    std::optional<std::string> Type;
    std::optional<std::string> BackendId;

    bool operator==(const BackendIapPack&) const = default;
    static void Describe(FieldTable<BackendIapPack>& table);
};

/// The style of a video placement's ad label.
struct AdLabelPlacementConfiguration {
    std::optional<std::string> Id;
    std::optional<std::string> Type;

    static void Describe(FieldTable<AdLabelPlacementConfiguration>& table);
};

/// How long rewarded videos stay silent at first.
struct RewardVideoConfig {
    int InitialSilence = 0;
    int InitialSessionSilence = 0;

    static void Describe(FieldTable<RewardVideoConfig>& table);
};

/// The limits on all pop-ups together.
struct MasterPopUpBEConfig {
    int StartSessionPopUpCountLimit = 3;
    int StartSessionTimeWindowDurationSeconds = 10;
    int MidSessionCooldownDurationSeconds = 15;

    static void Describe(FieldTable<MasterPopUpBEConfig>& table);
};

/// A move from one screen to another.
struct PopUpTransition {
    std::string From;
    std::string To;

    static void Describe(FieldTable<PopUpTransition>& table);
};

/// The pacing of one pop-up.
struct PopUpBEConfig {
    std::optional<std::string> Id;
    int FirstStartSilenceDuration = -1;
    int FirstStartSilenceSessionCount = -1;
    int ShowSessionSilenceDuration = 0;
    int ShowLastShowSilenceDuration = 0;
    int DailyCap = 0;
    int FirstStartCap = 0;
    int AppUpdateCap = 0;
    int LastShowSilenceSessionCount = 0;
    int PrepareSessionSilenceDuration = 0;
    int PrepareLastShowSilenceDuration = 0;
    std::vector<PopUpTransition> Transitions;

    static void Describe(FieldTable<PopUpBEConfig>& table);
};

struct Ext {
    RemoteList<Orvane::AdLabelPlacementConfiguration> AdLabelPlacementConfiguration;
    RemoteList<BackendIapPack> IapPacks;
    int CouponCountRedeemLimit = 0;
    bool IsCouponRedeemButtonEnabled = false;
    std::optional<Orvane::RewardVideoConfig> RewardVideoConfig;
    std::optional<MasterPopUpBEConfig> PopUpConfiguration;
    RemoteList<PopUpBEConfig> PopUps;

    static void Describe(FieldTable<Ext>& table);
};

struct AdBannerConfig {
    std::optional<std::vector<std::string>> ScreensWithBaners;

    static void Describe(FieldTable<AdBannerConfig>& table);
};

struct AdConfig {
    std::optional<Orvane::AdBannerConfig> AdBannerConfig;

    static void Describe(FieldTable<AdConfig>& table);
};

/// Carried by the document; nothing acts on it.
struct NotificationBannerConfig {
    std::optional<std::string> AdId;
    std::optional<std::string> Type;
    int ImpressionCount = 0;
    int ExpirationTimeSeconds = 0;
    int AutoHideTimeSec = 0;
    std::optional<std::string> ActionUrl = "https://example.invalid/";
    std::optional<std::string> ImpressionUrl;
    std::optional<std::string> ClickUrl;
    std::optional<std::string> PreviewUrl;

    static void Describe(FieldTable<NotificationBannerConfig>& table);
};

struct Ad {
    std::optional<Orvane::AdConfig> AdConfig;
    RemoteList<NotificationBannerConfig> NotificationBannerData;

    static void Describe(FieldTable<Ad>& table);
};

/// Carried by the document; nothing acts on it.
struct PurchaseInfo {
    int64_t SubscriptionExpiryDate = 0;
    std::optional<std::string> SubscriptionStatus;

    static void Describe(FieldTable<PurchaseInfo>& table);
};

/// What the backend knows about the player.
struct Ud {
    std::optional<std::string> CountryCode;
    std::optional<Orvane::PurchaseInfo> PurchaseInfo;

    static void Describe(FieldTable<Ud>& table);
};

/// A content-delivery item that the backend overrides.
struct CdnItemConfiguration {
    std::optional<std::string> Type;
    std::optional<std::string> Url;
    std::optional<std::string> Sha;

    static void Describe(FieldTable<CdnItemConfiguration>& table);
};

/// The services library's view of the backend's configuration document. The game reads the same text as a record
/// of its own. Whatever the document leaves out is absent here, down to single entries of a list.
struct CommonBackendConfiguration {
    std::optional<Orvane::Ext> Ext;
    std::optional<std::vector<std::string>> ActiveBqEventGroups;
    std::optional<Orvane::Ad> Ad;
    std::optional<Orvane::Ud> Ud;
    RemoteList<CdnItemConfiguration> CdnItemConfigurations;

    static void Describe(FieldTable<CommonBackendConfiguration>& table);
};

} // namespace Quenlo::Orvane
