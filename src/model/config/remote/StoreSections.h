#pragma once

#include "services/orvane/backend/CommonBackendConfiguration.h"

// The sections of the game's configuration that lay out the shop and name web pages.

namespace Quenlo::Vantrel {

/// One block of the shop.
struct ShopSection {
    /// "separator", "row", "offer" or "offline"; the shop skips any other.
    std::string Type;
    std::optional<std::string> LocalizationKey;
    /// Pack ids.
    std::optional<std::vector<std::string>> Items;
    /// The text keys and the arguments of a separator's explanation.
    std::optional<std::string> PopupTitle;
    std::optional<std::string> PopupContent;
    std::optional<std::vector<std::string>> PopupContentArgs;

    bool operator==(const ShopSection&) const = default;
    static void Describe(FieldTable<ShopSection>& table);
};

struct ShopLayoutConfiguration {
    std::vector<ShopSection> Sections;

    static void Describe(FieldTable<ShopLayoutConfiguration>& table);
};

/// An offer that is paid in the game's own currency, and so needs no store.
struct OfflineIap {
    /// The `SuffixId` of the pack whose cell shows the offer.
    std::string ViewId;
    /// A currency's backend id; absent for a cell that sells nothing.
    std::optional<std::string> PriceCurrency;
    float PriceAmount = 0;
    std::optional<std::vector<Orvane::BackendRewardPack>> OfflineRewards;

    static void Describe(FieldTable<OfflineIap>& table);
};

struct OfflineIapConfiguration {
    std::vector<OfflineIap> OfflineIaps;

    static void Describe(FieldTable<OfflineIapConfiguration>& table);
};

/// A section that is the address of one page.
struct AddressConfiguration {
    std::string URL;

    static void Describe(FieldTable<AddressConfiguration>& table);
};

/// One text in thirteen languages.
struct LocalizedStringConfiguration {
    using Text = std::optional<std::string>;

    Text DeString;
    Text RuString;
    Text KoString;
    Text PtString;
    Text EnString;
    Text ItString;
    Text FrString;
    Text ZhString;
    Text EsString;
    Text ArString;
    Text TwString;
    Text JaString;
    Text TrString;

    /// English for a code that is none of the thirteen. One of the thirteen gives its own text, even an absent one.
    const Text& GetStringForLanguage(std::string_view code) const;

    static void Describe(FieldTable<LocalizedStringConfiguration>& table);
};

struct SettingsURLConfiguration {
    std::string ContactURL;
    /// Despite its name, the licence agreement.
    LocalizedStringConfiguration PrivacyPolicyURL;
    LocalizedStringConfiguration ThirdPartyURL;
    std::string FooterURL;

    static void Describe(FieldTable<SettingsURLConfiguration>& table);
};

/// Carried by the document; nothing acts on it.
struct PreRegistrationDatesConfig {
    /// Unix time, in seconds.
    int64_t From = 0;
    int DayCount = 0;

    static void Describe(FieldTable<PreRegistrationDatesConfig>& table);
};

} // namespace Quenlo::Vantrel
