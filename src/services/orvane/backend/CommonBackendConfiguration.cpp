/*
 * Maps the document's short keys to the members of the configuration records. Each table gives a
 * member's name, its key and where it is stored; nested records bring their own tables, so reading
 * starts at `CommonBackendConfiguration` and descends. A key has meaning only within its record:
 * "t" is `Type` in a reward but `To` in a transition. The keys are the backend's, so changing one
 * on this side alone would leave its member unfilled.
 */
#include "services/orvane/backend/CommonBackendConfiguration.h"

namespace Quenlo::Orvane {

void BackendRewardPack::Describe(FieldTable<BackendRewardPack>& table) {
    table.Field("Type", "t", &BackendRewardPack::Type);
    table.Field("Value", "v", &BackendRewardPack::Value);
    table.Field("Amount", "a", &BackendRewardPack::Amount);
    table.Field("IsConsumable", "c", &BackendRewardPack::IsConsumable);
}

void BackendIapPack::Describe(FieldTable<BackendIapPack>& table) {
    // Distinct from "id" below, which fills `BackendId`.
    table.Field("Id", "iId", &BackendIapPack::Id);
    // Holds rewards by value, unlike the lists of shared records, so comparing two packs compares
    // the contents of their rewards.
    table.Field("Items", "pRs", &BackendIapPack::Items);
    table.Field("Type", "t", &BackendIapPack::Type);
    table.Field("BackendId", "id", &BackendIapPack::BackendId);
}

void AdLabelPlacementConfiguration::Describe(FieldTable<AdLabelPlacementConfiguration>& table) {
    table.Field("Id", "pId", &AdLabelPlacementConfiguration::Id);
    table.Field("Type", "lT", &AdLabelPlacementConfiguration::Type);
}

void RewardVideoConfig::Describe(FieldTable<RewardVideoConfig>& table) {
    table.Field("InitialSilence", "iST", &RewardVideoConfig::InitialSilence);
    table.Field("InitialSessionSilence", "iSSs", &RewardVideoConfig::InitialSessionSilence);
}

void MasterPopUpBEConfig::Describe(FieldTable<MasterPopUpBEConfig>& table) {
    table.Field("StartSessionPopUpCountLimit", "sL", &MasterPopUpBEConfig::StartSessionPopUpCountLimit);
    table.Field("StartSessionTimeWindowDurationSeconds", "sSWD",
                &MasterPopUpBEConfig::StartSessionTimeWindowDurationSeconds);
    table.Field("MidSessionCooldownDurationSeconds", "mSWD", &MasterPopUpBEConfig::MidSessionCooldownDurationSeconds);
}

void PopUpTransition::Describe(FieldTable<PopUpTransition>& table) {
    // {"f": "shop", "t": "map"} reads as a move from "shop" to "map".
    table.Field("From", "f", &PopUpTransition::From);
    table.Field("To", "t", &PopUpTransition::To);
}

// Several keys differ by a letter or two: "sSSD" and "pSSD" are the show and the prepare silence
// of a session, "fSSD" is a duration and "fSSSC" a number of sessions. A mistyped key can fill the
// wrong member.
void PopUpBEConfig::Describe(FieldTable<PopUpBEConfig>& table) {
    table.Field("Id", "id", &PopUpBEConfig::Id);
    // This and the next start at -1, where the other numbers start at 0, so an unset value can be
    // told from a real 0.
    table.Field("FirstStartSilenceDuration", "fSSD", &PopUpBEConfig::FirstStartSilenceDuration);
    table.Field("FirstStartSilenceSessionCount", "fSSSC", &PopUpBEConfig::FirstStartSilenceSessionCount);
    table.Field("ShowSessionSilenceDuration", "sSSD", &PopUpBEConfig::ShowSessionSilenceDuration);
    table.Field("ShowLastShowSilenceDuration", "sLSSD", &PopUpBEConfig::ShowLastShowSilenceDuration);
    table.Field("DailyCap", "dC", &PopUpBEConfig::DailyCap);
    table.Field("FirstStartCap", "fSC", &PopUpBEConfig::FirstStartCap);
    table.Field("AppUpdateCap", "aUC", &PopUpBEConfig::AppUpdateCap);
    table.Field("LastShowSilenceSessionCount", "lSSSC", &PopUpBEConfig::LastShowSilenceSessionCount);
    table.Field("PrepareSessionSilenceDuration", "pSSD", &PopUpBEConfig::PrepareSessionSilenceDuration);
    table.Field("PrepareLastShowSilenceDuration", "pLSSD", &PopUpBEConfig::PrepareLastShowSilenceDuration);
    // A plain vector, unlike the optional lists elsewhere, so it has no separate state for
    // "absent".
    table.Field("Transitions", "sTSIds", &PopUpBEConfig::Transitions);
}

// Members here can hide the type they are named after: `Ext::RewardVideoConfig` is the member, and
// the header writes `Orvane::RewardVideoConfig` for the type.
void Ext::Describe(FieldTable<Ext>& table) {
    table.Field("AdLabelPlacementConfiguration", "aAPCs", &Ext::AdLabelPlacementConfiguration);
    table.Field("IapPacks", "sIts", &Ext::IapPacks);
    table.Field("CouponCountRedeemLimit", "cUL", &Ext::CouponCountRedeemLimit);
    table.Field("IsCouponRedeemButtonEnabled", "rCE", &Ext::IsCouponRedeemButtonEnabled);
    table.Field("RewardVideoConfig", "rVC", &Ext::RewardVideoConfig);
    // One record of limits for all pop-ups together, while "ps" lists the pacing of single ones.
    table.Field("PopUpConfiguration", "pUC", &Ext::PopUpConfiguration);
    table.Field("PopUps", "ps", &Ext::PopUps);
}

void AdBannerConfig::Describe(FieldTable<AdBannerConfig>& table) {
    table.Field("ScreensWithBaners", "sOSs", &AdBannerConfig::ScreensWithBaners);
}

void AdConfig::Describe(FieldTable<AdConfig>& table) {
    // The whole path is "ad", "aC", "b", "sOSs": {"ad": {"aC": {"b": {"sOSs": ["map"]}}}} yields
    // the single screen "map".
    table.Field("AdBannerConfig", "b", &AdConfig::AdBannerConfig);
}

void NotificationBannerConfig::Describe(FieldTable<NotificationBannerConfig>& table) {
    table.Field("AdId", "adId", &NotificationBannerConfig::AdId);
    table.Field("Type", "t", &NotificationBannerConfig::Type);
    table.Field("ImpressionCount", "impCount", &NotificationBannerConfig::ImpressionCount);
    table.Field("ExpirationTimeSeconds", "expirationTime", &NotificationBannerConfig::ExpirationTimeSeconds);
    table.Field("AutoHideTimeSec", "aHT", &NotificationBannerConfig::AutoHideTimeSec);
    table.Field("ActionUrl", "actionUrl", &NotificationBannerConfig::ActionUrl);
    table.Field("ImpressionUrl", "impUrl", &NotificationBannerConfig::ImpressionUrl);
    table.Field("ClickUrl", "cU", &NotificationBannerConfig::ClickUrl);
    table.Field("PreviewUrl", "previewUrl", &NotificationBannerConfig::PreviewUrl);
}

void Ad::Describe(FieldTable<Ad>& table) {
    table.Field("AdConfig", "aC", &Ad::AdConfig);
    table.Field("NotificationBannerData", "updateBanner", &Ad::NotificationBannerData);
}

void PurchaseInfo::Describe(FieldTable<PurchaseInfo>& table) {
    table.Field("SubscriptionExpiryDate", "sED", &PurchaseInfo::SubscriptionExpiryDate);
    table.Field("SubscriptionStatus", "sS", &PurchaseInfo::SubscriptionStatus);
}

void Ud::Describe(FieldTable<Ud>& table) {
    table.Field("CountryCode", "cC", &Ud::CountryCode);
    table.Field("PurchaseInfo", "pI", &Ud::PurchaseInfo);
}

// `CdnConfigurationManagerBase` accepts an entry only when all three members are filled and the
// type is one of its items.
void CdnItemConfiguration::Describe(FieldTable<CdnItemConfiguration>& table) {
    table.Field("Type", "t", &CdnItemConfiguration::Type);
    table.Field("Url", "u", &CdnItemConfiguration::Url);
    table.Field("Sha", "sha", &CdnItemConfiguration::Sha);
}

void CommonBackendConfiguration::Describe(FieldTable<CommonBackendConfiguration>& table) {
    table.Field("Ext", "ext", &CommonBackendConfiguration::Ext);
    table.Field("ActiveBqEventGroups", "activeEventGroups", &CommonBackendConfiguration::ActiveBqEventGroups);
    table.Field("Ad", "ad", &CommonBackendConfiguration::Ad);
    table.Field("Ud", "uD", &CommonBackendConfiguration::Ud);
    // An absent list leaves the delivered items as they are; an empty one sends those with
    // listeners back to their defaults.
    table.Field("CdnItemConfigurations", "cIsCs", &CommonBackendConfiguration::CdnItemConfigurations);
}

} // namespace Quenlo::Orvane
