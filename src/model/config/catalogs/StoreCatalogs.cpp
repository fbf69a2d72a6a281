/*
 * Describes the packs on sale and the features of each store. A table turns the publishing group
 * into the id of a store entry: Init uses it to pick the current entry, and CheckStores to demand
 * an entry for each row. The pack check also prepares each pack's id, which it needs to tell the
 * one pack that may be kept from the others.
 */
#include "model/config/catalogs/StoreCatalogs.h"

namespace Quenlo::Vantrel {
namespace {

using Pendra::StoreGroup;

// A new row needs a store entry with the same id, or CheckStores fails. The two Apple groups have
// separate ids, so their features can differ.
constexpr std::pair<StoreGroup, const char*> EntryIds[] = {
    {StoreGroup::AppStore, "iOS"},         {StoreGroup::GooglePlay, "Android"}, {StoreGroup::Amazon, "Amazon"},
    {StoreGroup::Bemobi, "Bemobi"},        {StoreGroup::Gameloft, "Gameloft"},  {StoreGroup::Huawei, "Huawei"},
    {StoreGroup::ChinaAppStore, "iOS_CN"},
};

std::string GetEntryIdOf(StoreGroup group) {
    // Tries the rows in order: GooglePlay passes over the first and takes "Android" from the
    // second. A group without a row gets a text that is none of the ids in the table.
    for (const auto& [candidate, id] : EntryIds)
        if (candidate == group)
            return id;
    return "";
}

} // namespace

void VtIapPack::Describe(FieldTable<VtIapPack>& table) {
    table.Field("viewReference", &VtIapPack::ViewReference);
    table.Field("localizationKey", &VtIapPack::LocalizationKey).Names("text key");
}

void VtIapPacksGroup::CheckPacks() const {
    for (const std::shared_ptr<Orvane::IapPack>& pack : IapPacks) {
        // The group holds its packs by their base type, so content could put another kind of pack
        // here. A null pack fails too, since the cast of a null pointer is null, and the lines
        // below can rely on a real pack.
        RequireOfConfig(dynamic_cast<VtIapPack*>(pack.get()) != nullptr, "every pack must be a VtIapPack");
        // Must come before GetId, which the next check compares with the exempt id. The method is
        // const, but that does not extend to the packs behind the shared pointers.
        pack->CreateId(StoreIapPrefix);
        RequireOfConfig(pack->IsConsumable || pack->GetId() == PreRegistrationPackId,
                        "\"" + pack->SuffixId + "\" must be consumable, or nothing awards it");
    }
}

void VtIapPacksGroup::Describe(FieldTable<VtIapPacksGroup>& table) {
    table.Check(&VtIapPacksGroup::CheckPacks);
}

void IapCatalogEntry::Describe(FieldTable<IapCatalogEntry>& table) {
    table.Field("PackGroup", &IapCatalogEntry::PackGroup).Required();
}

// A new feature needs both a member and a row here. Without the row, content has no key to switch
// it on, and the member keeps its initial false.
void StoreConfigCatalogEntry::Describe(FieldTable<StoreConfigCatalogEntry>& table) {
    table.Field("hasLoadingScreenIapText", &StoreConfigCatalogEntry::HasLoadingScreenIapText);
    table.Field("hasIAP", &StoreConfigCatalogEntry::HasIAP);
    table.Field("hasSubscription", &StoreConfigCatalogEntry::HasSubscription);
    table.Field("hasConsentTool", &StoreConfigCatalogEntry::HasConsentTool);
    table.Field("hasRewardedVideos", &StoreConfigCatalogEntry::HasRewardedVideos);
    table.Field("hasBanners", &StoreConfigCatalogEntry::HasBanners);
    table.Field("hasInterstitials", &StoreConfigCatalogEntry::HasInterstitials);
    table.Field("hasCrossPromo", &StoreConfigCatalogEntry::HasCrossPromo);
    table.Field("hasPushNotifications", &StoreConfigCatalogEntry::HasPushNotifications);
    table.Field("hasLocalReminders", &StoreConfigCatalogEntry::HasLocalReminders);
    table.Field("hasSettingsNotifications", &StoreConfigCatalogEntry::HasSettingsNotifications);
    table.Field("hasSettingsReminderSounds", &StoreConfigCatalogEntry::HasSettingsReminderSounds);
    table.Field("hasSettingsInterestBasedAds", &StoreConfigCatalogEntry::HasSettingsInterestBasedAds);
    table.Field("hasSettingsStoreConnect", &StoreConfigCatalogEntry::HasSettingsStoreConnect);
    table.Field("hasSettingsRewardedProbabilities", &StoreConfigCatalogEntry::HasSettingsRewardedProbabilities);
    table.Field("hasDailyRewards", &StoreConfigCatalogEntry::HasDailyRewards);
    table.Field("hasVideoGallery", &StoreConfigCatalogEntry::HasVideoGallery);
    table.Field("hasLootboxProbabilityPopup", &StoreConfigCatalogEntry::HasLootboxProbabilityPopup);
    table.Field("hasRateThisApp", &StoreConfigCatalogEntry::HasRateThisApp);
    table.Field("hasGameWall", &StoreConfigCatalogEntry::HasGameWall);
    table.Field("hasWebsite", &StoreConfigCatalogEntry::HasWebsite);
}

void StoreConfigCatalog::Init() {
    // The choice is stored, not looked up at each use, so Init has to run after the entries are
    // loaded and before CurrentStoreConfig is read.
    CurrentStoreConfig = GetEntry(GetEntryIdOf(Pendra::Publishing::GetGroup()));
}

void StoreConfigCatalog::CheckStores() const {
    // Goes through the whole table rather than the current store, so a missing entry shows up
    // whichever store the game is built for.
    for (const auto& [group, id] : EntryIds)
        RequireEntry(id);
}

void StoreConfigCatalog::Describe(FieldTable<StoreConfigCatalog>& table) {
    table.Check(&StoreConfigCatalog::CheckStores);
}

} // namespace Quenlo::Vantrel
