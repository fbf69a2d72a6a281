#pragma once

#include "model/config/catalogs/Catalog.h"
#include "services/orvane/purchases/IapPacksGroup.h"

namespace Quenlo::Vantrel {

/// The gift for players who signed up before the release: the one pack that is not consumed.
inline constexpr std::string_view PreRegistrationPackId = "special_offer.preregistration";

class VtIapPack final : public Orvane::IapPack {
    QN_TYPE(VtIapPack, Orvane::IapPack);

    /// The pack's cell in the shop.
    Engine::AssetReference ViewReference;
    std::string LocalizationKey;

    static void Describe(FieldTable<VtIapPack>& table);
};

class VtIapPacksGroup final : public Orvane::IapPacksGroup {
    QN_TYPE(VtIapPacksGroup, Orvane::IapPacksGroup);

    static void Describe(FieldTable<VtIapPacksGroup>& table);

private:
    void CheckPacks() const;
};

class IapCatalogEntry final : public CatalogEntry {
    QN_TYPE(IapCatalogEntry, CatalogEntry);

    std::shared_ptr<VtIapPacksGroup> PackGroup;

    static void Describe(FieldTable<IapCatalogEntry>& table);
};

/// The game sells the packs of the first entry.
class IapCatalog final : public Catalog<IapCatalogEntry> {
    QN_TYPE(IapCatalog, Catalog<IapCatalogEntry>);
};

/// The features that the game has in one store.
class StoreConfigCatalogEntry final : public CatalogEntry {
    QN_TYPE(StoreConfigCatalogEntry, CatalogEntry);

    bool HasLoadingScreenIapText = false;
    bool HasIAP = false;
    bool HasSubscription = false;
    bool HasConsentTool = false;
    bool HasRewardedVideos = false;
    bool HasBanners = false;
    bool HasInterstitials = false;
    bool HasCrossPromo = false;
    bool HasPushNotifications = false;
    bool HasLocalReminders = false;
    bool HasSettingsNotifications = false;
    bool HasSettingsReminderSounds = false;
    bool HasSettingsInterestBasedAds = false;
    bool HasSettingsStoreConnect = false;
    bool HasSettingsRewardedProbabilities = false;
    bool HasDailyRewards = false;
    bool HasVideoGallery = false;
    bool HasLootboxProbabilityPopup = false;
    bool HasRateThisApp = false;
    bool HasGameWall = false;
    bool HasWebsite = false;

    static void Describe(FieldTable<StoreConfigCatalogEntry>& table);
};

class StoreConfigCatalog final : public Catalog<StoreConfigCatalogEntry> {
    QN_TYPE(StoreConfigCatalog, Catalog<StoreConfigCatalogEntry>);

    /// Null before `Init`, and for a store without an entry.
    std::shared_ptr<StoreConfigCatalogEntry> CurrentStoreConfig;

    /// Picks the entry of the store that the game is published in.
    void Init();

    static void Describe(FieldTable<StoreConfigCatalog>& table);

private:
    void CheckStores() const;
};

} // namespace Quenlo::Vantrel
